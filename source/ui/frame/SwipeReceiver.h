#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Reports fingers on what it holds, for telling swipes from taps.
class SwipeReceiver : public Component {
public:
  void Init(Callback<vec2> downCallback, Callback<vec2> upCallback);  // with pixels of the screen

private:
  void OnPointerDown(const Touch& touch) override { onDown(touch.at); }
  void OnPointerUp(const Touch& touch) override {
    if (touch.phase != Touch::Cancelled) onUp(touch.at);
  }
  void Bind(Binder&) override;

  Callback<vec2> onDown, onUp;
};
