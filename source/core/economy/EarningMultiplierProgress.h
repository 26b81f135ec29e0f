#pragma once
#include "core/time/Timer.h"

// How long earnings are still multiplied.
struct EarningMultiplierProgress {
  bool useGems = false;  // bought with gems
  std::shared_ptr<Timer> multiplierTimer = std::make_shared<Timer>();

  RECORD(EarningMultiplierProgress, useGems, multiplierTimer)
};
