#pragma once
#include "engine/base/Record.h"

// The cash trucks of one world.
struct FlyingItemConfig {
  int trigger = 0;             // s between two trucks
  float rewardCoeffisien = 0;  // minutes of income
  int maxCap = 0;              // trucks that wait at once

  RECORD(FlyingItemConfig, trigger, rewardCoeffisien, maxCap)

  static std::vector<FlyingItemConfig> GetDefault() { return {{60, 0.25f, 4}, {240, 0.25f, 4}, {60, 0.25f, 4}}; }
};
