#pragma once
#include "engine/base/Record.h"

// Part of the stored configuration, but nothing reads it.
struct SpeedUpConfig_deprecated {
  int duration = 0, maxCap = 0, power = 0;

  RECORD(SpeedUpConfig_deprecated, duration, maxCap, power)

  static std::vector<SpeedUpConfig_deprecated> GetDefault() { return {2, {180, 5, 2}}; }
};
