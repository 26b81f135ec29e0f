/*
 * Keeps two callbacks that get finger positions; Init has to set them first.
 */
#include "ui/frame/SwipeReceiver.h"

#include "engine/tree/Binder.h"

BIND(SwipeReceiver, Component)

void SwipeReceiver::Init(Callback<vec2> downCallback, Callback<vec2> upCallback) {
  onDown = std::move(downCallback);
  onUp = std::move(upCallback);
}
