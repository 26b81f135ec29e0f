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
  Animator* anim = nullptr;
  bool isAnimating = false;
};
