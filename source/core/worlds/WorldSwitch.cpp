#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TriggerQueue.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/attractions/VendingMachineManager.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationManager.h"
#include "framework/copy/Say.h"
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
#include "progression/event/CandyGeneratorStation.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/StarterPackManager.h"
#include "progression/offers/VIPManager.h"
#include "progression/research/ExplorationManager.h"
#include "progression/research/ResearchManager.h"
#include "services/account/PopupNoConnection.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/IAPHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// All worlds share one port. On the way to another one its bodies go back, the content is exchanged, and every manager
// takes the records of the world that is entered.

static bool IsEvent(int world) { return World(world) == World::Event; }

void GameManager::SwitchToEventWorld() {
  if (eventWorldManager->state != EventWorldState::Finish) SwitchWorld(int(World::Event));
}

void GameManager::SwitchWorld(int target) {
  if (isChangingWorld) return;
  SaveWhilePlaying();
  isChangingWorld = true;
  soundManager->playSFX(SoundManager::SFX::SwitchPlanet);
  PlayerData& player = *userData->gameplayData;
  const bool toEvent = IsEvent(target), fromEvent = IsEvent(player.currentWorld);
  player.currentWorldData->lastClaimedTime = timeManager->now;
  if (toEvent && !fromEvent) player.GetWorldData(target)->eventData->lastWorld = World(player.currentWorld);
  player.SwitchWorldData(target);
  if (toEvent || fromEvent || !worldManager->CheckNewSpaceportOpening(target))
    uiManager->popupLoadingSwitchWorld->ShowPopup(target, false, false);

  tutorialManager->Reset();
  StopPort();
  earningMultiplierManager->StopMultiplierTime();
  LeaveWorld(target, {this, &GameManager::OnSwitchWorldReset, target, fromEvent, toEvent});
}

void GameManager::LoadCloudData(int target, bool fromEventWorld) {
  isChangingWorld = true;
  main->Save();
  soundManager->playSFX(SoundManager::SFX::SwitchPlanet);
  if (IsEvent(target)) target = int(World::Earth);
  uiManager->popupLoadingSwitchWorld->ShowPopup(target, false, false);

  StopPort();
  explorationManager->StopTimer();
  earningMultiplierManager->StopMultiplierTime();
  facilityManager->StopTimer();
  LeaveWorld(target, {this, &GameManager::OnLoadCloudDataReset, target, fromEventWorld});
}

// They show the world that is left, or the save that is replaced.
void GameManager::CloseWindows() {
  uiManager->menuHandler->Close();
  for (Popup* window : std::vector(popupList))
    if (window != uiManager->popupLoadingSwitchWorld && window != uiManager->popupNoConnection) window->ClosePopup();
}

void GameManager::LeaveWorld(int target, Callback<> onArrival) {
  CloseWindows();
  passengerManager->PutAllPassengersBack();
  transportStationManager->transportStationObject->PutAllTrainBack();
  rocketStationManager->rocketStationObject->PutAllRocketsBack();
  uiManager->hud->HideAllNotification();
  facilityManager->CheckFacilitiesRequirement();
  facilityManager->RefreshFacilities();
  triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, true);
  StopAutoSave();
  triggerQueue->RemoveQueue("Offline Earning Popup");
  camController->MoveToDefaultPosition();
  assetManager->SwitchWorld(target, std::move(onArrival));
}

