/*
 * Hands out one gift a day from a saved list whose front is today's. RefreshReward drops the front
 * when the day has changed, refills an empty list from the configuration and sets a timer for
 * midnight to run again. ClaimCurrentReward notes the time and passes the front to Give; the gift
 * stays in the list until the day changes. Moving on depends on lastRefreshTime, claiming on
 * lastClaimedTime.
 */
#include "progression/offers/DailyRewardManager.h"

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/StoreKiosk.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

DailyRewardManager::DailyRewardManager() : timer(std::make_shared<Timer>()) {}

DailyRewardProgress& DailyRewardManager::Progress() const { return *game->userData->gameplayData->dailyRewardProgress; }

void DailyRewardManager::Init() {
  // A list that still has gifts is kept, so that a restart goes on within the cycle.
  if (Progress().rewardList.empty()) GenerateCycle();
}

void DailyRewardManager::Reset() {
  Init();
  RefreshReward();
}

void DailyRewardManager::GenerateCycle() {
  auto& rewardList = Progress().rewardList;
  rewardList.clear();
  for (const DailyRewardConfig& day : game->main->gameConfig->dailyRewardConfigs) {
    DailyRewardItem& gift = rewardList.emplace_back(Util::ToEnum<RewardType>(day.rewardType), day.Value);
    gift.boosterDuration = DurationOf(gift);
  }
}

// Of a booster in the world that the player is in.
int64_t DailyRewardManager::DurationOf(const DailyRewardItem& gift) const {
  // Gives 0 for gifts without a duration and when no such booster is found.
  const auto booster = gift.IsBoosterWithDuration() ? game->boosterManager->GetBooster(gift.boosterType) : nullptr;
  return booster ? booster->baseData.duration : 0;
}

bool DailyRewardManager::HasFreeReward() const {
  return !TimeUtil::IsSameDay(Progress().lastClaimedTime, game->timeManager->now);
}

const DailyRewardItem& DailyRewardManager::GetTodayReward() {
  if (Progress().rewardList.empty()) GenerateCycle();
  return Progress().rewardList.front();
}

void DailyRewardManager::RefreshReward() {
  // Until the store is unlocked no day is counted, so the cycle stands still at its first gift.
  if (!game->featureManager->IsFeatureUnlocked(Feature::Store)) return;
  DailyRewardProgress& progress = Progress();
  const int64_t now = game->timeManager->now;
  // A time of 0 means the first refresh, which keeps the first gift. Later a new day drops one
  // gift, claimed or not, and just one however long the player was away: three days' absence moves
  // the list on by one.
  if (progress.lastRefreshTime != 0 && !TimeUtil::IsSameDay(progress.lastRefreshTime, now)) {
    progress.rewardList.erase(progress.rewardList.begin());
    if (progress.rewardList.empty()) GenerateCycle();
  }
  progress.lastRefreshTime = now;
  // The timer calls this method again at midnight, which moves the list on and sets the next
  // timer.
  game->scheduleManager->StartTimer(timer, TimeUtil::UntilMidnight(now), {this, &DailyRewardManager::RefreshReward});
  ++GamePlayData(*game).user_getOffer_freeRewardStore;
  ShowOffer();
}

void DailyRewardManager::ShowOffer() {
  game->uiManager->hud->RefreshFreeStoreNotif();
  if (game->uiManager->popupStore->isShowing) game->uiManager->popupStore->RefreshFreeReward();
  game->airportStation->storeKiosk->ShowFreeIndicator(HasFreeReward());
  if (GetTodayReward().rewardType == RewardType::Gems) game->cloudSave->AutoSaveCloud();
}

// First the books, then the goods.
void DailyRewardManager::ClaimCurrentReward() {
  if (!HasFreeReward()) return;
  // Catches up when the day has changed without a refresh, or yesterday's gift would be paid out
  // again.
  if (!TimeUtil::IsSameDay(Progress().lastRefreshTime, game->timeManager->now)) RefreshReward();
  Progress().lastClaimedTime = game->timeManager->now;
  Give(GetTodayReward());
  ++GamePlayData(*game).user_claim_freeRewardStore;
  ShowOffer();
}

void DailyRewardManager::Give(const DailyRewardItem& gift) {
  constexpr char kSource[] = "Free bonus store";
  BoosterManager& boosters = *game->boosterManager;
  const bool canExplore = game->featureManager->IsFeatureUnlocked(Feature::Exploration);
  if (gift.IsStone() && canExplore) {
    // AddStone takes an amount for each element, so the gift fills its own place and the others
    // stay 0.
    int stones[4] = {};  // by ExplorationElement
    stones[int(gift.elementType)] = gift.elementValue;
    game->activityManager->AddStone(kSource, stones[0], stones[1], stones[2], stones[3]);
  } else if (gift.IsStone()) {
    // Stones are of no use before exploration is unlocked, so a fixed number of gems from the
    // configuration is paid instead.
    game->activityManager->AddGems(game->main->gameConfig->generalConfig.alternateDailyRewardValue, kSource);
  } else if (gift.rewardType == RewardType::Gems) {
    game->activityManager->AddGems(gift.gemsValue, kSource);
  } else if (gift.rewardType == RewardType::TimeWarp) {
    // For a time warp the second argument is minutes, not milliseconds.
    boosters.UseFreeBooster(boosters.GetBooster(BoosterType::TimeWarp), gift.boosterPower);
  } else if (gift.IsBoosterWithDuration()) {
    // Worked out anew for the current world; the stored boosterDuration may stem from the world in
    // which the cycle was generated.
    boosters.UseFreeBooster(boosters.GetBooster(gift.boosterType), DurationOf(gift));
  }
}
