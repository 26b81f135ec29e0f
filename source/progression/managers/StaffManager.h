#pragma once
#include "core/startup/Manager.h"
#include "progression/managers/StationName.h"
#include "progression/modifiers/Buff.h"

struct StaffData;

// The managers that the player has hired, their levels and skills.
class StaffManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void SetAssignedStaff() {}

  // Who works at a station of the current world, and whether his skill gives it this now.
  const StaffData* GetAssigned(StationName, int /*slot*/) const { return nullptr; }
  bool IsBoosting(StationName, int /*slot*/, Buff::Effect) const { return false; }
};
