#pragma once
#include <cstdint>
#include <memory>

#include "core/startup/Manager.h"
#include "progression/offers/DailyRewardItem.h"

struct DailyRewardProgress;
struct Timer;

// One free gift a day, from midnight to midnight UTC.
class DailyRewardManager : public Manager {
public:
  DailyRewardManager();

  void Init();
  void Reset();          // for another save
  void RefreshReward();  // offers today's gift, once the store is open
  bool HasFreeReward() const;
  const DailyRewardItem& GetTodayReward();
  void ClaimCurrentReward();

  const std::shared_ptr<Timer> timer;  // to the next gift

private:
  DailyRewardProgress& Progress() const;
  void GenerateCycle();
  int64_t DurationOf(const DailyRewardItem& gift) const;
  void ShowOffer();
  void Give(const DailyRewardItem& gift);
};
