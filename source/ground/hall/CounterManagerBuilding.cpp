// What the player buys and builds in the hall.
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/FullAutomation.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/worlds/World.h"
#include "framework/copy/Say.h"
#include "framework/platform/NativeWrapper.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "progression/MilestoneManager.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/missions/MissionManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using SFX = SoundManager::SFX;
using Station = UpgradeTimerStation;

// Compared with the count after the new gate has joined the active list, so the fourth gate itself
// can bring up the question.
static constexpr int kAskForRatingAt = 4;  // built gates

static TrackingHandler& Tracking(GameManager& game) { return *game.main->gameSupport->trackingHandler; }

// Takes no payment and leaves the gate inactive. The timer's callback gets the id and looks the
// gate up again when the time is over. Ids start at 0, while tracking counts gates from 1 and
// wants seconds instead of ms.
void CounterManager::StartBuildCounter(CounterItem& counter) {
  counter.buildState = BuildState::Building;
  game->scheduleManager->StartTimer(counter.buildTimer, counter.buildTime,
                                    {this, &CounterManager::OnCounterBuildFinished, counter.id});
  game->soundManager->playSFX(SFX::StartBuildCounterOrRocket);
  Tracking(*game).TrackStartTimer(Station::Gate, UpgradeTimerPosition::Unlock, counter.id + 1, 0,
                                  counter.buildTime / TimeUtil::secondMS);
}

void CounterManager::TrackBuilt(const CounterItem& counter, int64_t secondsLeft) const {
  Tracking(*game).TrackFinishTimer(Station::Gate, UpgradeTimerPosition::Unlock, counter.id + 1, 0,
                                   counter.buildTime / TimeUtil::secondMS, secondsLeft);
}

// The way out of Building when the player waits: the gate is only marked as ready, and becomes
// active once UpgradeCounter is called for it. Skipping goes straight to Deliver instead.
void CounterManager::OnCounterBuildFinished(int id) {
  CounterItem& counter = GetCounterItem(id);
  TrackBuilt(counter, 0);
  SetbuildingReady(counter);
}

void CounterManager::SetbuildingReady(CounterItem& counter) {
  counter.buildState = BuildState::WaitingActivation;
  game->uiManager->popupUpgradeCounterNew->RefreshAll();
  game->soundManager->playSFX(SFX::FinishUpgradeTrainOrRocket);
}

// Ids start at 0, so this is the second gate, and on Earth only.
bool CounterManager::IsFreeToSkip(const CounterItem& counter) const {
  return counter.id == 1 && game->IsIn(World::Earth);
}

// Does nothing for a gate that is active or not under construction, so a repeated call after
// delivery can't raise its level by accident.
void CounterManager::SkipWaitingConstruction(CounterItem& counter, Callback<> onSuccess) {
  if (counter.isActive || counter.buildState != BuildState::Building) return;
  // Brings the timer up to the present before the seconds left are read from it.
  counter.buildTimer->Refresh(*game->timeManager);
  const int secondsLeft = GemSkip::GetSecondsLeft(*counter.buildTimer);
  // Holds the id and the seconds by value, because it may run later, when the player has answered
  // the question about gems. What is tracked is therefore the time left when the skip was asked
  // for.
  const auto finish = [this, id = counter.id, secondsLeft] {
    TrackBuilt(GetCounterItem(id), secondsLeft);
    Deliver(GetCounterItem(id));
    game->soundManager->playSFX(SFX::GetCrystal);
  };
  // The free skip asks nothing and finishes at once. onSuccess isn't called on this path, so
  // callers can't count on it as a sign of delivery.
  if (IsFreeToSkip(counter)) {
    GemSkip::Finish(*game, counter.buildTimer);
    return finish();
  }
  GemSkip::Ask(*game,
               {.timer = counter.buildTimer,
                .message = [name = TextUtil::ToUpper(counter.name)](
                               const std::string& price) { return Say(CopyEnum::CHECKIN_BUILD_USE_GEMS, price, name); },
                .picture = game->assetManager->GetPlanetIcon(counter.planetID),
                .onPaid =
                    [finish, onSuccess] {
                      // The caller's callback comes before the delivery: while it runs, the gate
                      // is still inactive and in the Building state.
                      onSuccess();
                      finish();
                    }});
}

void CounterManager::StartBuildCounterAutoFinish(CounterItem& counter) { Deliver(counter); }

// Shared by the paid skip, the free skip and the purchase that includes the time. For a gate that
// isn't active yet, UpgradeCounter activates it and calls Save, so the cloud save at the end is
// requested when the player's record already has the gate.
void CounterManager::Deliver(CounterItem& counter) {
  counter.buildState = BuildState::None;
  UpgradeCounter(counter);
  game->uiManager->ShowNewCheckInPopup(counter, {&GetCounterObject(counter.id), &Counter::UnboxCounter});
  game->cloudSave->AutoSaveCloud();
}

// isActive decides what a call means: the first one for a gate opens it, later ones raise its
// level. Both add one to the same usage count. The refreshes come after the change because
// passenger capacity, the rate on display and the missions should reflect the new gate or level.
void CounterManager::UpgradeCounter(CounterItem& counter) {
  counter.isActive ? RaiseLevel(counter) : Activate(counter);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::gateLevelUpgrade, &TrackingDataGamePlay::world2_gateLevelUpgrade,
                    counter.id);
  game->passengerManager->UpdateAirportPassengerCapacity();
  UpdateCounterStationPassengerPerMin();
  Save();
  CheckUpgradableCounter();
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UpgradeStationLevel);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UnlockStation);
}

