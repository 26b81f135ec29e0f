#pragma once
#include <string_view>

#include "engine/Geometry.h"

// How a picture is put on the screen.
struct Brush {
  Color tint;
  float turn = 0;  // degrees clockwise about the middle
  bool gray = false, flipX = false, flipY = false;
};

// Takes what widgets draw: pictures, plain rectangles and letters, back to front, in the units of their canvas.
class Painter {
public:
  void Picture(std::string_view sprite, const Rect& area, const Brush& brush = {});  // stretched between its borders
  void Fill(const Rect& area, Color color);
};
