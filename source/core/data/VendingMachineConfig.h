#pragma once
#include "engine/base/Record.h"

struct VendingMachineItemConfig {
  std::string type;  // a VendingMachineItemType
  float value = 0;   // stones, gems, minutes of a time warp, ms of other boosters
  int quantity = 0;  // in one filling

  RECORD(VendingMachineItemConfig, type, value, quantity)
};

// What the vending machine is filled with.
struct VendingMachineConfig {
  std::vector<VendingMachineItemConfig> itemDatas;

  RECORD(VendingMachineConfig, itemDatas)

  static VendingMachineConfig GetDefault() {
    return {{{"MultiplySpeedGate", 30000, 3},
             {"MultiplyTrainCap", 30000, 3},
             {"MultiplyRocketCap", 30000, 3},
             {"ReduceAllUpgradePrice", 120000, 3},
             {"Element", 3, 1},
             {"Element", 5, 1},
             {"Gems", 15, 2},
             {"Gems", 25, 2},
             {"TimeWarp", 15, 4},
             {"TimeWarp", 30, 4}}};
  }
};
