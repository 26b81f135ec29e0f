#pragma once
#include "engine/Record.h"
#include "progression/RewardType.h"

// What a rocket gains at one level: a row of the table "RocketMilestone".
struct RocketMilestone {
  int target = 0;  // the rocket
  int level = 0;
  int capacityBoost = 0;
  float timeBoost = 0;      // ms less for the way back
  double upgradeCoeff = 0;  // growth of the price with each level from here on
  int visualProgressLevel = 0;
  int buildTime = 0;  // ms; the table has seconds
  int levelAdapterValue = 0;
  int redStonePrice = 0, greenStonePrice = 0, blueStonePrice = 0, yellowStonePrice = 0;
  RewardType rewardType = RewardType::ReduceAllUpgradePrice;
  int rewardValue = 0;

  RECORD(RocketMilestone, target, level, capacityBoost, timeBoost, upgradeCoeff, visualProgressLevel, buildTime,
         levelAdapterValue, redStonePrice, greenStonePrice, blueStonePrice, yellowStonePrice, rewardType, rewardValue)
  void OnRead() { buildTime *= 1000; }
};
