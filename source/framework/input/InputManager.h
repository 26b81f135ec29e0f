#pragma once
#include <span>
#include <vector>

#include "engine/base/Geometry.h"

class GestureListener;
class InputListener;
struct Touch;

// Tells its listeners of the fingers on the screen, in the order in which they came. They stay for good.
class InputManager {
public:
  void Init() {}
  void Update(std::span<const Touch> touches, vec2 screen);  // of this frame; pixels

  void RegisterInputListener(InputListener& listener);
  void RegisterGestureListener(GestureListener& listener);

private:
  std::vector<InputListener*> inputListeners;
  std::vector<GestureListener*> gestureListeners;
  vec2 startPoint{0}, endPoint{0};  // of the last touch, in parts of the screen
  vec2 midPoint{0};                 // where it was last, in pixels
};
