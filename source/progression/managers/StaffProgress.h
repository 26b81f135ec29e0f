#pragma once
#include "progression/StaffSaveData.h"

// The managers.
struct StaffProgress {
  std::vector<std::shared_ptr<StaffSaveData>> staffSaveData;
  RECORD(StaffProgress, staffSaveData)
};
