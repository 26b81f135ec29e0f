#pragma once
#include "departures/attractions/VendingMachineItemType.h"
#include "engine/base/Record.h"

// A prize of the vending machine.
struct VendingMachineItemData {
  VendingMachineItemType type = VendingMachineItemType::ReduceAllUpgradePrice;
  float value = 0;        // stones, gems, minutes of a time warp, ms of other boosters
  int randomElement = 0;  // of stones: their colour
  bool claimed = false;

  RECORD(VendingMachineItemData, type, value, randomElement, claimed)
};
