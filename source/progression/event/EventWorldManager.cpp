/*
 * Takes the limited-time event from its countdown to its end. ChooseEvent settles which event this
 * session is about, Init derives the state from the configured dates, and timers then lead to
 * StartEvent and FinishEvent. The joined and finished lists in the save decide whether the player
 * still has prizes to win, and hasJoinedEvent and hasFinishedEvent mirror them for eventID. Work
 * that needs a ready game is only flagged, and DoUpdate picks it up. BeginNext swaps in a new
 * event once the last one is settled, by going through ChooseEvent, Init and Reset again.
 */
#include "progression/event/EventWorldManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/download/LoadingPanel.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/TriggerQueue.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "popups/missions/PopupEventMilestone.h"
#include "popups/missions/PopupMissionEvent.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventRewardData.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionDBData.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

static bool Holds(const std::vector<std::string>& list, const std::string& id) {
  return std::ranges::count(list, id) > 0;
}

// Null if the save holds no event port or no event data in it. GetTotalTransportedPassenger allows
// for that; the other callers use the result unchecked and need the port to be there.
EventWorldData* EventWorldManager::Event() const {
  const PlayerWorldData* world = game->userData->gameplayData->GetWorldData(int(World::Event));
  return world ? world->eventData.get() : nullptr;
}

// ---- which event

// One that the player has joined comes to its end before the next begins, and that one begins with an empty port.
void EventWorldManager::ChooseEvent() {
  const EventWorldConfig& config = game->main->gameConfig->eventWorldConfig;
  PlayerData& player = *game->userData->gameplayData;
  const auto& [joined, finished, capacity, speed] = *player.eventWorldProgress;
  const auto slot = std::ranges::find_if(player.worldData, [](auto& world) { return world->IsEventWorld(); });
  // The configured event is the default; the steps below may go back to one that the save has not
  // finished.
  eventID = config.eventID;
  if (slot == player.worldData.end() || joined.empty()) return;

  // Read before the slot may be replaced below, because the fresh port would no longer know where
  // the player came from.
  const World home = (*slot)->eventData->lastWorld;
  // With A and B joined and only A finished, this points to B.
  const auto left = std::ranges::find_if(joined, [&](auto& id) { return !Holds(finished, id); });
  const bool isLater = Util::ToTimeStamp(config.endDate) > (*slot)->lastClaimedTime;  // else it is out of date
  if (!Holds(joined, eventID)) {
    if (left != joined.end() && isLater) {
      // Keeping the old event makes its ID differ from the configured one, which Init takes as
      // over. So the player can still collect its prizes before the new event begins.
      eventID = *left;
    } else if (left == joined.end() && (*slot)->unlocked) {
      *slot = std::make_shared<PlayerWorldData>();
      // This value belongs to the player and not to the port, so replacing the port does not clear
      // it.
      player.eventMilestoneProgressValue = 0;
    }
  }
  const bool isInside = player.currentWorld == int(World::Event);
  // A saved place inside the event holds only while eventID is joined and unfinished. Otherwise
  // the player wakes up in the world they came from, and whatever is not Mars becomes Earth.
  if (isInside && (!Holds(joined, eventID) || Holds(finished, eventID)))
    player.currentWorld = int(home == World::Mars ? World::Mars : World::Earth);
}

// The flags are copies, so this has to run again whenever eventID or the save changes.
void EventWorldManager::RefreshJoined() {
  const EventWorldProgress& saved = *game->userData->gameplayData->eventWorldProgress;
  hasJoinedEvent = Holds(saved.joinedEvent, eventID);
  hasFinishedEvent = Holds(saved.finishedEvent, eventID);
}

// ---- its time

