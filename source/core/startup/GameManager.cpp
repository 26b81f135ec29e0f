#include "core/GameManager.h"

#include <algorithm>

#include "core/ActivityManager.h"
#include "core/AirportLevelManager.h"
#include "core/AssetManager.h"
#include "core/DBManager.h"
#include "core/EarningManager.h"
#include "core/EarningMultiplierManager.h"
#include "core/FeatureManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "core/ScheduleManager.h"
#include "core/SoundManager.h"
#include "core/TextConfig.h"
#include "core/TimeManager.h"
#include "core/TriggerQueue.h"
#include "core/UserData.h"
#include "core/World.h"
#include "core/WorldsManager.h"
#include "departures/FlyingItemManager.h"
#include "departures/RocketStationManager.h"
#include "departures/TransportStationManager.h"
#include "departures/VendingMachineManager.h"
#include "engine/Binder.h"
#include "engine/Effect.h"
#include "engine/Engine.h"
#include "framework/NativeWrapper.h"
#include "ground/AirportStation.h"
#include "ground/CameraController.h"
#include "ground/CounterManager.h"
#include "ground/FacilityManager.h"
#include "ground/PassengerManager.h"
#include "ground/WaypointsManager.h"
#include "progression/BoosterManager.h"
#include "progression/BuffManager.h"
#include "progression/CandyGeneratorManager.h"
#include "progression/DailyRewardManager.h"
#include "progression/EventDailyMissionManager.h"
#include "progression/EventMilestoneManager.h"
#include "progression/EventWorldManager.h"
#include "progression/ExplorationManager.h"
#include "progression/GachaManager.h"
#include "progression/GemOfferManager.h"
#include "progression/GoldenPassManager.h"
#include "progression/InventoryManager.h"
#include "progression/MilestoneManager.h"
#include "progression/MissionManager.h"
#include "progression/PermanentBoosterManager.h"
#include "progression/ResearchManager.h"
#include "progression/StaffManager.h"
#include "progression/StarterPackManager.h"
#include "progression/VIPManager.h"
#include "services/IAPHandler.h"
#include "services/IAPType.h"
#include "services/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/Popup.h"
#include "ui/UIManager.h"

BIND(GameManager, Component, passengerManager, counterManager, transportStationManager, rocketStationManager,
     flyingItemManager, vipManager, waypointsManager, worldManager, airportStation, camController,
     particleConfettiBurst)

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

void GameManager::Init(Main& owner) {
  main = &owner;
  userData = owner.userData;
  const auto make = [this](auto& manager) {
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    manager->game = this;
  };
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

  camController->Init();
  SetQualitySettings();
  CheckInternetStatus({this, &GameManager::InitGamePlay});
}

// ---- every frame

void GameManager::DoUpdate(float dt) {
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
  tutorialManager->DoUpdate(dt);
  if (!main->gameSupport->HasAnyProcess()) goldenPassManager->UpdateUITimer(dt);
}

Routine GameManager::LocalSaving() {
  while (true) {
    SaveWhilePlaying();
    co_await Wait{LOCAL_SAVE_INTERVAL};
  }
}

// A killed game comes back as if it had been left at its last save.
void GameManager::SaveWhilePlaying() {
  if (isChangingWorld) return;
  userData->gameplayData->lastPlayedTime = timeManager->now;
  main->Save();
}

void GameManager::StartAutoSave() {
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
  SyncTime([this, fromBackground] {
    timeManager->StartTimer(serverTime);
    const bool isPaidOnArrival = isChangingWorld;
    if (fromBackground && !isFromAds && !isPaidOnArrival) earningManager->GetOfflineEarning();
    buffManager->ResumeBuffTimer();
    vipManager->ResetClaimCount(true);
    isFromAds = false;
  });
}

void GameManager::ApplicationQuit() {
  if (isInit) userData->gameplayData->lastPlayedTime = timeManager->now;
}

// ---- what keeps the player busy

void GameManager::SetOnUI(bool open, Object& object) {
  if (!IS_GAME_READY) return;
  const bool isListed = std::ranges::count(onUIList, &object);
  Popup* popup = object.Get<Popup>();
  if (open) {
    if (!isListed) {
      onUIList.push_back(&object);
      if (popup) popupList.push_back(popup);
    }
    triggerQueue->SetLockStatus(TriggerLock::OnUI, true);
  } else if (isListed) {
    std::erase(onUIList, &object);
    std::erase(popupList, popup);
    if (onUIList.empty()) triggerQueue->SetLockStatus(TriggerLock::OnUI, false);
  }
}

void GameManager::SetOnTutorial(bool on) {
  if (IS_GAME_READY) triggerQueue->SetLockStatus(TriggerLock::OnTutorial, on);
}

bool GameManager::IS_ON_UI() const { return triggerQueue && triggerQueue->GetLockStatus(TriggerLock::OnUI); }
bool GameManager::IS_ON_TUTORIAL() const {
  return triggerQueue && triggerQueue->GetLockStatus(TriggerLock::OnTutorial);
}
std::string GameManager::GetCurrentUI() const { return onUIList.empty() ? "NONE" : onUIList[0]->name; }

void GameManager::OnBackButtonPressed() {
  if (!IS_GAME_READY) return;
  if (!IS_ON_UI() || IS_ON_TUTORIAL())
    uiManager->ShowConfirmDialog(TextConfig::CLOSEAPP_POPUP, "image_exit",
                                 [this] { main->gameSupport->nativeWrapper->SendAppToBackground(); });
  else if (!popupList.empty())
    popupList.back()->OnBackButton();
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
  return store.IsPurchased(IAPEventStarterPack1) && store.IsPurchased(IAPEventStarterPack2);
}

// Of what the world's stations build.
static int64_t NearestBuildEnd(const PlayerWorldData& world, int64_t now) {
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
  return world ? NearestBuildEnd(*world, timeManager->now) : 0;
}

void GameManager::SetQualitySettings() {
  Device& device = GetEngine().device;
  device.picturesPerSecond = userData->lowGraphicSetting ? 30 : 60;
  device.quality = userData->lowGraphicSetting ? 1 : 3;
}

void GameManager::ToggleQuality() {
  userData->lowGraphicSetting = !userData->lowGraphicSetting;
  GamePlayData(*this).user_quality = userData->lowGraphicSetting ? "low" : "high";
  SetQualitySettings();
}
