#pragma once
#include "engine/base/Record.h"

// What one more video in a row earns.
struct StackingAdConfig {
  std::string rewardType;  // a RewardType
  int64_t value = 0;       // gems, or s of a booster

  RECORD(StackingAdConfig, rewardType, value)

  static std::vector<StackingAdConfig> GetDefault() {
    return {{"IncreaseAllTicketPrice", 90},
            {"Gems", 25},
            {"MultiplySpeedGate", 30},
            {"MultiplyTrainCap", 30},
            {"ReduceAllUpgradePrice", 60},
            {"MultiplyRocketCap", 30},
            {"Gems", 50}};
  }
};
