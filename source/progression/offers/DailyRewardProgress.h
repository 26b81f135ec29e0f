#pragma once
#include "progression/offers/DailyRewardItem.h"

// The gifts of the coming days, today's first.
struct DailyRewardProgress {
  std::vector<DailyRewardItem> rewardList;
  int64_t lastClaimedTime = 0, lastRefreshTime = 0;  // 0: never

  RECORD(DailyRewardProgress, rewardList, lastClaimedTime, lastRefreshTime)
};
