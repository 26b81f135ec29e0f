/*
 * Switches a button's press animation on and off; taps are still received while it is off, and
 * only then go to onDisableClick.
 */
#include "ui/frame/ButtonPressed.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"

BIND(ButtonPressed, Component)

void ButtonPressed::SetActive(bool on) {
  isActive = on;
  object->Get<Button>()->press = on ? Button::Press::Grow : Button::Press::None;
}

void ButtonPressed::OnPointerClick(const Touch&) {
  if (!isActive) onDisableClick();
}
