#pragma once
#include "engine/tree/Component.h"
#include "ground/scene/StageModel.h"

class Counter;
class GameManager;
struct CounterItem;

// The carpet before a gate, which takes the taps of a check-in.
class CounterLane : public Component {
public:
  void Init(GameManager& game, Counter& counter, CounterItem& item);
  void UpdateCarpet();
  void EnableLane();
  void DisableLane();
  void OnClick();

  void OnPointerClick(const Touch&) override { OnClick(); }

private:
  void Bind(Binder&) override;

  GameManager* game = nullptr;
  Counter* counter = nullptr;
  CounterItem* item = nullptr;
  StageModel carpet;
  SceneObject* laneContainer = nullptr;
};
