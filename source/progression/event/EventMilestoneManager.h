#pragma once
#include "core/startup/Manager.h"

// Rewards the passengers carried in the event world.
class EventMilestoneManager : public Manager {
public:
  void Init() {}
};
