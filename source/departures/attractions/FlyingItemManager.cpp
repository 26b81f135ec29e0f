/*
 * Sends cash trucks on a timer while the port earns money, and pays them out on a tap. The count
 * lastHasItem in the current world's data decides how many wait, and the station shows them. Reset
 * loads that data and fills the bays, DoUpdate starts the timer once the game is ready, OnTruckDue
 * adds a truck, and Claim removes one and books the money. The count changes before the station is
 * told, because the station refreshes a notification that reads it back.
 */
#include "departures/attractions/FlyingItemManager.h"

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "departures/attractions/FlyingItemStation.h"
#include "engine/tree/Binder.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BuffManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

BIND(FlyingItemManager, Component, flyingItemStationObject)

const FlyingItemConfig& FlyingItemManager::Config() const {
  return ForWorld(game->main->gameConfig->flyingItemConfigs, game->userData->gameplayData->currentWorld);
}

void FlyingItemManager::Init() {
  Reset();
  hasInit = true;
}

void FlyingItemManager::Reset() {
  active = false;
  flyingItemData = game->userData->gameplayData->currentWorldData->flyingItemProgress;
  // A saved count may exceed the limit of the current config. The inner max keeps the upper bound
  // from falling below 0, as std::clamp needs.
  flyingItemData->lastHasItem = std::clamp(flyingItemData->lastHasItem, 0, std::max(Config().maxCap, 0));
  flyingItemStationObject->Init(*game, Config().maxCap);
  if (!game->featureManager->IsFeatureUnlocked(Feature::CashTruck)) return;
  for (int i = 0; i < flyingItemData->lastHasItem; ++i) flyingItemStationObject->AddItem();
  // Starting the timer is left to DoUpdate, as the game may not be ready yet.
  isWaitToSetupTimer = true;
}

void FlyingItemManager::DoUpdate() {
  // The exchange stands last so that the flag is used up only when the game is ready; placed
  // earlier, it would be lost while waiting.
  if (game->IS_GAME_READY && !game->isChangingWorld && std::exchange(isWaitToSetupTimer, false)) SetupTimer(true);
}

// Works on the data of the world being left, so it has to run before Reset points flyingItemData
// at another one.
void FlyingItemManager::StopTimer() { game->scheduleManager->UnregisterTimer(flyingItemData->timer); }

void FlyingItemManager::StartTimer() {
  game->scheduleManager->StartTimer(flyingItemData->timer, Config().trigger * TimeUtil::secondMS,
                                    {this, &FlyingItemManager::OnTruckDue});
}

// What was left of the time to the next truck is lost with every start.
void FlyingItemManager::SetupTimer(bool fromInit) {
  // Set before the early return, so active follows the income even when no timer is started.
  active = game->earningManager->GetEarningPerSecond() > 0;
  if (!hasInit || !active || flyingItemData->lastHasItem >= Config().maxCap) return;
  // The first start is unconditional; later calls start the timer only if Refresh says so.
  if (fromInit || flyingItemData->timer->Refresh(*game->timeManager)) StartTimer();
}

// With all bays taken none comes until one has been paid.
void FlyingItemManager::AddItem(bool isDebug) {
  if (flyingItemData->lastHasItem >= Config().maxCap) return;
  ++flyingItemData->lastHasItem;
  flyingItemStationObject->AddItem();
  // A debug truck leaves the running timer and the usage count alone.
  if (isDebug) return;
  // Also runs when this truck took the last place. With a limit of 3, the third truck starts the
  // timer once more, and when it ends AddItem returns at the top without a restart. Claim sets it
  // going again.
  StartTimer();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_gettruck);
}

double FlyingItemManager::GetMoneyPrize() const {
  // Income per minute times the config's coefficient and the current multiplier: 50 per second, a
  // coefficient of 2 and a multiplier of 3 give 50 * 60 * 2 * 3 = 18000.
  return game->earningManager->GetEarningPerSecond() * 60 * Config().rewardCoeffisien *
         game->earningMultiplierManager->currentMultiplier;
}

bool FlyingItemManager::Claim(int id) {
  double money = GetMoneyPrize();
  // Written as a negation so that a NaN is refused too.
  if (!(money > 0)) {
    game->uiManager->ShowConfirmDialog(
        PopupConfirm::Notice("Can't claim cash truck because you don't generate cash right now", "image_warning"));
    return false;
  }
  if (flyingItemData->lastHasItem <= 0) return false;
  float bonus = 0;
  for (auto& buff : game->buffManager->GetPermanentBuffList(Buff::Target::All))
    if (buff.effect == Buff::Effect::IncreaseCashTruckReward) {
      // Buffs compound on the money: 10 and 20 percent make 1.1 * 1.2 = 1.32. The bonus gathers
      // the percentages for the text at the bay.
      money *= 1 + buff.power / 100;
      bonus += buff.power;
    }
  // Has to be read before the count drops, or a full station would never be noticed and the timer
  // not restarted.
  const bool wasFull = flyingItemData->lastHasItem >= Config().maxCap;
  --flyingItemData->lastHasItem;
  game->activityManager->AddMoney(money, true);
  if (wasFull) StartTimer();
  flyingItemStationObject->Claim(id, money, bonus);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_taptruck);
  game->missionManager->OnCollectCashTruck();
  if (game->IS_IN_EVENT_WORLD)
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::CollectCashTruck, 1);
  return true;
}

bool FlyingItemManager::IsReadyToCollect() const {
  return flyingItemData->lastHasItem > 0 && game->featureManager->IsFeatureUnlocked(Feature::CashTruck);
}
void FlyingItemManager::RefreshCashTruckNotif() { game->uiManager->hud->ShowCashTruckNotification(IsReadyToCollect()); }
int FlyingItemManager::GetUserHasItem() const { return flyingItemData->lastHasItem; }
std::string FlyingItemManager::GetNextClaimTime() const { return flyingItemData->timer->GetString(); }
