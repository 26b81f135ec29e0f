#pragma once
#include "engine/base/Record.h"
#include "progression/RewardType.h"

// What a gate gains at one level: a row of the table "CounterMilestone".
struct CounterMilestone {
  int target = 0;  // the gate
  int level = 0;
  double ticketCoeff = 0, upgradeCoeff = 0;  // growth of the prices with each level from here on
  double bonusMultiplier = 0;                // of the ticket price, once
  float timeMultiplier = 0;                  // of the check-in, once
  int lineCapacity = 0;
  int visualProgressLevel = 0;  // steps of the looks
  RewardType rewardType = RewardType::ReduceAllUpgradePrice;
  int rewardValue = 0;

  RECORD(CounterMilestone, target, level, ticketCoeff, upgradeCoeff, bonusMultiplier, timeMultiplier, lineCapacity,
         visualProgressLevel, rewardType, rewardValue)
};
