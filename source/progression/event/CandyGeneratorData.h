#pragma once
#include <algorithm>

#include "core/time/Timer.h"
#include "progression/event/CandyGeneratorUpgradeTimerState.h"

// The candy generator of the event world.
struct CandyGeneratorData {
  CandyGeneratorUpgradeTimerState upgradeTimerState = CandyGeneratorUpgradeTimerState::Inactive;
  std::shared_ptr<Timer> upgradeTimer = std::make_shared<Timer>();
  int level = 1;
  int candyGeneratorContainer[3] = {};                                     // by CandyType
  std::shared_ptr<Timer> candyGeneratorTimer = std::make_shared<Timer>();  // of the next candy
  std::shared_ptr<Timer> generatorSpeedBoosterTimer = std::make_shared<Timer>();
  std::shared_ptr<Timer> generatorCapacityBoosterTimer = std::make_shared<Timer>();
  int64_t lastSaveTime = 0;  // when the player left it; 0: never

  RECORD(CandyGeneratorData, upgradeTimerState, upgradeTimer, level, candyGeneratorContainer, candyGeneratorTimer,
         generatorSpeedBoosterTimer, generatorCapacityBoosterTimer, lastSaveTime)
  void Mend() { level = std::max(level, 1); }
};
