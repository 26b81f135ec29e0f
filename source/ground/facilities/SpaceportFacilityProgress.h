#pragma once
#include "ground/facilities/FacilitySaveData.h"

// Which of the port's buildings may be bought, which stand, and which are on their way.
struct SpaceportFacilityProgress {
  std::vector<FacilityType> availableFacilities, ownedFacilities;
  std::vector<FacilitySaveData> facilityProgress;

  RECORD(SpaceportFacilityProgress, availableFacilities, ownedFacilities, facilityProgress)
};
