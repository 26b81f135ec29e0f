#pragma once
#include "core/economy/Cost.h"
#include "progression/RewardType.h"

// What the milestones of trains and rockets have in common.
struct TripMilestone {
  int target = 0;  // which of them
  int level = 0;
  float timeBoost = 0;      // ms less for the way back
  double upgradeCoeff = 0;  // growth of the price with each level from here on
  int visualProgressLevel = 0;
  int buildTime = 0;  // ms; the table has seconds
  int levelAdapterValue = 0;
  int redStonePrice = 0, greenStonePrice = 0, blueStonePrice = 0, yellowStonePrice = 0;
  RewardType rewardType = RewardType::ReduceAllUpgradePrice;
  int rewardValue = 0;

  void OnRead() { buildTime *= 1000; }
  Cost WithStones(double money) const {
    return {money, redStonePrice, blueStonePrice, greenStonePrice, yellowStonePrice};
  }
};
