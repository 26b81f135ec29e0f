#include "ground/camera/WorldObjectClick.h"

#include "engine/tree/Binder.h"

BIND(WorldObjectClick, Component)

void WorldObjectClick::OnClick() {
  isPressed = false;
  onClick();
}

void WorldObjectClick::OnPointerUp(const Touch&) {
  if (isPressed) OnClick();
}
