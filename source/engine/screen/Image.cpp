/*
 * Holds what a picture, a bar or a ring is to show, and paints it. A setter answers whether
 * anything changed and asks for a redraw just then, so setting the same value again costs nothing.
 * Drawing asks Shown() and ShownValue() instead of the fields, so that a clip's pose counts before
 * them without overwriting them.
 */
#include "engine/screen/Image.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/tree/Engine.h"

bool Image::SetPicture(std::string_view sprite) {
  if (picture == sprite) return false;
  picture = sprite;
  if (GetPlace().likePicture) Rearrange();
  Redraw();
  return true;
}

bool Image::SetColor(Color wanted) {
  // The first colour counts as a change even when it equals the default, since `colored` alone
  // decides whether an image without a picture is filled.
  if (std::exchange(colored, true) && color == wanted) return false;
  color = wanted;
  Redraw();
  return true;
}

bool Image::ResetColor() {
  if (!std::exchange(colored, false)) return false;
  color = {};
  Redraw();
  return true;
}

bool Image::SetGray(bool on) {
  if (gray == on) return false;
  gray = on;
  Redraw();
  return true;
}

bool Image::SetFit(Fit wanted) {
  if (fit == wanted) return false;
  fit = wanted;
  Redraw();
  return true;
}

bool Image::SetFlip(bool x, bool y) {
  if (flipX == x && flipY == y) return false;
  flipX = x, flipY = y;
  Redraw();
  return true;
}

vec2 Image::NativeSize() const {
  const Sprite* sprite = GetEngine().sprites.Find(picture);
  return sprite ? sprite->size : vec2(0);
}

std::string_view Image::Shown() const { return GetPose().picture.empty() ? picture : GetPose().picture; }

Brush Image::Look() const { return {.tint = color, .gray = gray, .flipX = flipX, .flipY = flipY}; }

void Image::Draw(Painter& painter) const {
  const Rect area = Area();
  if (Shown().empty()) {
    if (colored) painter.Fill(area, color);
    return;
  }
  DrawPicture(painter, Shown());
}

// With borders it is stretched; else it keeps its shape.
void Image::DrawPicture(Painter& painter, std::string_view name) const {
  const Rect area = Area();
  const Sprite* sprite = GetEngine().sprites.Find(name);
  if (!sprite) return;
  if (sprite->Stretches() || fit == Fit::Stretch) return painter.Picture(name, area, Look());
  // For a sprite of 100x100 in an area of 200x100 the ratios are 2 and 1. Inside takes 1 and
  // leaves room at the sides; Over takes 2, so the picture becomes 200x200 and is cut to the area.
  const vec2 ratio = area.Size() / sprite->size;
  const vec2 half = sprite->size * (fit == Fit::Over ? std::max(ratio.x, ratio.y) : std::min(ratio.x, ratio.y)) / 2.f;
  painter.PicturePart(name, {area.Middle() - half, area.Middle() + half}, area, Look());
}

bool Bar::SetValue(float wanted) {
  if (value == wanted) return false;
  value = wanted;
  Redraw();
  return true;
}

float Bar::ShownValue() const { return std::clamp(GetPose().value.value_or(value), 0.f, 1.f); }

void Bar::Draw(Painter& painter) const {
  constexpr float kRim = 5;
  Rect area = Area();
  if (!back.empty()) {
    painter.Picture(back, area);
    area = {area.low + kRim, area.high - kRim};
  }
  const float part = ShownValue();
  // Must come before the length: a stretched bar has a least length, and would show a stub at 0.
  if (part <= 0) return;
  const bool upright = direction == Direction::Up || direction == Direction::Down;
  const bool fromLow = direction == Direction::Right || direction == Direction::Up;
  const int axis = upright ? 1 : 0;
  const vec2 size = area.Size();
  const bool cut = uncovered || upright;
  // A stretched bar gets no shorter than its smaller side, which keeps its ends in shape: 200x20
  // at 0.05 gives 20, not 10. An uncovered one is cut at exactly 10.
  const float length = cut ? size[axis] * part : std::max(std::round(size.x * part), std::min(size.x, size.y));
  Rect shown = area;
  if (fromLow)
    shown.high[axis] = area.low[axis] + length;
  else
    shown.low[axis] = area.high[axis] - length;
  painter.PicturePart(Shown(), cut ? area : shown, shown, Look());
}

void Ring::Draw(Painter& painter) const {
  if (!back.empty()) painter.Picture(back, Area());
  painter.Ring(Shown(), Area(), ShownValue(), Look());
}
