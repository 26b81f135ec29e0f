/*
 * Declares the view of one milestone: CounterMilestoneStrip fills it through Init when a gate is
 * shown, then sets its state and progress whenever the gate's level has changed.
 */
#pragma once
#include <string>

#include "engine/tree/Component.h"

class Bar;
class Image;
class Text;
class Widget;

// One goal on the strip of a gate.
class CounterMilestoneItemUI : public Component {
public:
  void Init(const std::string& sprite, int level, const std::string& reward);
  void SetMilestoneState(bool isAchieved);
  void UpdateProgress(float progress, bool withAnim);  // 0 to 1

private:
  void Bind(Binder&) override;

  Widget* boxFrame = nullptr;
  Widget* background = nullptr;
  Image* icon = nullptr;
  Text* levelText = nullptr;
  Text* rewardText = nullptr;
  Bar* milestoneProgress = nullptr;
};
