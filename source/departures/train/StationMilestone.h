#pragma once
#include "departures/TripMilestone.h"
#include "engine/base/Record.h"

// What the train line gains at one level: a row of the table "StationMilestone".
struct StationMilestone : TripMilestone {
  int transportCapacityBoost = 0, stationCapacityBoost = 0;

  RECORD(StationMilestone, target, level, transportCapacityBoost, stationCapacityBoost, timeBoost, upgradeCoeff,
         visualProgressLevel, buildTime, levelAdapterValue, redStonePrice, greenStonePrice, blueStonePrice,
         yellowStonePrice, rewardType, rewardValue)
};
