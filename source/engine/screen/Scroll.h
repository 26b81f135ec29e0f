#pragma once
#include "engine/screen/Widget.h"

// Cuts off what reaches over its rectangle.
class Mask : public Widget {
public:
  using Widget::Widget;
  float corners = 0;  // radius

protected:
  void Draw(Painter&) const override;
};

// A window on its one child, which may be larger. A finger drags it; it slides on when let go, and pulls back softly
// at the ends. Where the content stands is the content's own position.
class Scroll : public Mask {
public:
  explicit Scroll(std::string name = {});
  bool horizontal = false, vertical = true;
  bool enabled = true;  // takes fingers

  vec2 Normalized() const;  // x 0 left to 1 right, y 1 top to 0 bottom
  bool SetNormalized(vec2 position);
  Widget* Content() const;
  void Move(vec2 way);                // as far as the ends allow
  void Reveal(const Widget& inside);  // brings it as near to the middle as they allow
  void LetGo();                       // drops the finger that it follows, and stops

private:
  class Slide;
  bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
  Slide* slide;
};
