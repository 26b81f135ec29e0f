#pragma once
#include "engine/Record.h"
#include "progression/BoosterType.h"
#include "progression/ExplorationElement.h"
#include "progression/RewardType.h"

// The gift of one day.
struct DailyRewardItem {
  RewardType rewardType = RewardType::ReduceAllUpgradePrice;
  BoosterType boosterType = BoosterType::ReduceAllUpgradePrice;
  int64_t boosterDuration = 0;  // ms
  int boosterPower = 0;         // of a time warp: minutes
  int gemsValue = 0;
  ExplorationElement elementType = ExplorationElement::Red;
  int elementValue = 0;

  RECORD(DailyRewardItem, rewardType, boosterType, boosterDuration, boosterPower, gemsValue, elementType, elementValue)
};
