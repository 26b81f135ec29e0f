/*
 * Runs the coffee boost, which multiplies a world's income for a limited time and is extended by
 * videos or filled up for gems. Timer and gem flag belong to the world's progress;
 * currentMultiplier is derived from them. Reset binds the current world's timer,
 * ResumeMultiplierTimer then continues or ends it, and both ways of adding time go through Run.
 * The scheduler calls FinishMultiplier at the end.
 */
#include "core/economy/EarningMultiplierManager.h"

#include <cmath>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/missions/MissionManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"

const EarningMultiplierConfig& EarningMultiplierManager::Config() const {
  return ForWorld(game->main->gameConfig->earningMultiplierConfigs, game->userData->gameplayData->currentWorld);
}

EarningMultiplierProgress& EarningMultiplierManager::Progress() const {
  return *game->userData->gameplayData->currentWorldData->earningMultiplierProgress;
}

float EarningMultiplierManager::GetMultiplierForWorld(int worldId, bool useGems) const {
  const EarningMultiplierConfig& config = ForWorld(game->main->gameConfig->earningMultiplierConfigs, worldId);
  return useGems ? config.gemsMultiplierValue : config.adsMultiplierValue;
}

void EarningMultiplierManager::Reset() {
  // The old timer has to be unregistered before the pointer moves to another world's. The new one
  // is read as it was saved, without a refresh.
  if (multiplierTimer) StopMultiplierTime();
  multiplierTimer = Progress().multiplierTimer;
  currentMultiplier = multiplierTimer->remaining > 0 ? Value() : 1;
}

float EarningMultiplierManager::Value() const {
  return GetMultiplierForWorld(game->userData->gameplayData->currentWorld, Progress().useGems);
}

void EarningMultiplierManager::StopMultiplierTime() { game->scheduleManager->UnregisterTimer(multiplierTimer); }

void EarningMultiplierManager::ResumeMultiplierTimer() {
  // A timer that has run out in the meantime ends the boost instead of being registered.
  if (multiplierTimer->Refresh(*game->timeManager)) return FinishMultiplier();
  Run();
}

void EarningMultiplierManager::Run() {
  currentMultiplier = Value();
  game->scheduleManager->RegisterTimer(multiplierTimer, {this, &EarningMultiplierManager::FinishMultiplier});
  Show();
}

void EarningMultiplierManager::FinishMultiplier() {
  currentMultiplier = 1;
  // Cleared so that the next video gets the video multiplier. Flag and timer are both settled
  // before Show tells the others.
  Progress().useGems = false;
  multiplierTimer->ReduceDuration(multiplierTimer->remaining, *game->timeManager);
  StopMultiplierTime();
  Show();
}

void EarningMultiplierManager::Show() {
  // Until the game is ready neither the coffee shop nor the listeners are told.
  if (!game->IS_GAME_READY) return;
  game->airportStation->ActivateCoffeeShop(IsMultiplierActive());
  onMultiplierChange();
}

bool EarningMultiplierManager::IsGemsMultiplierActive() const { return IsMultiplierActive() && Progress().useGems; }

bool EarningMultiplierManager::HasRoom() const {
  // A whole video has to fit: with a maximum of 240 and 60 per video, 180 left has room and 181
  // has not.
  return Config().maxDuration - multiplierTimer->remaining >= Config().durationPerVideo;
}

bool EarningMultiplierManager::IsMultiplierAvailable() const { return HasRoom() && !IsGemsMultiplierActive(); }

int EarningMultiplierManager::GetMaxStack() const {
  const int64_t video = Config().durationPerVideo;
  return video > 0 ? int(Config().maxDuration / video) : 0;
}

int EarningMultiplierManager::GetCurrentStack() const {
  const int64_t video = Config().durationPerVideo;
  // A video that is partly used counts whole: 61 left at 60 per video gives 2. GetMaxStack rounds
  // down instead.
  return video > 0 ? int(std::ceil(float(multiplierTimer->remaining) / float(video))) : 0;
}

float EarningMultiplierManager::GetRemainingShare() const {
  const int64_t longest = Config().maxDuration;
  return longest > 0 ? float(multiplierTimer->remaining) / float(longest) : 0;
}

void EarningMultiplierManager::AddDurationWithAds() {
  if (!IsMultiplierAvailable()) return;
  game->main->gameSupport->adsHandler->ShowVideoForReward(
      multiplierTimer->remaining > 0 ? "Multiplier Extend" : "Multiplier Non Extend",
      {this, &EarningMultiplierManager::AddMultiplierDuration});
}

void EarningMultiplierManager::AddMultiplierDuration() {
  // Asked again, since the timer may have changed while the video was shown.
  if (!HasRoom()) return;
  const TimeManager& clock = *game->timeManager;
  // Time that is left gets extended; a spent timer starts afresh from the current clock.
  if (multiplierTimer->remaining > 0)
    multiplierTimer->AddDuration(Config().durationPerVideo, clock, false);
  else
    multiplierTimer->Set(Config().durationPerVideo, clock.now, clock);
  Run();
  game->soundManager->playSFX(SoundManager::SFX::CoffeeTime);
  ReportCoffeeTime();
}

void EarningMultiplierManager::AddDurationWithGems() {
  if (IsGemsMultiplierActive()) return;
  const TimeManager& clock = *game->timeManager;
  // Has to be set before Run, which picks the multiplier by it. The full duration replaces any
  // video time left instead of adding to it. The gems are not taken here.
  Progress().useGems = true;
  multiplierTimer->Set(Config().maxDuration, clock.now, clock);
  Run();
  game->cloudSave->AutoSaveCloud();
  game->soundManager->playSFX(SoundManager::SFX::CoffeeGem);
  ReportCoffeeTime();
}

void EarningMultiplierManager::ReportCoffeeTime() {
  game->missionManager->OnActivateCoffeeTime();
  game->main->gameSupport->trackingHandler->TrackMultiplierVideo(multiplierTimer->remaining);
}
