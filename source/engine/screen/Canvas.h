#pragma once
#include <glm/mat3x2.hpp>

#include "engine/screen/Widget.h"

// Carries widgets: the whole screen, or a sheet that hangs in the port.
class Canvas : public Widget {
public:
  using Widget::Widget;

  // The screen's canvas is 1080 x 1920; narrower screens get a taller one with insets, wider ones a wider one.
  void FitScreen(ivec2 pixels);

  vec2 size{1080, 1920};
  vec4 insets{0};                                // left, top, right, bottom
  glm::mat3x2 toScreen{{1, 0}, {0, 1}, {0, 0}};  // canvas units to screen pixels, both from the lower left

protected:
  vec2 SizeIn(vec2) const override { return size; }
};
