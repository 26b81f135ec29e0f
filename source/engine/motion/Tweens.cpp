#include "engine/motion/Tweens.h"

Tween Tweens::Start(Object& object) { return running.emplace_back(Tween(&object)); }

Tween Tweens::Start() { return running.emplace_back(Tween(nullptr)); }

Tween Tweens::Call(float seconds, Callback<> action) { return Start().Wait(seconds).OnEnd(std::move(action)); }

void Tweens::KillAll(const Object& object) {
  for (auto& tween : running)
    if (tween.IsFor(object)) tween.Kill();
}

// Callbacks may start and kill others meanwhile: new ones wait for the next frame.
void Tweens::Step(float seconds) {
  for (size_t i = 0, count = running.size(); i < count; ++i) {
    Tween tween = running[i];
    tween.Step(seconds);
  }
  std::erase_if(running, [](auto& tween) { return tween.IsOver(); });
}
