#pragma once
#include "progression/missions/MissionSaveData.h"

// The missions in the order of their table.
struct MissionProgress {
  std::vector<std::shared_ptr<MissionSaveData>> missionSaveData;
  RECORD(MissionProgress, missionSaveData)
};
