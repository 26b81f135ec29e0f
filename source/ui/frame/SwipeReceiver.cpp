#include "ui/SwipeReceiver.h"

#include "engine/Binder.h"

BIND(SwipeReceiver, Component)

void SwipeReceiver::Init(Callback<vec2> downCallback, Callback<vec2> upCallback) {
  onDown = std::move(downCallback);
  onUp = std::move(upCallback);
}
