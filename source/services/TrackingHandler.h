#pragma once
#include "core/Manager.h"

// Counts what happens in the game for those who balance it.
class TrackingHandler : public Manager {
public:
  void Init() {}
};
