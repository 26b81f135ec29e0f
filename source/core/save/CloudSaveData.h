#pragma once
#include "core/save/UserData.h"
#include "services/analytics/TrackingData.h"

// The copy of a player's progress that the cloud keeps.
struct CloudSaveData {
  std::shared_ptr<UserData> userData;
  std::shared_ptr<TrackingData> trackingData;

  RECORD(CloudSaveData, userData, trackingData)
};
