/*
 * Holds the balance of a timed income boost, three equal entries by default, in which videos of
 * 3600000 ms each fill at most 14400000 ms, so four fit.
 */
#pragma once
#include "engine/base/Record.h"

// Coffee time in one world.
struct EarningMultiplierConfig {
  float adsMultiplierValue = 0, gemsMultiplierValue = 0;
  int gemsMultiplierPrice = 0;
  int64_t durationPerVideo = 0, maxDuration = 0;  // ms
  bool useAds = false, useGems = false;           // what is offered

  RECORD(EarningMultiplierConfig, adsMultiplierValue, gemsMultiplierValue, gemsMultiplierPrice, durationPerVideo,
         maxDuration, useAds, useGems)

  static std::vector<EarningMultiplierConfig> GetDefault() { return {3, {2, 3, 50, 3600000, 14400000, true, true}}; }
};
