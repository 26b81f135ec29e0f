#pragma once
#include "departures/attractions/VendingMachineItemData.h"

// Today's prizes of the vending machine, and those of the next days.
struct VendingMachineProgress {
  std::vector<VendingMachineItemData> currentCycle, currentPool;
  RECORD(VendingMachineProgress, currentCycle, currentPool)
};