void GameManager::OnSwitchWorldReset(int target, bool fromEventWorld, bool toEventWorld) {
  dbManager->LoadWorldDB(target, fromEventWorld);
  IS_IN_EVENT_WORLD = toEventWorld;
  if (toEventWorld) {
    eventWorldManager->LoadEventWorldData(false);
    eventWorldManager->InitManager();
    candyGeneratorManager->OnEnterEventWorld();
    candyGeneratorManager->StartCandyGenerator();
  }
  ResetPort();
  airportStation->Reset();
  milestoneManager->Reset();
  ResetStations();
  permanentBoosterManager->Reset();
  staffManager->SetAssignedStaff();
  researchManager->Reset();
  vipManager->Reset();
  earningMultiplierManager->Reset();
  goldenPassManager->Reset();
  if (fromEventWorld || toEventWorld) {
    missionManager->Reset();
    uiManager->ShowHUDEvent(eventWorldManager->state);
  }
  passengerManager->UpdateInfo();
  uiManager->OnWorldChange(fromEventWorld || toEventWorld);
  triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, false);

  if (toEventWorld)
    EnterEventWorld();
  else if (fromEventWorld)
    ExitEventWorld();
  else
    earningManager->GetOfflinePlanetEarning();
  ResumeTimers();
  StartWorld();
}

void GameManager::OnLoadCloudDataReset(int target, bool fromEventWorld) {
  dbManager->LoadWorldDB(target, fromEventWorld);
  IS_IN_EVENT_WORLD = false;
  tutorialManager->Reset();
  ResetPort();
  inventoryManager->Reset();
  airportStation->Reset();
  milestoneManager->Reset();
  earningMultiplierManager->Reset();
  ResetStations();
  explorationManager->Reset();
  researchManager->Reset();
  vipManager->Reset();
  permanentBoosterManager->Reset();
  staffManager->Reset();
  dailyRewardManager->Reset();
  packManager->Reset();
  main->gameSupport->iapHandler->Reset();
  goldenPassManager->Reset();
  eventWorldManager->Reset();
  vendingMachineManager->Reset();
  missionManager->Reset();
  gachaManager->AssignGachaQueueData();
  passengerManager->UpdateInfo();
  facilityManager->Reset();
  uiManager->Reset(fromEventWorld);
  worldManager->CheckMoneyAbleUnlockWorld();
  triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, false);

  if (fromEventWorld) ExitEventWorld();
  ResumeTimers();
  facilityManager->ContinueFacilityBuildProgress();
  StartWorld();
  cloudSave->SettleLoaded();
  uiManager->ShowConfirmDialog(
      Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_SUCCESS), uiManager->popupConfirm->cloudLoad, [] {}, {},
      Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_BUTTON), false);
}

// ---- what both have in common

void GameManager::StopPort() {
  waypointsManager->Reset();
  counterManager->StopAllTimer();
  transportStationManager->StopAllTimer();
  rocketStationManager->StopAllRocketsTimer();
  buffManager->StopBuffTimer();
  flyingItemManager->StopTimer();
  vipManager->StopTimer();
}

void GameManager::ResetPort() {
  worldManager->Reset();
  airportLevelManager->Reset();
  featureManager->Reset();
  passengerManager->ResetModel();
}

void GameManager::ResetStations() {
  counterManager->Reset();
  transportStationManager->Reset();
  rocketStationManager->Reset();
  flyingItemManager->Reset();
  buffManager->Reset();
  boosterManager->Reset();
}

void GameManager::EnterEventWorld() {
  if (eventWorldManager->hasJoinedEvent) earningManager->GetOfflineEventWorldEarning();
  airportStation->candyGeneratorStation->UpdateCandyCount();
  main->gameSupport->trackingHandler->TrackVisitEvent();
  eventWorldManager->ShowIntro();
}

void GameManager::ExitEventWorld() {
  eventWorldManager->StopIntro();
  candyGeneratorManager->OnExitEventWorld();
  candyGeneratorManager->StopCandyGenerator();
  earningManager->GetOfflinePlanetEarning();
  main->gameSupport->trackingHandler->UpdateUserProperties();
}

void GameManager::ResumeTimers() {
  buffManager->ResumeBuffTimer();
  gachaManager->InitializeFreeGachaTimer();
  worldManager->ResumeWorldBuildTimers();
  earningMultiplierManager->ResumeMultiplierTimer();
}

void GameManager::StartWorld() {
  RefreshSystemCompleteVal();
  soundManager->playBGM(SoundManager::BGM(userData->gameplayData->currentWorld));
  isChangingWorld = false;
  StartAutoSave();
}
