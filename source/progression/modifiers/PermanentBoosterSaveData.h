#pragma once
#include "engine/base/Record.h"
#include "progression/modifiers/PermanentBoosterType.h"

// The level of one permanent booster.
struct PermanentBoosterSaveData {
  PermanentBoosterType boosterType = PermanentBoosterType::CashTruckReward;
  int level = 0;  // 0: never bought

  RECORD(PermanentBoosterSaveData, boosterType, level)
};
