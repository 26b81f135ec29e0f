#pragma once
#include "engine/base/Record.h"

// The VIP visitors of one world.
struct VIPConfig {
  int onStartTrigger = 0;
  int afterDismissTrigger = 0;  // s until the next one
  int maxPerSession = 0, maxPerDay = 0;
  int rewardCashSlot = 0, rewardGemsSlot = 0, rewardElementsSlot = 0;  // gifts of each kind in a cycle
  std::vector<float> cashValueCycle;                                   // minutes of income
  std::vector<int> gemsValueCycle, elementsValueCycle;

  RECORD(VIPConfig, onStartTrigger, afterDismissTrigger, maxPerSession, maxPerDay, rewardCashSlot, rewardGemsSlot,
         rewardElementsSlot, cashValueCycle, gemsValueCycle, elementsValueCycle)

  static std::vector<VIPConfig> GetDefault() {
    return {{240, 240, 3, 6, 2, 2, 2, {2, 4}, {5, 7, 10}, {3, 4, 5}},
            {600, 600, 3, 6, 2, 2, 2, {5, 6}, {5, 7, 10}, {3, 4, 5}},
            {240, 300, 3, 6, 2, 2, 2, {3, 5}, {10, 15, 25}, {10, 20, 30}}};
  }
};
