#pragma once
#include "engine/motion/Tween.h"

class Binder;
class Button;
class Widget;

// A warning sign on a panel, that tells more for a moment when it is tapped.
class AlertBubble {
public:
  void Init();
  void Show(bool isShown);
  void Bind(Binder&);

private:
  void Toggle();
  void Open();
  void Close();
  Tween Unroll(float from, float to);

  Tween moving, closing;

  Widget* alertObject = nullptr;
  Button *alertIndicator = nullptr, *alertMessage = nullptr;
};
