/*
 * Follows a finger on a button from Down to Up and decides when it clicks. A repeating button
 * clicks from Hold as time passes, and Up then adds no further click; otherwise the click comes
 * with Up.
 */
#include "engine/screen/Button.h"

#include <utility>

#include "engine/screen/Scroll.h"

bool Button::SetInteractable(bool on) {
  if (interactable == on) return false;
  interactable = on;
  Redraw();
  return true;
}

void Button::SetPictures(std::string normal, std::string pressed, std::string disabled) {
  if (normal == picture && pressed == pressedPicture && disabled == disabledPicture) return;
  pressedPicture = std::move(pressed);
  disabledPicture = std::move(disabled);
  SetPicture(normal);
  Redraw();
}

static bool IsInList(const Object& button) {
  const Object* at = &button;
  while (at && !dynamic_cast<const Scroll*>(at)) at = at->Parent();
  return at;
}

void Button::Down() {
  held = true;
  repeated = false;
  untilRepeat = IsInList(*this) ? repeat : 0;  // there the finger may be about to drag
  Redraw();
  // Outside a list the wait is 0, so a repeating button clicks right here.
  Hold(0);
}

void Button::Hold(float seconds) {
  if (repeat <= 0 || !IsPressed() || (untilRepeat -= seconds) > 0) return;
  // Adding keeps the overrun: with repeat 0.2 and 0.05 s too late, the next click is due in 0.15.
  untilRepeat += repeat;
  repeated = true;
  onClick();
}

void Button::Leave() {
  if (std::exchange(held, false)) Redraw();
}

void Button::Return() {
  // A repeating button stays released once the finger has left it.
  if (repeat <= 0 && !std::exchange(held, true)) Redraw();
}

void Button::Up() {
  Leave();
  if (repeated) return;
  if (interactable)
    onClick();
  else
    onClickDisabled();
}
