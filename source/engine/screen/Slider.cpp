/*
 * Turns a finger's place along a track into a value from 0 to 1, then moves the handle and fill
 * and tells the listeners.
 */
#include "engine/screen/Slider.h"

#include <algorithm>

#include "engine/screen/Widget.h"

void Slider::SetValue(float wanted) {
  wanted = std::clamp(wanted, 0.f, 1.f);
  // The first call gets past this, as value starts at -1, outside the clamped range.
  if (value == wanted) return;
  value = wanted;
  handle->SetPlace({.at = {value, 0.5f}, .size = handle->GetPlace().size});
  const float width = dynamic_cast<Widget*>(object)->Size().x * value;
  fill->SetPlace({.at = {0, 0.5f}, .pivot = {0, 0.5f}, .size = {std::max(width, 1.f), fill->GetPlace().size.y}});
  onChange(value);
}

void Slider::OnDrag(const Touch& touch) {
  const auto* track = dynamic_cast<Widget*>(object);
  SetValue(track->FromScreen(touch.at).x / track->Size().x);
}