void EventWorldManager::Init() {
  const EventWorldConfig& config = game->main->gameConfig->eventWorldConfig;
  const TimeManager& clock = *game->timeManager;
  const int64_t toStart = Util::ToTimeStamp(config.startDate) - clock.now;
  const int64_t toEnd = Util::ToTimeStamp(config.endDate) - clock.now;
  // The dates belong to the configured event. An older one that the player still has open counts
  // as over, whatever they say.
  const bool isOver = toEnd <= 0 || eventID != config.eventID;
  // A start 1000 ms ago and an end in 5000 ms give Active; a start in 2000 ms gives Countdown.
  state = isOver ? EventWorldState::Finish : toStart <= 0 ? EventWorldState::Active : EventWorldState::Countdown;
  eventTimer = std::make_shared<Timer>(isOver ? 0 : toEnd, clock);
  countDownTimer = std::make_shared<Timer>(std::max<int64_t>(toStart, 0), clock);
  // Comes before the branches below, since FinishEvent asks IsSettled, which reads these flags.
  RefreshJoined();

  if (state == EventWorldState::Active) {
    StartEvent();
    const EventWorldProgress& saved = *game->userData->gameplayData->eventWorldProgress;
    // The copies of the boosters get no callback, as nothing has to happen when they run out.
    // Those that have already run out are not registered.
    for (auto& timer : {saved.boosterGeneratorCapacityTimer, saved.boosterGeneratorSpeedTimer})
      if (!timer->Refresh(clock)) game->scheduleManager->RegisterTimer(timer, {});
  } else if (state == EventWorldState::Countdown) {
    game->scheduleManager->RegisterTimer(countDownTimer, {this, &EventWorldManager::StartEvent});
    game->uiManager->ShowHUDEvent(state);
  } else {
    FinishEvent();
  }
  if (game->IS_IN_EVENT_WORLD) {
    LoadEventWorldData(false);
    InitManager();
    // Does something only if the port is still locked, as with a save that knows the event but not
    // its port. With an unlocked port it returns without a change.
    if (hasJoinedEvent) ShowIntro();
  }
  isInit = true;
}

// Called by Init, or by countDownTimer when it runs out, so it sets the state itself.
void EventWorldManager::StartEvent() {
  state = EventWorldState::Active;
  game->scheduleManager->RegisterTimer(eventTimer, {this, &EventWorldManager::FinishEvent});
  game->uiManager->ShowHUDEvent(state);
  game->airportStation->RefreshFeature();
}

void EventWorldManager::Reset() {
  StopIntro();
  RefreshJoined();
  // Before InitManager has run, the managers hold nothing of the old save, and the first way in
  // will set them up.
  if (!hasInitManager) return;
  game->eventMilestoneManager->Init();
  game->eventDailyMissionManager->Init();
  // The loaded save may have prizes open that the former one did not, so the end is gone through
  // again. FinishEvent itself stops early if there are none.
  if (state == EventWorldState::Finish) FinishEvent();
}

void EventWorldManager::DoUpdate() {
  // The flags stay raised while this returns early, so a request made during a change of worlds is
  // only delayed.
  if (!game->IS_GAME_READY || game->isChangingWorld) return;
  // Reading and lowering the flag in one step makes each request act once.
  if (std::exchange(isWaitToStartFirstEventTutorial, false)) {
    game->tutorialManager->running = true;
    intro = game->StartRoutine(RunIntro());
  }
  if (std::exchange(isWaitToShowEnd, false))
    game->triggerQueue->AddUnique({"Event End", {this, &EventWorldManager::ShowEnd}, TriggerPriority::VeryHigh});
  if (std::exchange(isWaitToLookForNext, false)) KVX.Firebase->FetchOnlineConfig();
}

// ---- the way in

void EventWorldManager::LoadEventWorldData(bool loadEventRewardDB) {
  if (loadEventRewardDB) game->dbManager->LoadDBEvent();
  // The list is rebuilt from the table, so calling this again leaves no duplicates.
  milestoneRewardList.clear();
  for (const EventRewardData& row : game->dbManager->GetEventWorldRewardDB())
    milestoneRewardList.push_back({.id = row.id,
                                   .rewardType = Util::ToEnum<EventRewardType>(row.rewardType),
                                   .isCurrency = row.type == "Currency",
                                   .value = row.value,
                                   .requirement = row.requirement});
}

void EventWorldManager::InitManager() {
  // The managers are set up once in a session. For another save or another event, Reset and Begin
  // renew them instead.
  if (std::exchange(hasInitManager, true)) return;
  game->candyGeneratorManager->Init();
  game->eventMilestoneManager->Init();
  game->eventDailyMissionManager->Init();
  game->uiManager->popupEventMilestone->LateInit();
  game->uiManager->popupMissionEvent->Reset();
}

