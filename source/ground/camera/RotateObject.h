#pragma once
#include "engine/tree/Component.h"

// Lets its object turn for ever.
class RotateObject : public Component {
private:
  void Bind(Binder&) override;
  void OnStart() override;

  float rotationSpeed = 2;  // s for a whole turn
};
