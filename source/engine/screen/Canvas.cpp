/*
 * Sizes the screen's canvas with one scale for both axes: 1080 x 2400 pixels give scale 1 and a
 * canvas 2400 tall.
 */
#include "engine/screen/Canvas.h"

void Canvas::FitScreen(ivec2 pixels) {
  constexpr float kTallest = 0.56f;  // width / height
  const bool tall = float(pixels.x) / float(pixels.y) <= kTallest;
  const float scale = tall ? pixels.x / 1080.f : pixels.y / 1920.f;
  size = vec2(pixels) / scale;
  insets = tall ? vec4(0, 70, 0, 30) : vec4(0);
  toScreen = {{scale, 0}, {0, scale}, {0, 0}};
}