void EventWorldManager::ShowIntro() {
  EventWorldData& event = *Event();
  // Kept in a local, because unlocked is set just below while the gift further down still needs
  // the old answer.
  const bool isFirstVisit = !event.owner->unlocked;
  if (isFirstVisit && !event.hasShownIntro) {
    event.owner->unlocked = true;
    event.owner->firstTimeOpen = false;
    // Only a request: DoUpdate starts the introduction when the game is ready and the change of
    // worlds is over.
    isWaitToStartFirstEventTutorial = true;
  }
  // A copy from the cloud may know of the event without its port, or have forgotten it.
  if (!hasJoinedEvent || isFirstVisit) {
    const double gift = game->main->gameConfig->eventWorldConfig.initialMoney;
    // Raises the balance to the gift but does not add to it: with a gift of 100, 40 becomes 100
    // and 500 stays 500.
    event.currentMoney = std::max(event.currentMoney, gift);
    game->uiManager->hud->UpdateMoney(event.currentMoney);
  }
  if (hasJoinedEvent) return;
  game->userData->gameplayData->eventWorldProgress->joinedEvent.push_back(eventID);
  hasJoinedEvent = true;
  game->uiManager->hud->ShowIAPPackNotification(true);
  game->airportStation->RefreshFeature();
  // FinishEvent has run before, but stopped at IsSettled because the player had not joined. Now it
  // goes on to the prizes.
  if (state == EventWorldState::Finish) FinishEvent();  // it ended while the player was on the way
}

Routine EventWorldManager::RunIntro() {
  // The introduction and the routines are locals of this coroutine, so they live on while it is
  // suspended.
  TUT_IntroEvent introduction;
  Routine run = introduction.Run(*game);
  co_await run;
  Routine finish = FinishIntro();
  co_await finish;
}

Routine EventWorldManager::FinishIntro() {
  constexpr float kLeave = 0.3f;  // s
  constexpr int kOrder = 9999;    // among the steps that analytics knows
  game->uiManager->tutorialUI->Hide();
  game->tutorialManager->running = false;
  // Set before the wait, so that StopIntro leaves the last moments alone and the step is still
  // tracked.
  Event()->hasShownIntro = true;
  co_await Wait{kLeave};
  game->main->gameSupport->trackingHandler->TrackTutorial(kOrder, eventID);
}

void EventWorldManager::StopIntro() {
  // Lowered first, so that an introduction that is requested but not yet running does not start
  // later.
  isWaitToStartFirstEventTutorial = false;
  if (!intro.IsRunning() || Event()->hasShownIntro) return;
  intro.Stop();
  // A stopped routine does not reach FinishIntro, so its cleaning up is repeated here.
  game->uiManager->tutorialUI->Hide();
  game->tutorialManager->running = false;
}

// ---- the end

void EventWorldManager::FinishEvent() {
  state = EventWorldState::Finish;
  StopGuide();
  game->uiManager->ShowHUDEvent(state);
  game->airportStation->RefreshFeature();
  // Stands before the check below, so that players without a stake in this event also get to hear
  // of the next one.
  LookForNextTomorrow();
  // All that follows serves a player who has joined and may still have prizes to collect.
  if (IsSettled()) return;
  game->uiManager->hud->ShowIAPPackNotification(true);  // others than the event's
  LoadEventWorldData(true);
  InitManager();
  game->eventMilestoneManager->CheckMilestone();
  // DoUpdate queues the popup, since this can run from Init before the game is ready.
  isWaitToShowEnd = true;
  CloseWindows();
  FreeManagers();
  EndBoosters();
}

// Those in its port would go on selling what is of no use any more. Whoever has just come back is still welcomed.
void EventWorldManager::CloseWindows() {
  if (game->IS_IN_EVENT_WORLD && !game->IS_ON_TUTORIAL() && !game->uiManager->IsPopupOfflineEarningShown())
    game->CloseWindows();
}

// Passengers carried during the time away count towards the prizes, too.
void EventWorldManager::ShowEnd() {
  // Asked again, because the player may have left for good, or another save may have been loaded,
  // while this waited in the queue.
  if (IsSettled()) return;
  game->eventMilestoneManager->CheckMilestone();
  game->uiManager->popupEventMilestone->ShowPopup();
}

// Also those whom a copy from the cloud has placed there: this device's port does not know of them.
void EventWorldManager::FreeManagers() {
  for (auto& manager : game->staffManager->staffData)
    if (manager->SaveData->assignWorldId == int(World::Event))
      game->staffManager->AssignManager(manager.get(), nullptr, 0);
}

