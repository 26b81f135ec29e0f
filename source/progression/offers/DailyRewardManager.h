#pragma once
#include "core/startup/Manager.h"

// One free gift a day.
class DailyRewardManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void RefreshReward() {}
  bool HasFreeReward() const { return false; }
};
