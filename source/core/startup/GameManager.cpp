/*
 * Builds the game's managers, drives them frame by frame and guards saving, pausing and the
 * windows in front of the player. Init makes the managers and asks for the connection; once
 * isAbleToInit is raised, the next DoUpdate initialises them, and the frame work waits for
 * IS_GAME_READY. Leaving and coming back pass through ApplicationPause, which settles the time
 * away after the clock is synced. onUIList and the locks of triggerQueue say whether a window or
 * the guide keeps the player busy, and isChangingWorld holds back saves and payments.
 */
#include "core/startup/GameManager.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TriggerQueue.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/attractions/VendingMachineManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Effect.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/platform/NativeWrapper.h"
#include "ground/camera/CameraController.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "progression/InventoryManager.h"
#include "progression/MilestoneManager.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "progression/offers/GemOfferManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/StarterPackManager.h"
#include "progression/offers/VIPManager.h"
#include "progression/research/ExplorationManager.h"
#include "progression/research/ResearchManager.h"
#include "services/account/PopupNoConnection.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialUI.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/Popup.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

BIND(GameManager, Component, passengerManager, counterManager, transportStationManager, rocketStationManager,
     flyingItemManager, vipManager, waypointsManager, worldManager, airportStation, camController,
     particleConfettiBurst)

GameManager::GameManager() = default;
// Defined here, where the includes make the managers' types complete; a unique_ptr needs that to
// delete what it owns.
GameManager::~GameManager() = default;

void GameManager::Init(Main& owner) {
  main = &owner;
  userData = owner.userData;
  // The type to make is read from the member itself. game is set after construction, so a
  // manager's constructor cannot use it.
  const auto make = [this](auto& manager) {
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    manager->game = this;
  };
  // These are bound as components and not made here; they just need the pointer back to the game.
  for (Manager* manager : std::initializer_list<Manager*>{
           passengerManager, counterManager, transportStationManager, rocketStationManager, flyingItemManager,
           vipManager, waypointsManager, worldManager, airportStation, camController})
    manager->game = this;
  make(dbManager);
  make(assetManager);
  make(timeManager);
  make(scheduleManager);
  make(activityManager);
  make(earningManager);
  make(triggerQueue);
  make(tutorialManager);
  make(soundManager);
  make(cloudSave);
  make(milestoneManager);
  make(buffManager);
  make(boosterManager);
  make(explorationManager);
  make(featureManager);
  make(researchManager);
  make(staffManager);
  make(gachaManager);
  make(inventoryManager);
  make(missionManager);
  make(dailyRewardManager);
  make(candyGeneratorManager);
  make(eventMilestoneManager);
  make(eventWorldManager);
  make(eventDailyMissionManager);
  make(permanentBoosterManager);
  make(packManager);
  make(goldenPassManager);
  make(earningMultiplierManager);
  make(vendingMachineManager);
  make(airportLevelManager);
  make(facilityManager);
  make(gemOfferManager);
  make(worldSwitch);

  camController->Init();
  SetQualitySettings();
  // Comes last, since InitGamePlay may run from here on and needs the managers made above.
  CheckInternetStatus({this, &GameManager::InitGamePlay});
}

// ---- every frame

void GameManager::DoUpdate(float dt) {
  // Clears the flag before the work, so the managers are initialised once for each time it is
  // raised.
  if (std::exchange(isAbleToInit, false)) {
    InitManager();
    main->gameSupport->trackingHandler->TrackSessionStart();
    main->gameSupport->trackingHandler->TrackGameplayReady();
  }
  if (!IS_GAME_READY) return;
  scheduleManager->Update();
  vipManager->DoUpdate();
  eventWorldManager->DoUpdate();
  counterManager->DoUpdate();
  transportStationManager->DoUpdate();
  rocketStationManager->DoUpdate();
  flyingItemManager->DoUpdate();
  uiManager->DoUpdate(dt);
  cloudSave->DoUpdate();
  tutorialManager->DoUpdate(dt);
  if (!main->gameSupport->HasAnyProcess()) goldenPassManager->UpdateUITimer(dt);
}

Routine GameManager::LocalSaving() {
  while (true) {
    // Saves before the wait, so a fresh start of the routine does not leave a whole interval
    // unsaved.
    SaveWhilePlaying();
    co_await Wait{LOCAL_SAVE_INTERVAL};
  }
}

void GameManager::SaveWhilePlaying() {
  // Skips the save during a change of world instead of postponing it; the routine tries again
  // after its interval.
  if (!isChangingWorld) main->Save();
}

