#pragma once
#include "engine/Record.h"

// Today's prizes of the vending machine.
struct VendingMachineProgress {
  RECORD(VendingMachineProgress)
};
