#pragma once
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/missions/MissionRequirementType.h"

struct MissionData;
struct StaffData;

// Sets tasks and rewards them.
class MissionManager : public Manager {
public:
  void Init() {}
  void Reset(int /*world*/) {}
  void OnUnlockWorld(int /*index*/) {}
  void OnCollectCashTruck() {}
  void OnActivateManagerSkill(const StaffData& /*manager*/) {}
  void UpdateMissionRequirement(MissionRequirementType) {}  // what such missions ask for has changed

  std::vector<std::shared_ptr<MissionData>> currActiveMissionDataList;
};
