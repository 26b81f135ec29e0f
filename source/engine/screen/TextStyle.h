#pragma once
#include "engine/base/Geometry.h"

// A kind of lettering that the screens share.
struct TextStyle {
  int weight = 700;
  float size = 38;
  Color color;
  float outline = 0;  // full width of the stroke, centred on the letter's edge
  Color outlineColor;
  float shadow = 0;  // the outline once more, that much lower
  bool operator==(const TextStyle&) const = default;
};
