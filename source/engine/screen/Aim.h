#pragma once
#include "engine/tree/Component.h"

// Touches that come through its widget reach only one thing; those that miss it are the widget's.
class Aim : public Component {
public:
  Handle<Object> target;  // none: all that lies behind the widget answers
};
