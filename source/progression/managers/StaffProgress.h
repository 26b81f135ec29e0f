/*
 * Holds the saved records, shared with the StaffData objects that change them.
 */
#pragma once
#include "progression/managers/StaffSaveData.h"

// The managers.
struct StaffProgress {
  std::vector<std::shared_ptr<StaffSaveData>> staffSaveData;
  RECORD(StaffProgress, staffSaveData)
};
