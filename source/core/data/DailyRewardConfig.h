#pragma once
#include "engine/base/Record.h"

// The gift of one day in the cycle: a RewardType, and so many gems, stones or minutes of income.
struct DailyRewardConfig {
  std::string rewardType;
  int Value = 0;

  RECORD(DailyRewardConfig, rewardType, Value)

  static std::vector<DailyRewardConfig> GetDefault() {
    return {{"Gems", 10},
            {"MultiplyTrainCap", 0},
            {"TimeWarp", 3},
            {"MultiplySpeedGate", 0},
            {"TimeWarp", 2},
            {"RedElement", 2},
            {"TimeWarp", 5},
            {"MultiplyRocketCap", 0},
            {"TimeWarp", 3},
            {"BlueElement", 2},
            {"GreenElement", 2},
            {"TimeWarp", 3},
            {"Gems", 5},
            {"IncreaseAllTicketPrice", 0},
            {"TimeWarp", 3},
            {"Gems", 15},
            {"ReduceAllUpgradePrice", 0},
            {"TimeWarp", 3},
            {"TimeWarp", 5},
            {"YellowElement", 2}};
  }
};
