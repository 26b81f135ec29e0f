/*
 * Turns time away into money: the span since a saved stamp is capped, multiplied by the world's
 * income and its boosts, paid into the wallet and announced by a popup. The calculating methods
 * hand the span to Earned through offlineTime, which therefore has to be set first. Where a stamp
 * is renewed, the span is calculated before that. Payments gather in unanswered while the popup is
 * open or queued.
 */
#include "core/economy/EarningManager.h"

#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/TriggerQueue.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"
#include "popups/offline/PopupOfflineEarning.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BuffManager.h"
#include "ui/frame/UIManager.h"

using TimeUtil::secondMS;

static double Seconds(int64_t ms) { return float(ms) / float(secondMS); }

const OfflineEarningConfig& EarningManager::Config() const { return game->main->gameConfig->offlineEarningConfig; }

void EarningManager::RefreshOfflineEarningMultiplier() {
  // Starts from 1 so that repeated refreshes do not pile up. Buffs multiply each other: two of
  // power 100 make 4, not 3.
  offlineEarningMultiplier = 1;
  for (const Buff& buff : game->buffManager->GetPermanentBuffList(Buff::Target::All))
    if (buff.effect == Buff::Effect::IncreaseOfflineEarningMultiplier) offlineEarningMultiplier *= 1 + buff.power / 100;
}

int64_t EarningManager::Capped(int64_t elapsed) const {
  const int own = game->userData->gameplayData->offlineEarningDurationCap;
  // The player's own cap, if there is one, replaces the configured one; both are in seconds, the
  // result in ms. The lower bound turns a stamp ahead of the clock into 0.
  return std::clamp<int64_t>(elapsed, 0, (own > 0 ? own : Config().durationCap) * secondMS);
}

int64_t EarningManager::AwaySince(int64_t last) const { return Capped(game->timeManager->now - last); }

// For offlineTime, of which the first part was multiplied.
double EarningManager::Earned(double perSecond, int64_t multiplied, float multiplier) const {
  // Coffee that would outlast the absence counts only as long as the absence. Away for 3600 s with
  // 1200 s of coffee at 2 and 10 per second: 10 * (2400 + 2400) = 48000, before the permanent
  // multiplier.
  multiplied = std::clamp<int64_t>(multiplied, 0, offlineTime);
  const double plain = Seconds(offlineTime - multiplied);
  return perSecond * (Seconds(multiplied) * multiplier + plain) * offlineEarningMultiplier;
}

double EarningManager::OfCurrentWorld() const {
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  // What remains on the timer is taken as what was left when the absence began.
  const int64_t multiplied = coffee.IsMultiplierActive() ? coffee.multiplierTimer->remaining : 0;
  return Earned(game->userData->gameplayData->currentWorldData->moneyPerSec, multiplied, coffee.currentMultiplier);
}

double EarningManager::CalculateOfflineEarning() {
  offlineTime = AwaySince(game->userData->gameplayData->lastPlayedTime);
  return offlineTime < Config().trigger * secondMS ? 0 : OfCurrentWorld();
}

double EarningManager::CalculateOfflineEarningIf(const PlayerWorldData& worldData, int64_t elapsedTime) {
  // Too short an absence returns before offlineTime is set, so that keeps its old value; Pay drops
  // the zero amount and never shows it.
  if (elapsedTime < Config().trigger * secondMS) return 0;
  offlineTime = Capped(elapsedTime);
  const EarningMultiplierProgress& coffee = *worldData.earningMultiplierProgress;
  return Earned(worldData.moneyPerSec, coffee.multiplierTimer->remaining,
                game->earningMultiplierManager->GetMultiplierForWorld(worldData.id, coffee.useGems));
}

double EarningManager::CalculateOfflineEarningIf(int durationCap, int64_t elapsedTime) {
  // Both arguments are in seconds here, and neither the trigger nor Capped applies.
  offlineTime = std::min<int64_t>(durationCap, elapsedTime) * secondMS;
  return OfCurrentWorld();
}

static constexpr const char* kWelcome = "Offline Earning Popup";

bool EarningManager::IsWelcomeWaiting() const { return game->triggerQueue->IsOnQueue(kWelcome); }

