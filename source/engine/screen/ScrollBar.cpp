/*
 * Fits a handle to the part of a scroll's content in sight once per late frame, and turns a
 * finger's height on the bar into a scroll position.
 */
#include "engine/screen/ScrollBar.h"

#include <algorithm>

#include "engine/screen/Scroll.h"

static constexpr float kLeastHandle = 48;  // canvas units

void ScrollBar::OnDrag(const Touch& touch) {
  auto* bar = dynamic_cast<Widget*>(object);
  scroll->SetNormalized({0, std::clamp(bar->FromScreen(touch.at).y / bar->Size().y, 0.f, 1.f)});
}

void ScrollBar::OnLateFrame() {
  const Widget* content = scroll->Content();
  if (!content) return;
  const float room = dynamic_cast<Widget*>(object)->Size().y;
  const float share = scroll->Size().y / std::max(content->Size().y, 1.f);
  handle->SetActive(share < 1);
  if (share >= 1) return;
  const float height = std::max(room * share, kLeastHandle);
  // With room 400 and share 0.25 the handle is 100 high, so position 1 puts its lower end at 300.
  const float at = std::clamp(scroll->Normalized().y, 0.f, 1.f) * (room - height);
  handle->SetPlace({.at = {0.5f, 0}, .pivot = {0.5f, 0}, .xy = {0, at}, .size = {0, height}});
}
