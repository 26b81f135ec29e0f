#pragma once
#include "engine/base/Record.h"

// The expeditions of one ExplorationLength.
struct ExplorationConfig {
  std::string type;
  int64_t duration = 0;                                   // ms
  int rewardMin = 0, rewardMax = 0;                       // stones
  int crystalMin = 0, crystalMax = 0;                     // gems, without the larger one
  float chanceLow = 0, chanceMedium = 0, chanceHigh = 0;  // possible shares of the favoured colour
  int extraReward = 0;                                    // stones for a video

  RECORD(ExplorationConfig, type, duration, rewardMin, rewardMax, crystalMin, crystalMax, chanceLow, chanceMedium,
         chanceHigh, extraReward)

  static std::vector<ExplorationConfig> GetDefault() {
    return {{"Short", 3600000, 3, 5, 1, 3, 0.5f, 0.6f, 0.75f, 2},
            {"Medium", 14400000, 6, 8, 2, 4, 0.5f, 0.6f, 0.75f, 3},
            {"Long", 28800000, 10, 12, 3, 5, 0.5f, 0.6f, 0.75f, 4},
            {"Tutorial", 180000, 3, 3, 0, 0, 0.8f, 0.85f, 0.9f, 2}};
  }
};
