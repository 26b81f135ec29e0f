#pragma once
#include "core/Manager.h"

// Finds the milestones that a station's level has reached.
class MilestoneManager : public Manager {
public:
  void Init() {}
};
