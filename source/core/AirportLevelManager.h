#pragma once
#include "core/Manager.h"

// The level of the spaceport: what it demands and what it allows.
class AirportLevelManager : public Manager {
public:
  void Init() {}
};
