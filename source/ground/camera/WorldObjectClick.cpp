#include "ground/WorldObjectClick.h"

#include "engine/Binder.h"

BIND(WorldObjectClick, Component)

void WorldObjectClick::OnClick() {
  isPressed = false;
  onClick();
}

void WorldObjectClick::OnPointerUp(const Touch&) {
  if (isPressed) OnClick();
}
