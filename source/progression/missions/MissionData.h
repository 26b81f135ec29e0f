#pragma once
#include <memory>

#include "progression/missions/MissionSaveData.h"

// A mission of the current worlds: what it demands, and how far the player has come.
struct MissionData {
  std::shared_ptr<MissionSaveData> saveData = std::make_shared<MissionSaveData>();

  bool RequirementMeet() const { return false; }
};
