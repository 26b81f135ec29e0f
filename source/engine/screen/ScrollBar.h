#pragma once
#include "engine/tree/Component.h"

class Scroll;
class Widget;

// Shows which part of a list is in sight, and moves it by a finger. Hides its handle when there is nothing to scroll.
class ScrollBar : public Component {
public:
  Scroll* scroll = nullptr;
  Widget* handle = nullptr;  // its child

private:
  void OnPointerDown(const Touch& touch) override { OnDrag(touch); }
  void OnDrag(const Touch& touch) override;
  void OnLateFrame() override;
};
