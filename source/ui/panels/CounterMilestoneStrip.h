#pragma once
#include <vector>

#include "engine/motion/Tween.h"

class CounterMilestoneItemUI;
class GameManager;
class Widget;
struct CounterItem;

// The goals of a gate in a row. It slides on to the next one with the first level after a goal.
class CounterMilestoneStrip {
public:
  void Init(GameManager& root, Widget& strip, CounterMilestoneItemUI& model);
  void Show(const CounterItem& counter);     // another gate
  void Refresh(const CounterItem& counter);  // its level may have risen

private:
  void Place(int milestone);

  GameManager* game = nullptr;
  Widget* container = nullptr;
  CounterMilestoneItemUI* itemTemplate = nullptr;
  std::vector<CounterMilestoneItemUI*> items;  // by milestone, made when they are first needed
  int lastLevel = 0;
  int lastMilestone = 0;  // the one after which it stands
  Tween sliding;
};
