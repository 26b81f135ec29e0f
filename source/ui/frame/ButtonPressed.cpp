#include "ui/ButtonPressed.h"

#include "engine/Binder.h"
#include "engine/Button.h"

BIND(ButtonPressed, Component)

void ButtonPressed::SetActive(bool on) {
  isActive = on;
  object->Get<Button>()->press = on ? Button::Press::Grow : Button::Press::None;
}

void ButtonPressed::OnPointerClick(const Touch&) {
  if (!isActive) onDisableClick();
}