void CounterManager::RaiseLevel(CounterItem& counter) {
  // Both rows must be read before counter.Upgrade changes the level. They are compared by address,
  // so a reward is given only on the step that enters a new row: with rows at levels 10 and 25,
  // going from 9 to 10 pays, going from 10 to 11 doesn't.
  const CounterMilestone *now = GetCurrentMilestone(counter), *next = counter.GetCurrentMilestone(counter.level + 1);
  if (next && next != now) game->milestoneManager->GiveReward(next->rewardType, next->rewardValue);
  counter.Upgrade();
  GetCounterObject(counter.id).Upgrade();
  if (game->IS_IN_EVENT_WORLD)
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::UpgradeGate, 1);
}

// The order matters: the gate joins the active list before the hall is checked and the gates are
// counted, as both go by the length of that list.
void CounterManager::Activate(CounterItem& counter) {
  game->soundManager->playSFX(SFX::UnlockGate);
  counter.buildState = BuildState::None;
  counter.Buy();
  // The id doubles as the index into listCounters, so both lists share the same item.
  listActiveCounters.push_back(listCounters[counter.id]);
  // One passenger is there from the start, so the gate needn't wait for the first spawn.
  AddPassenger(counter, 1);
  AutoSpawnPassenger(counter);
  // The gate just added may be the one that makes the larger hall available: with the fourth, the
  // count is above 3.
  if (counterStation->isSmall) counterStation->CheckUpgradableState();
  GetCounterObject(counter.id).ActivateCounter();

  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  // Tracked once per world, as the flag is kept in the data of the current world and set right
  // after.
  if (!world.boughtFirstGate) Tracking(*game).TrackGenericEvent(TrackingType::OpenGateCheckIn);
  world.boughtFirstGate = true;
  Tracking(*game).TrackUnlockGate(counter);
  if (!game->IS_IN_EVENT_WORLD && GetActiveCounterCount() >= kAskForRatingAt && !game->userData->rateApp)
    AskForRating();
}

// The flag is set before the dialog opens, so the player is asked once, whatever the answer.
void CounterManager::AskForRating() {
  game->userData->rateApp = true;
  game->uiManager->ShowConfirmDialog(
      {TextConfig::RATEAPP_POPUP, "image_rate", [this] { game->main->gameSupport->nativeWrapper->RateApp(); }});
}

void CounterManager::AssignAutoCollect(CounterItem& counter) {
  counter.BuyAutoCollect();
  GetCounterObject(counter.id).BuyAutoMachine();
  // Set to 1 rather than counted up: a gate either has its automation or not.
  UsageCounts::Of(*game, &TrackingDataGamePlay::gateHasAutoCollect, &TrackingDataGamePlay::world2_gateHasAutoCollect,
                  counter.id) = 1;
  Save();
  game->passengerManager->UpdateAirportPassengerCapacity();
  ShowManagerSilhouette(counter);
  OnStationAutomated(*game);
}

// Four built gates are needed, or none in an event world. CounterStation still makes no offer in
// event worlds.
bool CounterManager::isAbleToExpandStation() const { return GetActiveCounterCount() > 3 || game->IS_IN_EVENT_WORLD; }

std::shared_ptr<Timer> CounterManager::GetExpandCounterStationTimer() const {
  return counterStationProgress->bigStationTimer;
}

// Sets the state and starts the timer, but leaves the display alone; the caller has to call
// CheckUpgradableState afterwards.
void CounterManager::StartExpandCounterStation() {
  counterStationProgress->bigStationBuildState = BuildState::Building;
  game->scheduleManager->StartTimer(counterStationProgress->bigStationTimer, expandBuildDuration,
                                    {this, &CounterManager::SetExpandStationFinished});
  game->soundManager->playSFX(SFX::StartBuildCounterOrRocket);
  Tracking(*game).TrackStartTimer(Station::ExpandLand, UpgradeTimerPosition::Unlock, 0, 0,
                                  expandBuildDuration / TimeUtil::secondMS);
}

void CounterManager::TrackExpanded(int64_t secondsLeft) const {
  Tracking(*game).TrackFinishTimer(Station::ExpandLand, UpgradeTimerPosition::Unlock, 0, 0,
                                   expandBuildDuration / TimeUtil::secondMS, secondsLeft);
}

// The hall stays small for now. CheckUpgradableState shows the box, and the player's tap on it
// leads to ExpandCounterStation.
void CounterManager::SetExpandStationFinished() {
  TrackExpanded(0);
  counterStationProgress->bigStationBuildState = BuildState::WaitingActivation;
  counterStation->CheckUpgradableState();
  game->soundManager->playSFX(SFX::UnlockNewArea);
}

// Unlike a wait that runs out, a paid skip has no box to tap: it expands the hall at once. The
// seconds left are taken when the question is asked, after the refresh, and not when it is
// answered.
void CounterManager::SkipWaitExpandCounterStation() {
  const auto timer = GetExpandCounterStationTimer();
  timer->Refresh(*game->timeManager);
  GemSkip::Ask(*game, {.timer = timer,
                       .message = [](const std::string& price) { return Say(CopyEnum::EXPAND_BUILD_USE_GEMS, price); },
                       .picture = game->uiManager->popupConfirm->expandSprite,
                       .onPaid =
                           [this, secondsLeft = GemSkip::GetSecondsLeft(*timer)] {
                             TrackExpanded(secondsLeft);
                             ExpandCounterStation();
                             game->cloudSave->AutoSaveCloud();
                             game->soundManager->playSFX(SFX::UnlockNewArea);
                           }});
}

// The end of all three ways to the larger hall: a tap on the box, a paid skip and the instant
// purchase. The state is cleared before UpgradeStation, which reads it to decide what to show.
void CounterManager::ExpandCounterStation() {
  counterStationProgress->isBigCounterStation = true;
  counterStationProgress->bigStationBuildState = BuildState::None;
  counterStation->UpgradeStation();
}
