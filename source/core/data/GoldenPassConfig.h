#pragma once
#include "engine/base/Record.h"

// The golden ticket at crowded stations.
struct GoldenPassConfig {
  float capacityIncrease = 0;  // the share of the waiting crowd that one trip takes
  int64_t cooldownTime = 0;    // s that it is offered
  int crowdedReq = 0;          // how often a station must have been crowded
  bool useGems = false;        // else a video
  int gemsPrice = 0;

  RECORD(GoldenPassConfig, capacityIncrease, cooldownTime, crowdedReq, useGems, gemsPrice)

  static GoldenPassConfig GetDefault() {
    return {.capacityIncrease = 1, .cooldownTime = 60, .crowdedReq = 3, .gemsPrice = 30};
  }
};