void GameManager::StampPlayedTime() {
  if (!IS_GAME_READY || isChangingWorld) return;
  userData->gameplayData->lastPlayedTime = timeManager->now;
  if (IS_IN_EVENT_WORLD) candyGeneratorManager->candyGeneratorData().lastSaveTime = timeManager->now;
}

void GameManager::StartAutoSave() {
  // A second routine beside the first would save twice in each interval.
  if (!autoSave.IsRunning()) autoSave = StartRoutine(LocalSaving());
}

void GameManager::StopAutoSave() { autoSave.Stop(); }

// ---- away and back

static void CountSessionAnew(TrackingDataGamePlay& counts) {
  counts.user_getOffer_freeRewardStore = counts.user_claim_freeRewardStore = 0;
  counts.user_tap_panelUpgrade_researchActive = counts.user_open_panelUpgrade_researchActive = 0;
  counts.user_permanentUpgrade_HUD = counts.user_staterpackII_HUD = counts.user_marsPack_HUD = 0;
}

void GameManager::ApplicationPause(bool paused, bool fromBackground) {
  if (!isInit) return;
  if (paused) {
    if (main->internetAvailable) SaveWhilePlaying();
    timeManager->Unsync();
    buffManager->StopBuffTimer();
    return;
  }
  CountSessionAnew(GamePlayData(*this));
  StampPlayedTime();  // the clock stands still during a pause, but not when only the connection was lost
  if (fromBackground && !isFromAds) cloudSave->OnResume();
  // The stamp has to come before this: the answer sets the clock from serverTime, and a stamp made
  // after it would carry the time of return instead of the time of leaving.
  SyncTime([this, fromBackground] {
    timeManager->StartTimer(serverTime);
    // Cleared in here and not earlier, since the check before OnResume still needs it. Coming back
    // from a video does not count as an absence: no claims are reset and no offline earnings paid.
    const bool wasVideo = std::exchange(isFromAds, false);
    if (!wasVideo) vipManager->ResetClaimCount(true);
    if (isChangingWorld) return;  // the arrival pays for the time away, and resumes the port
    // Coming back with fromBackground false, as after a lost connection, brings no offline
    // earnings either.
    if (fromBackground && !wasVideo) earningManager->GetOfflineEarning();
    earningMultiplierManager->multiplierTimer->Refresh(*timeManager);  // its part of the time away is paid
    if (IS_IN_EVENT_WORLD) candyGeneratorManager->OnResume();
    buffManager->ResumeBuffTimer();
    SaveWhilePlaying();  // after a kill the next start would pay one vault for this absence and the next
  });
}

void GameManager::ApplicationQuit() {
  // Stamps the save but does not write it, and leaves the candy generator's time alone.
  if (isInit) userData->gameplayData->lastPlayedTime = timeManager->now;
}

// ---- what keeps the player busy

void GameManager::SetOnUI(bool open, Object& object) {
  if (!IS_GAME_READY) return;
  // onUIList keeps the order of opening and holds an object once. With a shop and then a dialog
  // open, closing the dialog leaves the shop listed and the lock on; closing the shop too empties
  // the list and lifts the lock.
  const bool isListed = std::ranges::count(onUIList, &object);
  if (open) {
    if (!isListed) onUIList.push_back(&object);
    triggerQueue->SetLockStatus(TriggerLock::OnUI, true);
  } else if (isListed) {
    std::erase(onUIList, &object);
    if (onUIList.empty()) triggerQueue->SetLockStatus(TriggerLock::OnUI, false);
  }
}

void GameManager::SetOnTutorial(bool on) {
  if (IS_GAME_READY) triggerQueue->SetLockStatus(TriggerLock::OnTutorial, on);
}

// Can be asked before Init has made triggerQueue; the answer is then false.
bool GameManager::IS_ON_UI() const { return triggerQueue && triggerQueue->GetLockStatus(TriggerLock::OnUI); }
bool GameManager::IS_ON_TUTORIAL() const {
  return triggerQueue && triggerQueue->GetLockStatus(TriggerLock::OnTutorial);
}
bool GameManager::IsUncovered(const Popup& window) const {
  // With the lock on, the window counts as uncovered just when it was opened last; a lock without
  // a listed window gives false.
  return !IS_ON_UI() || (!onUIList.empty() && onUIList.back() == window.object);
}
// Names the window opened first, while the back button goes to the one opened last.
std::string GameManager::GetCurrentUI() const { return onUIList.empty() ? "NONE" : onUIList[0]->name; }

