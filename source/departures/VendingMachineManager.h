#pragma once
#include "core/Manager.h"

// Draws six prizes a day and hands out what the player has earned with a video.
class VendingMachineManager : public Manager {
public:
  void Init() {}
  void Reset() {}
};
