#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/managers/StationName.h"
#include "progression/modifiers/Buff.h"

struct StaffData;

// All managers of the game: who is hired, who works where, and whose skill runs.
class StaffManager : public Manager {
public:
  StaffManager();
  ~StaffManager();

  void Init();
  void Reset();             // for another save
  void SetAssignedStaff();  // for another world

  StaffData* GetStaffData(const std::string& id) const;  // nothing when there is no such manager
  bool HasUnlockedManager() const;

  // In the current world.
  StaffData* GetAssigned(StationName station, int slot) const;
  bool IsBoosting(StationName station, int slot, Buff::Effect effect) const;

  // Takes one manager from his place, wherever that is, and gives one a place in the current world; both may be
  // missing.
  void AssignManager(StaffData* assignedStaff, StaffData* newStaff, int assignId);

  void ActivateEffect(StaffData& manager);
  void WatchVideoReduceStaffCooldown(bool skipVideo, const std::string& id, int assignId);
  void ReduceStaffCooldownTimerByPercentage(const std::string& id);

  // Managers whom the player has not looked at yet.
  void AssignNewStaffFlag(StaffData& manager);
  void TurnOffStaffNewFlag(StaffData& manager);
  void RefreshNewStaffNotifs();

  // For developers; upper and lower case are the same.
  void UnlockManager(const std::string& id);
  void FinishCooldownManager(const std::string& id);
  void LevelupManager(const std::string& id);

  std::vector<std::unique_ptr<StaffData>> staffData;  // in the order of their table
  std::vector<StaffData*> newStaffData;

private:
  void SaveStaffData();
  void Vacate(StaffData& manager);
  StaffData* FindForDebug(const std::string& id) const;
};
