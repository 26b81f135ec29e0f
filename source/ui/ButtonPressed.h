#pragma once
#include "engine/Component.h"

// Lets a button feel pressed; not while it is inactive.
class ButtonPressed : public Component {
public:
  bool isActive = true;

private:
  void Bind(Binder&) override;
};
