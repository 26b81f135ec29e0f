#pragma once
#include "core/Manager.h"

// Runs the boosters that the player has started.
class BoosterManager : public Manager {
public:
  void Init() {}
};
