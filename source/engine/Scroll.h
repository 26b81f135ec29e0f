#pragma once
#include "engine/Widget.h"

// Cuts off what reaches over its rectangle.
class Mask : public Widget {
public:
  using Widget::Widget;
  float corners = 0;  // radius
};

// A window on its one child, which may be larger; pulls back softly at the ends.
class Scroll : public Mask {
public:
  using Mask::Mask;
  bool horizontal = false, vertical = true;
  bool enabled = true;  // takes fingers

  vec2 Normalized() const;  // x 0 left to 1 right, y 1 top to 0 bottom
  bool SetNormalized(vec2 position);
  Widget* Content() const;
};
