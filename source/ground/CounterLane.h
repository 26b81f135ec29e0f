#pragma once
#include "engine/Component.h"

class Counter;
class SceneObject;

// The carpet before a gate, which takes the taps of a check-in.
class CounterLane : public Component {
public:
  bool isPressed = false;

private:
  void Bind(Binder&) override;

  SceneObject* laneContainer = nullptr;
  Color defaultColor;
};
