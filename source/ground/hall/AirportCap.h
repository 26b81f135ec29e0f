#pragma once
#include "engine/tree/Component.h"

class Animator;
class Widget;

// The board that tells how full the port is.
class AirportCap : public Component {
public:
  void CloseInfo();

private:
  void Bind(Binder&) override;

  Widget* descBox = nullptr;
  Object* signage = nullptr;
  Animator* anim = nullptr;
  float delayAnim = 0;
  bool isAnimating = false;
};