// The schedule notices at its next pass, and calls back.
void EventWorldManager::EndBoosters() {
  const CandyGeneratorData& generator = *Event()->candyGeneratorData;
  const EventWorldProgress& saved = *game->userData->gameplayData->eventWorldProgress;
  // Both the generator's own timers and their copies for the other worlds are ended, or the
  // displays there would go on counting. One with 90000 ms left is moved by -90000 ms, to zero.
  for (auto& timer : {generator.generatorSpeedBoosterTimer, generator.generatorCapacityBoosterTimer,
                      saved.boosterGeneratorSpeedTimer, saved.boosterGeneratorCapacityTimer})
    if (timer->remaining > 0) timer->CalibrateTime(-timer->remaining, *game->timeManager);
}

void EventWorldManager::StopGuide() {
  StopIntro();
  TutorialManager& guide = *game->tutorialManager;
  // Only the two tutorials about the event are broken off; another one that is running goes on.
  if (!guide.IsRunning(TutorialEvent::IntroHUDEvent) && !guide.IsRunning(TutorialEvent::EventResearch)) return;
  guide.StopCoroutine();
  guide.Reset();
}

void EventWorldManager::ExitFromEvent() {
  // Has to come first: once hasFinishedEvent is set, GetMissionGems returns 0.
  const int gems = GetMissionGems();
  auto& [joined, finished, capacity, speed] = *game->userData->gameplayData->eventWorldProgress;
  // Closes each joined event, not just the current one, so that ChooseEvent finds none left over.
  // Those already closed are not entered twice.
  for (const std::string& id : joined)
    if (!Holds(finished, id)) finished.push_back(id);
  hasFinishedEvent = true;
  if (gems > 0) game->activityManager->AddGems(gems, "Event Mission");
  FreeManagers();
  game->uiManager->ShowHUDEvent(state);
  // The first flag holds back an event that is only announced; the second makes the next DoUpdate
  // fetch the configuration.
  hasJustLeft = isWaitToLookForNext = true;
}

void EventWorldManager::LookForNextTomorrow() {
  game->scheduleManager->AwaitMidnight(midnight, [this] {
    // Once another event has begun, the nightly search ends here without being set up again.
    if (state != EventWorldState::Finish) return;
    hasJustLeft = false;
    KVX.Firebase->FetchOnlineConfig();
    LookForNextTomorrow();
  });
}

// One that is only announced waits until tomorrow: so long the boosters of the last one can be changed into gems.
bool EventWorldManager::HasRoomFor(const EventWorldConfig& next) const {
  // If the player left today, an event that starts in two days has to wait, while one that is
  // already running may begin at once.
  const bool isAnnounced = Util::ToTimeStamp(next.startDate) > game->timeManager->now;
  return state == EventWorldState::Finish && IsSettled() && !game->IS_IN_EVENT_WORLD && next.eventID != eventID &&
         !(isAnnounced && hasJustLeft);
}

// Its tables may be newer than this start of the game.
void EventWorldManager::BeginNext(const EventWorldConfig& config) {
  if (!HasRoomFor(config)) return;
  game->uiManager->loadingPanel->FetchEvent([this, config] {
    // Asked a second time, because the player may have moved on while the tables were fetched. The
    // configuration is captured as a copy, so it outlives the caller's.
    if (HasRoomFor(config) && game->dbManager->RenewDBEvent()) Begin(config);
  });
}

void EventWorldManager::Begin(const EventWorldConfig& config) {
  game->main->gameConfig->eventWorldConfig = config;
  // Has to happen before ChooseEvent, after which Event() may lead to a fresh port with other
  // timers.
  game->scheduleManager->UnregisterTimer(Event()->candyGeneratorData->upgradeTimer);  // its port goes
  ChooseEvent();
  game->worldManager->UpdateWorldDataWithNewWorld();
  LoadEventWorldData(false);
  // Reset renews the milestones and the missions but not the candy generator. If the managers were
  // not set up yet, InitManager will do it.
  if (hasInitManager) game->candyGeneratorManager->Init();
  Init();
  // Follows Init, because it reads the state that Init has just worked out.
  Reset();
}

// ---- passengers

void EventWorldManager::AddTransportedPassenger(int count) {
  int& all = Event()->totalTransportedPassenger;
  // Added up as double, since the sum could exceed an int before Truncate brings it back into
  // range.
  all = Util::Truncate<int>(double(all) + count);
  game->eventMilestoneManager->CheckMilestone();
  game->eventMilestoneManager->UpdateMilestoneProgress();
}

