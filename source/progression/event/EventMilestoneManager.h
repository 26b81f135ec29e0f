#pragma once
#include "core/startup/Manager.h"

// Rewards the passengers carried in the event world.
class EventMilestoneManager : public Manager {
public:
  void Init() {}
  bool isRewardUnclaimed() const { return false; }
  int GetPassengerGoal() const { return 0; }  // of the next prize; of the last one when all are won
};