// Several absences add up until the player has answered the welcome, and its video doubles them all.
void EarningManager::Pay(const Absences& earned) {
  if (!(earned.amount > 0)) return;
  const bool isShown = game->uiManager->IsPopupOfflineEarningShown();
  // With no welcome open or queued the last one is over, and the sum starts anew. Before that, 500
  // and then 300 make 800.
  if (!isShown && !IsWelcomeWaiting()) unanswered = {};
  unanswered.amount += earned.amount;
  unanswered.time += earned.time;
  if (earned.passengers) unanswered.passengers = unanswered.passengers.value_or(0) + *earned.passengers;
  if (earned.hasNewVault) unanswered.hasNewVault = true;
  game->activityManager->AddMoney(earned.amount, false);
  // An open popup is updated in place. A queued Welcome reads the sum when it runs, so it includes
  // what was added meanwhile.
  if (isShown)
    Welcome(true);
  else
    game->triggerQueue->AddUnique({kWelcome, {this, &EarningManager::Welcome, false}, TriggerPriority::High});
}

void EarningManager::Welcome(bool updateValueOnly) {
  const auto& [amount, time, passengers, hasNewVault] = unanswered;
  game->uiManager->ShowOfflineEarningPopup(amount, time, updateValueOnly);
  if (passengers) game->uiManager->ShowEventOfflinePassengerPopup(*passengers);
  if (hasNewVault) game->uiManager->popupOfflineEarning->ShowNewVault(time);
}

// The time away is stamped as paid: without a pause before the next return it would be paid again.
void EarningManager::GetOfflineEarning() {
  PlayerData& player = *game->userData->gameplayData;
  const double amount = CalculateOfflineEarning();
  const int64_t away = offlineTime;
  // Stamped even when nothing is paid, so absences below the trigger do not add up.
  player.lastPlayedTime = game->timeManager->now;
  if (!(amount > 0) || !game->IS_IN_EVENT_WORLD) return Pay({amount, away});
  // Without this stamp GetOfflineEventWorldEarning would count the same absence again.
  player.currentWorldData->lastClaimedTime = game->timeManager->now;
  Pay({amount, away, game->eventWorldManager->GetOfflineTransportedPassenger(away)});
}

void EarningManager::GetOfflinePlanetEarning() {
  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  const double amount = CalculateOfflineEarningIf(world, AwaySince(world.lastClaimedTime));
  world.lastClaimedTime = game->timeManager->now;
  Pay({amount, offlineTime});
}

void EarningManager::GetOfflineEventWorldEarning() {
  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  // Without a first claim there is no absence; counting from 0 would pay a full cap.
  const int64_t away = world.lastClaimedTime > 0 ? AwaySince(world.lastClaimedTime) : 0;
  const double amount = CalculateOfflineEarningIf(world, away);
  world.lastClaimedTime = game->timeManager->now;
  Pay({amount, offlineTime, game->eventWorldManager->GetOfflineTransportedPassenger(away)});
}

void EarningManager::GetUpgradedOfflineEarning() {
  const int cap = game->userData->gameplayData->offlineEarningDurationCap;
  // The cap also serves as the elapsed time, so one whole period is paid. The longer cap has to be
  // stored before this call.
  Pay({.amount = CalculateOfflineEarningIf(cap, cap), .time = cap * secondMS, .hasNewVault = true});
}

// The slowest of gates, train and rockets sets the pace. What waits for a finger brings nothing by itself.
double EarningManager::GetEarningPerSecond() const {
  const CounterManager& hall = *game->counterManager;
  const TransportStationManager& train = *game->transportStationManager;
  if (!train.IsAutoEnabled()) return 0;
  double launched = 0;  // passengers per second
  for (auto& rocket : game->rocketStationManager->rocketStation->rocketItems)
    if (rocket->isActive && rocket->isAuto) launched += rocket->GetPassengerPerSec(true);
  // With 12 checked in, 9 carried and 10 launched per second at an average ticket of 5 the result
  // is 45. Without an automatic rocket launched stays 0, and so does the result.
  const double checkedIn = hall.GetTotalPassengerPerSec(true, true),
               carried = train.GetPassengerTransportedPerSec(true);
  return hall.GetCounterAverageTicket() * std::min({checkedIn, carried, launched});
}
