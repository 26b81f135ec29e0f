/*
 * Carries the game from the finished download to running gameplay, as a chain of callbacks spread
 * over time. InitGamePlay hands OnDownloadFinish to the loading panel; that step prepares the data
 * and the first managers, then asks for the server's time, and the answer raises isAbleToInit.
 * InitManager starts the remaining managers on that time and ends in StartGameplay, which settles
 * what happened while the player was away, resumes the timers and starts the autosave. A missing
 * connection or a failed time request holds the chain behind a popup, whose retry repeats the same
 * step.
 */
#include <limits>

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/download/LoadingPanel.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "debug/DebugHandler.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/attractions/VendingMachineManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/InventoryManager.h"
#include "progression/MilestoneManager.h"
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
#include "services/notifications/NotificationHandler.h"
#include "services/online/OnlineHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

// The way from the game's start to its first frame of play.

void GameManager::CheckInternetStatus(Callback<> onCompleted) {
  // The retry comes back here with the same callback, so the popup returns as long as the flag is
  // false, and onCompleted runs only once there is a connection.
  if (!main->internetAvailable) return ShowNoConnection([this, onCompleted] { CheckInternetStatus(onCompleted); });
  // An empty callback means that the connection was lost during play, as in
  // Main::OnInternetAvailabilityChanged. No step of the start is waiting then, so the game is
  // resumed as if it came back from the background.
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
  // This leaves before any Init below, so no manager starts on a broken data file.
  if (const std::string broken = dbManager->FindBroken(); !broken.empty())
    return uiManager->loadingPanel->FetchAgain(broken);
  eventWorldManager->ChooseEvent();
  assetManager->Init();
  dbManager->Init();
  worldManager->Init();
  // The flag is a copy that does not follow the world by itself. It is taken here for the managers
  // that follow, and again in InitManager after the world and event managers have finished their
  // part.
  IS_IN_EVENT_WORLD = IsIn(World::Event);
  featureManager->Init();
  passengerManager->Init();
  timeManager->Init();
  soundManager->Init(*KVX.Audio);
  uiManager->Init();
  tutorialManager->Init();
  main->debugHandler->InitGameDebug();
  scheduleManager->Init();
  packManager->Init();
  airportStation->Init();
  // The callback only raises a flag, so InitManager does not run inside the answer to the time
  // request.
  SyncTime([this] { isAbleToInit = true; });
}

void GameManager::SyncTime(Callback<> onSuccess) {
  uiManager->ShowLoading(true, "sync time");
  main->gameSupport->onlineHandler->ServerGetTime([this, onSuccess](bool success, int64_t time) {
    if (success) {
      // The time is stored before onSuccess runs, so whatever that starts can already read it. A
      // failure leaves the old value untouched.
      serverTime = time;
      onSuccess();
    } else {
      // Repeats the whole request with the same onSuccess, which therefore waits through any
      // number of failures.
      ShowNoConnection([this, onSuccess] { SyncTime(onSuccess); });
    }
    cloudSave->CheckFirstCloudOfferShowLoading();
  });
}

void GameManager::InitManager() {
  // The clock comes before every other manager here. serverTime is 0 until SyncTime has succeeded,
  // so calling this method earlier would start the timer in 1970.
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
  // Raised only after all the Init calls above have returned; the interface's LateInit and the
  // steps after it already see it set.
  isInit = true;

  uiManager->LateInit();
  passengerManager->UpdateAirportPassengerCapacity();
  soundManager->playBGM(SoundManager::BGM(userData->gameplayData->currentWorld));
  uiManager->loadingPanel->FadeOut();
  StartGameplay();
}

void GameManager::StartGameplay() {
  // Raised before the steps below, so whatever they call finds the game ready. Main reads it too,
  // to answer scripts and to react to a lost connection.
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
  // Main::SuspendGame schedules these notifications for an absent player; now the player is back.
  main->gameSupport->notificationHandler->CancelAllLocalNotification();
  GiveUpdateGems();
  StartAutoSave();
  // The cheats come after the offline earnings and the update gems, so they have the last word:
  // with CheatGem on, the balance is set to 1,000,000 whatever was added before.
  if (dbManager->GetDBConfigValue(DBConfigType::CheatMoney))
    activityManager->SetMoney(std::numeric_limits<double>::max());
  if (dbManager->GetDBConfigValue(DBConfigType::CheatGem)) activityManager->SetGems(1'000'000);
}

// Makes up for what an update has taken away.
void GameManager::GiveUpdateGems() {
  PlayerData& player = *userData->gameplayData;
  // Reads and clears the flag in one step, so a gift is given once for each time the flag is set:
  // the first call finds true and goes on, a second finds false and returns.
  if (!std::exchange(player.giveUpdateGems, false)) return;
  // The gems are added before the dialog opens and do not depend on the click, which only
  // announces the balance as it is by then.
  activityManager->AddGems(main->gameConfig->generalConfig.freeGemsUpdateUser, "UpdateGems", false);
  uiManager->ShowConfirmDialog(
      {.message = Say(CopyEnum::FREE_GEMS_UPDATE_USER),
       .sprite = assetManager->GetIAPImage(0),
       .onClick = [this] { activityManager->onUpdateGem(userData->gameplayData->currentGems); },
       .buttonText = "OK",
       .showCloseButton = false});
}
