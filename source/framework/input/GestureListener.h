#pragma once
#include "engine/base/Geometry.h"

// Hears how far fingers move, in parts of the screen.
class GestureListener {
public:
  virtual void OnPinchGesture(vec2 /*center*/, float /*value*/) {}
  virtual void OnSwipeGesture(vec2 /*delta*/) {}
  virtual void OnDragGesture(vec2 /*delta*/) {}

protected:
  ~GestureListener() = default;
};
