#pragma once
#include "engine/base/Geometry.h"

// Hears of every finger on the screen, in pixels.
class InputListener {
public:
  virtual void OnClick(vec2 /*at*/) {}
  virtual void OnDoubleClick(vec2 /*at*/) {}
  virtual void OnHold(vec2 /*at*/) {}
  virtual void OnStartDrag(vec2 /*at*/) {}
  virtual void OnMoveDrag(vec2 /*at*/) {}
  virtual void OnStopDrag(vec2 /*at*/) {}

protected:
  ~InputListener() = default;
};
