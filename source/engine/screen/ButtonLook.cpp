/*
 * Draws a button for its state, easing its growth from the time the press last changed; that time
 * is kept in mutable fields, since drawing is const.
 */
#include <algorithm>

#include "engine/base/Easing.h"
#include "engine/screen/Button.h"
#include "engine/tree/Engine.h"

void Button::Draw(Painter& painter) const {
  constexpr float kGrowth = 0.1f, kGrowing = 0.25f;  // s
  constexpr float kSink = 5;
  const bool down = IsPressed();
  if (press == Press::Grow) {
    const double now = GetEngine().clock.Played();
    if (grown != down) grown = down, grownAt = now;
    const float share = std::min(1.f, float(now - grownAt) / kGrowing), eased = Ease(Easing::OutBounce, share);
    if (share < 1) painter.Again();
    // Pressing runs from 1 to 1.1, releasing from 1.1 back to 1.
    if (down || share < 1) painter.Grow(1 + kGrowth * (down ? eased : 1 - eased), Area().Middle());
  }
  const std::string& own = !interactable ? disabledPicture : down ? pressedPicture : picture;
  const std::string_view shown = own.empty() ? Shown() : own;
  if (!shown.empty()) DrawPicture(painter, shown);
  // Comes after the picture, so the picture itself does not sink.
  if (press == Press::Sink && down) painter.Shift({0, -kSink});
}
