#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Widget;

// A handle that a finger moves from the left end of the object to its right one.
class Slider : public Component {
public:
  Widget* handle = nullptr;
  Widget* fill = nullptr;  // left of the handle

  Callbacks<float> onChange;

  float Value() const { return value; }  // 0 to 1
  void SetValue(float wanted);

private:
  void OnPointerDown(const Touch& touch) override { OnDrag(touch); }
  void OnDrag(const Touch& touch) override;

  float value = -1;
};
