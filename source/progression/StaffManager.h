#pragma once
#include "core/Manager.h"

// The managers that the player has hired, their levels and skills.
class StaffManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void SetAssignedStaff() {}
};
