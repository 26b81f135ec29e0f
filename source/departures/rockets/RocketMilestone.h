#pragma once
#include "departures/TripMilestone.h"
#include "engine/base/Record.h"

// What a rocket gains at one level: a row of the table "RocketMilestone".
struct RocketMilestone : TripMilestone {
  int capacityBoost = 0;

  RECORD(RocketMilestone, target, level, capacityBoost, timeBoost, upgradeCoeff, visualProgressLevel, buildTime,
         levelAdapterValue, redStonePrice, greenStonePrice, blueStonePrice, yellowStonePrice, rewardType, rewardValue)
};
