#include "core/GameManager.h"

#include "core/ActivityManager.h"
#include "core/AirportLevelManager.h"
#include "core/AssetManager.h"
#include "core/DBManager.h"
#include "core/EarningManager.h"
#include "core/EarningMultiplierManager.h"
#include "core/FeatureManager.h"
#include "core/Main.h"
#include "core/ScheduleManager.h"
#include "core/SoundManager.h"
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
#include "tutorial/TutorialManager.h"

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
  CheckInternetStatus({this, &GameManager::InitGamePlay});
}

void GameManager::InitGamePlay() { OnDownloadFinish(); }

void GameManager::OnDownloadFinish() {
  IS_IN_EVENT_WORLD = userData->gameplayData->currentWorld == int(World::Event);
  SyncTime([this] { isAbleToInit = true; });
}

void GameManager::SyncTime(Callback<> onSuccess) {
  serverTime = GetEngine().clock.Now();
  onSuccess();
  CheckFirstCloudOfferShowLoading();
}

void GameManager::CheckFirstCloudOfferShowLoading() {}

void GameManager::CheckInternetStatus(Callback<> onCompleted) { onCompleted(); }

void GameManager::InitManager() {
  isInit = true;
  StartGameplay();
}

void GameManager::StartGameplay() {
  IS_GAME_READY = true;
  for (const char* cover : {"splashScreen", "loadingPanel"})
    if (Object* found = GetEngine().Root().Find(cover)) found->SetActive(false);
  RefreshSystemCompleteVal();
  StartAutoSave();
}

void GameManager::DoUpdate(float) {
  if (std::exchange(isAbleToInit, false)) InitManager();
  if (!IS_GAME_READY) return;
}

Routine GameManager::LocalSaving() {
  while (true) {
    if (!isChangingWorld) main->Save();
    co_await Wait{LOCAL_SAVE_INTERVAL};
  }
}

void GameManager::StartAutoSave() {
  if (!autoSave.IsRunning()) autoSave = StartRoutine(LocalSaving());
}

void GameManager::StopAutoSave() { autoSave.Stop(); }

void GameManager::ApplicationPause(bool, bool) {}
void GameManager::ApplicationQuit() {}

void GameManager::SetOnUI(bool, Object&) {}
void GameManager::SetOnTutorial(bool) {}
bool GameManager::IS_ON_UI() const { return !onUIList.empty(); }
bool GameManager::IS_ON_TUTORIAL() const { return false; }
std::string GameManager::GetCurrentUI() const { return onUIList.empty() ? "NONE" : onUIList[0]->name; }
void GameManager::OnBackButtonPressed() {}

bool GameManager::IsSystemComplete() const { return false; }
bool GameManager::IsPackSoldOut(IAPType) const { return false; }
int64_t GameManager::GetNearestProgressCompleteTime() const { return 0; }
int64_t GameManager::GetNearestProgressCompleteTimeOnWorld(int) const { return 0; }
void GameManager::AddSessionTime(int64_t ms) { userData->sessionTime += ms; }
void GameManager::SetQualitySettings() {}
void GameManager::ToggleQuality() {}
