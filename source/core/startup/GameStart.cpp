#include <limits>

#include "core/ActivityManager.h"
#include "core/AirportLevelManager.h"
#include "core/AssetManager.h"
#include "core/DBManager.h"
#include "core/EarningManager.h"
#include "core/EarningMultiplierManager.h"
#include "core/FeatureManager.h"
#include "core/GameConfig.h"
#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/LoadingPanel.h"
#include "core/Main.h"
#include "core/ScheduleManager.h"
#include "core/SoundManager.h"
#include "core/TimeManager.h"
#include "core/UserData.h"
#include "core/World.h"
#include "core/WorldsManager.h"
#include "debug/DebugHandler.h"
#include "departures/FlyingItemManager.h"
#include "departures/RocketStationManager.h"
#include "departures/TransportStationManager.h"
#include "departures/VendingMachineManager.h"
#include "engine/Engine.h"
#include "framework/KVX.h"
#include "framework/NativeWrapper.h"
#include "framework/Say.h"
#include "ground/AirportStation.h"
#include "ground/CounterManager.h"
#include "ground/FacilityManager.h"
#include "ground/PassengerManager.h"
#include "ground/WaypointsManager.h"
#include "progression/BoosterManager.h"
#include "progression/BuffManager.h"
#include "progression/DailyRewardManager.h"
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
#include "services/OnlineHandler.h"
#include "services/PopupNoConnection.h"
#include "tutorial/TutorialManager.h"
#include "ui/UIManager.h"

// The way from the game's start to its first frame of play.

void GameManager::CheckInternetStatus(Callback<> onCompleted) {
  if (!main->internetAvailable) return ShowNoConnection([this, onCompleted] { CheckInternetStatus(onCompleted); });
  if (onCompleted)
    onCompleted();
  else
    ApplicationPause(false, true);
}

void GameManager::ShowNoConnection(Callback<> retry) { uiManager->popupNoConnection->ShowPopup(std::move(retry)); }

void GameManager::InitGamePlay() {
  uiManager->loadingPanel->Init(*this, main->gameConfig->generalConfig.s3FileName,
                                {this, &GameManager::OnDownloadFinish});
  uiManager->splashScreenFadeOut();
}

void GameManager::OnDownloadFinish() {
  assetManager->Init();
  dbManager->Init();
  worldManager->Init();
  IS_IN_EVENT_WORLD = IsIn(World::Event);
  featureManager->Init();
  passengerManager->Init();
  timeManager->Init();
  soundManager->Init(*KVX.Audio);
  uiManager->Init();
  tutorialManager->Init();
  scheduleManager->Init();
  packManager->Init();
  airportStation->Init();
  SyncTime([this] { isAbleToInit = true; });
}

void GameManager::SyncTime(Callback<> onSuccess) {
  uiManager->ShowLoading(true, "sync time");
  main->gameSupport->onlineHandler->ServerGetTime([this, onSuccess](bool success, int64_t time) {
    if (success) {
      serverTime = time;
      onSuccess();
    } else {
      ShowNoConnection([this, onSuccess] { SyncTime(onSuccess); });
    }
    CheckFirstCloudOfferShowLoading();
  });
}

// Whoever has just signed in for the first time is about to be offered the copy in the cloud: nothing is touched
// before.
void GameManager::CheckFirstCloudOfferShowLoading() {
  const bool isLooking = IS_GAME_READY ? cloudLoad != CloudLoad::None : userData->isFirstLoadGooglePlay;
  uiManager->ShowLoading(isLooking && main->gameSupport->nativeWrapper->IsPlatformServiceSignedIn(), "cloud offer");
}

void GameManager::InitManager() {
  timeManager->StartTimer(serverTime);

  milestoneManager->Init();
  waypointsManager->Init();
  earningMultiplierManager->Init();
  airportLevelManager->Init();
  counterManager->Init();
  transportStationManager->Init();
  rocketStationManager->Init();
  activityManager->Init();
  flyingItemManager->Init();
  buffManager->Init();
  inventoryManager->Init();
  boosterManager->Init();
  earningManager->Init();
  explorationManager->Init();
  permanentBoosterManager->Init();
  staffManager->Init();
  missionManager->Init();
  gachaManager->Init();
  researchManager->Init();
  vipManager->Init();
  dailyRewardManager->Init();
  worldManager->LateInit();
  eventWorldManager->Init();
  goldenPassManager->Init();
  gemOfferManager->Init();
  vendingMachineManager->Init();
  facilityManager->Init();

  airportStation->SetListener();
  airportStation->SetWorldBuildings();
  IS_IN_EVENT_WORLD = IsIn(World::Event);
  isInit = true;

  uiManager->LateInit();
  passengerManager->UpdateAirportPassengerCapacity();
  soundManager->playBGM(SoundManager::BGM(userData->gameplayData->currentWorld));
  uiManager->loadingPanel->FadeOut();
  StartGameplay();
}

void GameManager::StartGameplay() {
  IS_GAME_READY = true;
  RefreshSystemCompleteVal();
  passengerManager->UpdateAirportPassengerInfo();
  airportStation->InitFacilityBuyButton();
  earningManager->GetOfflineEarning();
  buffManager->ResumeBuffTimer();
  earningMultiplierManager->ResumeMultiplierTimer();
  facilityManager->ContinueFacilityBuildProgress();
  featureManager->CheckUnlock();
  dailyRewardManager->RefreshReward();
  rocketStationManager->CheckUpgradable();
  activityManager->OnGameReady();
  GiveUpdateGems();
  StartAutoSave();
  if (dbManager->GetDBConfigValue(DBConfigType::CheatMoney))
    activityManager->SetMoney(std::numeric_limits<double>::max());
  if (dbManager->GetDBConfigValue(DBConfigType::CheatGem)) activityManager->SetGems(1'000'000);
}

// For what an update has taken away.
void GameManager::GiveUpdateGems() {
  PlayerData& player = *userData->gameplayData;
  if (!std::exchange(player.giveUpdateGems, false)) return;
  activityManager->AddGems(main->gameConfig->generalConfig.freeGemsUpdateUser, "UpdateGems", false);
  uiManager->ShowConfirmDialog(
      Say(CopyEnum::FREE_GEMS_UPDATE_USER), assetManager->GetIAPImage(0),
      [this] { activityManager->onUpdateGem(userData->gameplayData->currentGems); }, {}, "OK", false);
}
