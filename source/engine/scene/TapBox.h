#pragma once
#include "engine/tree/Component.h"

// A box around a thing of the port that takes fingers for the nearest class around it.
class TapBox : public Component {
public:
  vec3 low{0}, high{0};  // in the object's own space
  Component* receiver = nullptr;
  bool yields = false;  // to the receiver's neighbours, though they lie behind it
};
