#pragma once
#include "engine/Tween.h"

class Button;

// A warning sign that tells more for a moment when it is tapped.
class AlertBubble {
public:
  void Init(Button& sign, Button& text);

private:
  void Toggle();
  void Open();
  void Close();
  Tween Unroll(float from, float to);

  Button* indicator = nullptr;
  Button* message = nullptr;
  Tween moving, closing;
};
