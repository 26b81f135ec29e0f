#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Feels fingers on what it holds, for who wants to tell a swipe.
class SwipeReceiver : public Component {
public:
  void Init(Callback<vec2> downCallback, Callback<vec2> upCallback);  // with pixels of the screen

private:
  void OnPointerDown(const Touch& touch) override { onDown(touch.at); }
  void OnPointerUp(const Touch& touch) override { onUp(touch.at); }
  void Bind(Binder&) override;

  Callback<vec2> onDown, onUp;
};
