#pragma once
#include "engine/base/Record.h"
#include "progression/missions/MissionRequirementTarget.h"
#include "progression/missions/MissionRequirementType.h"

// A mission: a row of the table "Mission".
struct MissionDBData {
  std::string id, name;
  MissionRequirementType requirementType = MissionRequirementType::None;
  MissionRequirementTarget requirementTarget = MissionRequirementTarget::None;
  int requirementSubTarget = 0;  // which gate or rocket, or the kind
  double requirementValue = 0;
  double rewardCashValue = 0;
  int rewardCrystalValue = 0;
  std::string rewardStoneType;  // an ExplorationElement, or "none"
  int rewardStoneValue = 0;
  int worldTarget = 0;  // a World

  RECORD(MissionDBData, id, name, requirementType, requirementTarget, requirementSubTarget, requirementValue,
         rewardCashValue, rewardCrystalValue, rewardStoneType, rewardStoneValue, worldTarget)
};
