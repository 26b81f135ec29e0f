/*
 * Runs the sale of the first starter pack and decides when the second follows. The countdown
 * belongs to the player's data, and its end marks the first pack as expired. From then on, each
 * change of gems, each Reset and the expiry itself lead to UpdateStarterPack2, which activates the
 * second pack once.
 */
#include "progression/offers/StarterPackManager.h"

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/World.h"
#include "services/store/IAPType.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

PlayerData& StarterPackManager::Player() const { return *game->userData->gameplayData; }

void StarterPackManager::Init() {
  // Subscribed here and not in Reset, which runs again for every save and would add the callback
  // again.
  game->activityManager->onUpdateGem.Add({this, &StarterPackManager::UpdateStarterPack2});
  Reset();
}

void StarterPackManager::Reset() {
  // The old save's timer has to go before the pointer is replaced, or its end would expire the
  // pack of the new save.
  game->scheduleManager->UnregisterTimer(countdown);
  countdown = Player().starterPackTimer;
  if (countdown->remaining > 0) RunCountdown();
  UpdateStarterPack2(Player().currentGems);
}

void StarterPackManager::RunCountdown() {
  game->scheduleManager->RegisterTimer(countdown, {this, &StarterPackManager::OnStarterPack1Expire});
}

void StarterPackManager::StartPack2Countdown() {
  // Showing the pack again while the countdown runs does not prolong it.
  if (!game->IsIn(World::Earth) || Player().isPack1Expired || countdown->remaining > 0) return;
  const int64_t duration = game->main->gameConfig->storeConfig.starterPack1CountdownDuration * TimeUtil::secondMS;
  countdown->Set(duration, game->timeManager->now, *game->timeManager);
  RunCountdown();
}

void StarterPackManager::OnStarterPack1Expire() {
  Player().isPack1Expired = true;
  UpdateStarterPack2(Player().currentGems);
}

void StarterPackManager::UpdateStarterPack2(int gems) {
  PlayerData& player = Player();
  if (!player.isPack1Expired || player.isStarterPack2Active) return;
  // With a threshold of 50, 50 gems activate the pack and 51 do not. A buyer of the first pack
  // does not get the second.
  if (gems > game->main->gameConfig->storeConfig.marsThresholdGem || game->IsPackSoldOut(IAPType::IAPStarterPack))
    return;
  player.isStarterPack2Active = true;
  game->uiManager->hud->ShowIAPPackNotification(true);
}

void StarterPackManager::ActivateMarsPack() { Player().isMarsPackActive = true; }

bool StarterPackManager::ShouldOfferMarsPack() const {
  return Player().isMarsPackActive && !game->IsPackSoldOut(IAPType::IAPMarsPack);
}

bool StarterPackManager::ShouldOfferStarterPack2() const {
  return Player().isStarterPack2Active && !game->IsPackSoldOut(IAPType::IAPStarterPack2);
}

bool StarterPackManager::ShouldShowPackPopupOffer() {
  int& skipped = Player().packCounter;
  // Asking changes the count, so ask once per occasion. With an interval of 3 the answers are no,
  // no, yes, and then it starts over.
  if (++skipped < game->main->gameConfig->storeConfig.promoPackShowInterval) return false;
  skipped = 0;
  return true;
}
