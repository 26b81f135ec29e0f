#pragma once
#include <vector>

#include "engine/motion/Tween.h"

// All movements under way, in the order of their start.
class Tweens {
public:
  Tween Start(Object& object);  // goes on with the steps that are put to it
  Tween Start();                // moves nothing that may die
  Tween Call(float seconds, Callback<> action);
  void KillAll(const Object& object);
  void Step(float seconds);

private:
  std::vector<Tween> running;
};
