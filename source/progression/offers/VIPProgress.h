#pragma once
#include "core/time/Timer.h"
#include "progression/offers/VIPItem.h"

// The VIP visits of one world.
struct VIPProgress {
  int vipClaimedToday = 0;
  int lastClaimedDay = 0;         // counted from 1970
  std::vector<VIPItem> vipCycle;  // the next visitors' gifts
  std::vector<float> rewardCashCycle;
  std::vector<int> rewardGemsCycle, rewardElementsCycle;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();  // until the next arrival
  bool isAvailable = false;                                  // the car waits

  RECORD(VIPProgress, vipClaimedToday, lastClaimedDay, vipCycle, rewardCashCycle, rewardGemsCycle, rewardElementsCycle,
         timer, isAvailable)
};
