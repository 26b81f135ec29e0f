#pragma once
#include <string>

#include "engine/tree/Component.h"

// Stays at a part of whatever hangs in a holder: the planet over whichever gate stands there.
class Follow : public Component {
public:
  void OnLateFrame() override;

  const Object* holder = nullptr;
  std::string part;
};
