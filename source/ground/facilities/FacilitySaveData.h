#pragma once
#include <memory>

#include "core/data/BuildState.h"
#include "core/time/Timer.h"
#include "ground/facilities/FacilityType.h"

// One of the port's buildings while it is built, or waits for the tap that opens its box.
struct FacilitySaveData {
  FacilityType facilityType = FacilityType::HRStation;
  BuildState buildState = BuildState::None;
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();

  RECORD(FacilitySaveData, facilityType, buildState, buildTimer)
};