// While the guide leads, the key closes only windows that have come over him. Else it asks whether to leave.
void GameManager::OnBackButtonPressed() {
  if (!IS_GAME_READY) return;
  // Null without an open window, but also for a listed object that has no BaseUI. In that second
  // case, with the lock on and no guide leading, the key does nothing.
  BaseUI* last = onUIList.empty() ? nullptr : onUIList.back()->Get<BaseUI>();
  const bool isOverGuide = last && !uiManager->tutorialUI->Covers(*last->object);
  if (!IS_ON_UI() || (IS_ON_TUTORIAL() && !isOverGuide))
    uiManager->ShowConfirmDialog({TextConfig::CLOSEAPP_POPUP, "image_exit",
                                  [this] { main->gameSupport->nativeWrapper->SendAppToBackground(); }});
  else if (last)
    last->OnBackButton();
}

void GameManager::CloseWindows() {
  uiManager->menuHandler->Close();
  // Walks over a copy, because a closing window may take itself off onUIList through SetOnUI,
  // which would spoil a loop over the list itself.
  for (Object* open : std::vector(onUIList)) {
    Popup* window = open->Get<Popup>();
    if (window && window != uiManager->popupLoadingSwitchWorld && window != uiManager->popupNoConnection)
      window->ClosePopup();
  }
}

// ---- answers

bool GameManager::IsIn(World world) const { return userData->gameplayData->currentWorld == int(world); }

bool GameManager::IsSystemComplete() const {
  return counterManager->IsAutoEnabled() && rocketStationManager->IsAutoEnabled() &&
         transportStationManager->IsAutoEnabled();
}

bool GameManager::IsPackSoldOut(IAPType type) const {
  using enum IAPType;
  const IAPHandler& store = *main->gameSupport->iapHandler;
  if (type != IAPEventStarterPack1 && type != IAPEventStarterPack2) return store.IsPurchased(type);
  // The two event packs count as a pair: with one bought and the other not, the answer is false
  // for both types.
  return store.IsPurchased(IAPEventStarterPack1) && store.IsPurchased(IAPEventStarterPack2);
}

// Of what the world's stations build.
static int64_t NearestBuildEnd(const PlayerWorldData& world, int64_t now) {
  // 0 stands for nothing found yet and, as the result, for nothing being built. With now at 1000
  // and builds ending at 900, 1500 and 1200, left is -100, 500 and 200: the first is past, 500 is
  // taken, then 200 replaces it.
  int64_t nearest = 0;
  const auto look = [&](BuildState state, const Timer& timer) {
    const int64_t left = timer.Finish() - now;
    if (state == BuildState::Building && left > 0 && (!nearest || left < nearest)) nearest = left;
  };
  for (auto& counter : world.counters) look(counter->buildState, *counter->buildTimer);
  look(world.transportStation->buildState, *world.transportStation->buildTimer);
  for (auto& rocket : world.rocketStation->rocketItems) look(rocket->buildState, *rocket->buildTimer);
  look(world.counterStationProgress->bigStationBuildState, *world.counterStationProgress->bigStationTimer);
  return nearest;
}

int64_t GameManager::GetNearestProgressCompleteTimeOnWorld(int worldId) const {
  const PlayerWorldData* world = userData->gameplayData->GetWorldData(worldId);
  // A world without a slot gives 0 too, so callers cannot tell it from one where nothing is being
  // built.
  return world ? NearestBuildEnd(*world, timeManager->now) : 0;
}

int64_t GameManager::GetNearestProgressCompleteTime() const {
  // In the event world currentWorld is 99, which GetWorldData finds by name.
  return GetNearestProgressCompleteTimeOnWorld(userData->gameplayData->currentWorld);
}

void GameManager::SetQualitySettings() {
  // What follows reads userData, so Init has to set that before it calls here.
  Device& device = GetEngine().device;
  device.picturesPerSecond = userData->lowGraphicSetting ? 30 : 60;
  device.quality = userData->lowGraphicSetting ? 1 : 3;
}

void GameManager::ToggleQuality() {
  // Flipped first, since the tracking text and SetQualitySettings both read the new value. Nothing
  // is saved here.
  userData->lowGraphicSetting = !userData->lowGraphicSetting;
  GamePlayData(*this).user_quality = userData->lowGraphicSetting ? "low" : "high";
  SetQualitySettings();
}