// A port that still needs taps carries nobody while the player is away.
void EventWorldManager::UpdatePassengerPerSec() {
  const TransportStationItem& train = *game->transportStationManager->transportStation;
  const RocketItem& rocket = game->rocketStationManager->GetRocket(0);
  const int64_t trip = game->counterManager->GetAllCounterItem().at(0)->processTime + train.GetTotalTime(false) +
                       rocket.GetTotalTime(false);
  // The smaller vehicle limits a trip. With room for 40 and 30, and 20000 ms for counter, train
  // and rocket together, 30 / 20 gives 1.5 passengers per second.
  const int carried = std::min(train.transportCapacity, rocket.GetTransportCapacity(false));
  Event()->passengerPerSec = IsSystemComplete() && trip > 0 ? float(carried) / (float(trip) / 1000) : 0;
}

int EventWorldManager::GetOfflineTransportedPassenger(int64_t elapsed) {
  // More than a query: it moves the time of the last claim to now.
  Event()->lastClaimPassengerTime = game->timeManager->now;
  return game->eventMilestoneManager->CalculateOfflineTransportedPassenger(elapsed);
}

// Elsewhere the train and the rockets are those of another port.
float EventWorldManager::GetPassengerPerSec() const {
  if (!game->IS_IN_EVENT_WORLD) return Event()->passengerPerSec;
  // Passengers need both legs, so the slower one counts: 12 and 9 per second give 9.
  return std::min(game->transportStationManager->GetPassengerPerSec(),
                  game->rocketStationManager->GetTotalPassengerPerSec());
}

int EventWorldManager::GetTotalTransportedPassenger() const {
  const EventWorldData* event = Event();
  return event ? event->totalTransportedPassenger : 0;
}

int EventWorldManager::GetTargetTransportedPassenger() const {
  return game->eventMilestoneManager->GetTargetTransportedPassenger();
}

float EventWorldManager::GetMilestoneProgress() const {
  const int target = GetTargetTransportedPassenger();
  // Not capped: 150 passengers for a target of 100 give 1.5. Without a target it is 0 instead of a
  // division by zero.
  return target > 0 ? float(GetTotalTransportedPassenger()) / float(target) : 0;
}

bool EventWorldManager::IsMilestoneMaxed() const {
  return hasInitManager && GetTotalTransportedPassenger() >= GetTargetTransportedPassenger();
}

float EventWorldManager::GetVisualMilestoneProgress() const {
  return IsMilestoneMaxed() ? 1 : game->userData->gameplayData->eventMilestoneProgressValue;
}

bool EventWorldManager::IsEventCleared() const {
  // Without an active milestone all are won, but that says something only after InitManager has
  // set up the milestones.
  return hasInitManager && !game->eventMilestoneManager->GetCurrentActiveMilestone();
}

// ---- answers

// The event is announced once the first port runs by itself. Inside, the way back always stays open.
bool EventWorldManager::IsShowEventHUD() const {
  if (game->IS_IN_EVENT_WORLD) return true;
  if (!game->main->gameConfig->eventWorldConfig.showHUD) return false;
  if (state != EventWorldState::Countdown && state != EventWorldState::Active) return false;
  // Only Earth has to run by itself first; from other worlds the event is shown at once.
  return !game->IsIn(World::Earth) || game->IsSystemComplete();
}

bool EventWorldManager::IsOpen() const {
  // The HUD is also shown during the countdown, so the state is checked separately. Inside the
  // event the feature's lock no longer matters.
  return state == EventWorldState::Active && IsShowEventHUD() &&
         (game->IS_IN_EVENT_WORLD || game->featureManager->IsFeatureUnlocked(Feature::EventWorld));
}

bool EventWorldManager::IsSystemComplete() const { return game->IS_IN_EVENT_WORLD && game->IsSystemComplete(); }

int EventWorldManager::GetMissionGems() const {
  // The gems are paid once, in ExitFromEvent; afterwards the event is settled and this gives 0.
  if (IsSettled()) return 0;
  int gems = game->eventDailyMissionManager->GetUnclaimedGems();
  for (const MissionDBData& row : game->dbManager->GetEventMissionDB())
    for (auto& mission : Event()->missionProgress->missionSaveData)
      if (mission->id == row.id && mission->requirementReached && !mission->claimed) gems += row.rewardCrystalValue;
  return gems;
}

int EventWorldManager::GetDays() const {
  const EventWorldConfig& config = game->main->gameConfig->eventWorldConfig;
  // Whole days only: three and a half days count as 3.
  return int((Util::ToTimeStamp(config.endDate) - Util::ToTimeStamp(config.startDate)) / TimeUtil::dayMS);
}
