#pragma once
#include "engine/base/Record.h"
#include "progression/modifiers/PermanentBoosterType.h"

// A level of a permanent booster: a row of the table "PermanentBooster".
struct PermanentBoosterData {
  PermanentBoosterType boosterType = PermanentBoosterType::CashTruckReward;
  int level = 0;
  float power = 0;  // percent, all levels together
  int price = 0;    // gems

  RECORD(PermanentBoosterData, boosterType, level, power, price)
};
