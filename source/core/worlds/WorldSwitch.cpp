/*
 * Moves the running game into another world, or into the world of a save loaded from the cloud.
 * Both ways raise isChangingWorld, stop the timers and go through LeaveWorld, which clears the
 * scene and hands the asset manager a callback. That callback loads the world's tables, resets the
 * managers, lifts the trigger lock and resumes the timers, and StartWorld ends the change by
 * lowering the flag. All state sits behind `game`, so the order of the calls is what keeps the
 * managers in step.
 */
#include "core/worlds/WorldSwitch.h"

#include <utility>

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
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
#include "services/analytics/TrackingHandler.h"
#include "services/store/IAPHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

static bool IsEvent(int world) { return World(world) == World::Event; }

void WorldSwitch::SwitchToEventWorld() {
  if (game->eventWorldManager->state != EventWorldState::Finish) SwitchWorld(int(World::Event));
}

void WorldSwitch::SwitchWorld(int target) {
  // A second request during a change is dropped. The flag stays up across the asset manager's work
  // until StartWorld lowers it.
  if (game->isChangingWorld) return;
  game->SaveWhilePlaying();
  game->isChangingWorld = true;
  game->soundManager->playSFX(SoundManager::SFX::SwitchPlanet);
  PlayerData& player = *game->userData->gameplayData;
  // Both answers are taken before SwitchWorldData and travel with the callback, because the
  // arrival handler could no longer tell from the save which world was left.
  const bool toEvent = IsEvent(target), fromEvent = IsEvent(player.currentWorld);
  // The time belongs to the world being left, so it has to be written before SwitchWorldData.
  player.currentWorldData->lastClaimedTime = game->timeManager->now;
  // The world to return to is noted only when coming from an ordinary one; otherwise the event
  // world would be recorded as its own predecessor.
  if (toEvent && !fromEvent) player.GetWorldData(target)->eventData->lastWorld = World(player.currentWorld);
  player.SwitchWorldData(target);
  // The question about a new spaceport is asked only between two ordinary worlds. If the answer is
  // yes, this loading popup is not shown.
  if (toEvent || fromEvent || !game->worldManager->CheckNewSpaceportOpening(target))
    game->uiManager->popupLoadingSwitchWorld->ShowPopup(target, false, false);

  game->tutorialManager->Reset();
  StopPort();
  game->earningMultiplierManager->StopMultiplierTime();
  // The callback is bound to this object, which must therefore still exist when the asset manager
  // calls it.
  LeaveWorld(target, {this, &WorldSwitch::OnSwitchWorldReset, target, fromEvent, toEvent});
}

void WorldSwitch::LoadCloudData(int target, bool fromEventWorld) {
  game->isChangingWorld = true;
  game->main->Save();
  game->soundManager->playSFX(SoundManager::SFX::SwitchPlanet);
  // A loaded save does not open in the event world: Earth takes its place. OnLoadCloudDataReset
  // relies on this when it sets IS_IN_EVENT_WORLD to false.
  if (IsEvent(target)) target = int(World::Earth);
  game->uiManager->popupLoadingSwitchWorld->ShowPopup(target, false, false);

  StopPort();
  // Exploration and facilities are stopped only on this path, since only its arrival handler
  // resets their managers. An ordinary switch leaves both timers alone.
  game->explorationManager->StopTimer();
  game->earningMultiplierManager->StopMultiplierTime();
  game->facilityManager->StopTimer();
  LeaveWorld(target, {this, &WorldSwitch::OnLoadCloudDataReset, target, fromEventWorld});
}

void WorldSwitch::LeaveWorld(int target, Callback<> onArrival) {
  game->CloseWindows();
  game->passengerManager->PutAllPassengersBack();
  game->transportStationManager->transportStationObject->PutAllTrainBack();
  game->rocketStationManager->rocketStationObject->PutAllRocketsBack();
  game->uiManager->hud->HideAllNotification();
  game->facilityManager->CheckFacilitiesRequirement();
  game->facilityManager->RefreshFacilities();
  // Each arrival handler has to lift this lock again once its resets are done; another callback
  // passed in here would have to do the same.
  game->triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, true);
  // Saving by itself pauses until StartWorld, so it does not run while the managers are half
  // reset.
  game->StopAutoSave();
  game->triggerQueue->RemoveQueue("Offline Earning Popup");
  game->camController->MoveToDefaultPosition();
  // Comes last, because the scene must be cleared before the assets change and the rest of the
  // work belongs to the callback.
  game->assetManager->SwitchWorld(target, std::move(onArrival));
}

void WorldSwitch::OnSwitchWorldReset(int target, bool fromEventWorld, bool toEventWorld) {
  // Tables and event flag come before the resets, so that a manager looking at either while it
  // resets finds the new world.
  game->dbManager->LoadWorldDB(target, fromEventWorld);
  game->IS_IN_EVENT_WORLD = toEventWorld;
  // The event's data is loaded ahead of the general resets; further down the HUD is shown by the
  // state of eventWorldManager.
  if (toEventWorld) {
    game->eventWorldManager->LoadEventWorldData(false);
    game->eventWorldManager->InitManager();
    game->candyGeneratorManager->OnEnterEventWorld();
    game->candyGeneratorManager->StartCandyGenerator();
  }
  ResetPort();
  game->airportStation->Reset();
  game->milestoneManager->Reset();
  ResetStations();
  game->permanentBoosterManager->Reset();
  game->staffManager->SetAssignedStaff();
  game->researchManager->Reset();
  game->vipManager->Reset();
  game->earningMultiplierManager->Reset();
  game->goldenPassManager->Reset();
  // Between Earth and Mars both flags are false, so the missions and the event HUD are left as
  // they are.
  if (fromEventWorld || toEventWorld) {
    game->missionManager->Reset();
    game->uiManager->ShowHUDEvent(game->eventWorldManager->state);
  }
  game->passengerManager->UpdateInfo();
  game->uiManager->OnWorldChange(fromEventWorld || toEventWorld);
  game->triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, false);

  // Entering goes before leaving, so from event to event only EnterEventWorld runs. Offline
  // earnings are asked for once: ExitEventWorld does it itself, and only the plain case needs the
  // call here.
  if (toEventWorld)
    EnterEventWorld();
  else if (fromEventWorld)
    ExitEventWorld();
  else
    game->earningManager->GetOfflinePlanetEarning();
  ResumeTimers();
  StartWorld();
}

// Resets more than OnSwitchWorldReset does, for example inventory, daily rewards, packs and
// exploration, because the loaded save replaces progress that an ordinary switch carries along.
void WorldSwitch::OnLoadCloudDataReset(int target, bool fromEventWorld) {
  game->dbManager->LoadWorldDB(target, fromEventWorld);
  game->IS_IN_EVENT_WORLD = false;
  game->tutorialManager->Reset();
  ResetPort();
  game->inventoryManager->Reset();
  game->airportStation->Reset();
  game->milestoneManager->Reset();
  game->earningMultiplierManager->Reset();
  ResetStations();
  game->explorationManager->Reset();
  game->researchManager->Reset();
  game->vipManager->Reset();
  game->permanentBoosterManager->Reset();
  game->staffManager->Reset();
  game->dailyRewardManager->Reset();
  game->packManager->Reset();
  game->main->gameSupport->iapHandler->Reset();
  game->goldenPassManager->Reset();
  game->eventWorldManager->Reset();
  game->vendingMachineManager->Reset();
  game->missionManager->Reset();
  game->gachaManager->AssignGachaQueueData();
  game->passengerManager->UpdateInfo();
  game->facilityManager->Reset();
  game->uiManager->Reset(fromEventWorld);
  game->triggerQueue->SetLockStatus(TriggerLock::OnSwitchWorld, false);

  if (fromEventWorld) ExitEventWorld();
  ResumeTimers();
  // Picks up the building work whose timer LoadCloudData stopped, and has to follow the Reset of
  // facilityManager above.
  game->facilityManager->ContinueFacilityBuildProgress();
  StartWorld();
  // The load is settled, and the player told of it, only after StartWorld has ended the change.
  game->cloudSave->SettleLoaded();
  game->uiManager->ShowConfirmDialog(PopupConfirm::Notice(Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_SUCCESS),
                                                          game->uiManager->popupConfirm->cloudLoad,
                                                          Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_BUTTON)));
}

// ---- what both have in common

void WorldSwitch::StopPort() {
  game->waypointsManager->Reset();
  game->counterManager->StopAllTimer();
  game->transportStationManager->StopAllTimer();
  game->rocketStationManager->StopAllRocketsTimer();
  game->buffManager->StopBuffTimer();
  game->flyingItemManager->StopTimer();
  game->vipManager->StopTimer();
}

// Both arrival handlers call this before ResetStations, so worlds, levels and features are renewed
// ahead of the stations.
void WorldSwitch::ResetPort() {
  game->worldManager->Reset();
  game->airportLevelManager->Reset();
  game->featureManager->Reset();
  game->passengerManager->ResetModel();
}

void WorldSwitch::ResetStations() {
  game->counterManager->Reset();
  game->transportStationManager->Reset();
  game->rocketStationManager->Reset();
  game->flyingItemManager->Reset();
  game->buffManager->Reset();
  game->boosterManager->Reset();
}

void WorldSwitch::EnterEventWorld() {
  // Offline earnings are only for players who have joined the event, but the visit is tracked for
  // everyone.
  if (game->eventWorldManager->hasJoinedEvent) game->earningManager->GetOfflineEventWorldEarning();
  game->airportStation->candyGeneratorStation->UpdateCandyCount();
  game->main->gameSupport->trackingHandler->TrackVisitEvent();
  game->eventWorldManager->ShowIntro();
}

void WorldSwitch::ExitEventWorld() {
  game->eventWorldManager->StopIntro();
  game->candyGeneratorManager->OnExitEventWorld();
  // Counterpart to StartCandyGenerator in OnSwitchWorldReset; without it the generator would not
  // be told to stop outside the event.
  game->candyGeneratorManager->StopCandyGenerator();
  game->earningManager->GetOfflinePlanetEarning();
  game->main->gameSupport->trackingHandler->UpdateUserProperties();
}

// Has to follow the resets, so that the timers resume from the new world's data. The multiplier
// timer was stopped by both entry points.
void WorldSwitch::ResumeTimers() {
  game->buffManager->ResumeBuffTimer();
  game->gachaManager->InitializeFreeGachaTimer();
  game->worldManager->ResumeWorldBuildTimers();
  game->earningMultiplierManager->ResumeMultiplierTimer();
}

void WorldSwitch::StartWorld() {
  game->RefreshSystemCompleteVal();
  // The world's number is used directly as the track, so BGM needs members numbered like World: 0,
  // 1 and 99.
  game->soundManager->playBGM(SoundManager::BGM(game->userData->gameplayData->currentWorld));
  // From here on SwitchWorld accepts requests again. Offers and automatic saving start with the
  // flag already lowered.
  game->isChangingWorld = false;
  game->activityManager->RefreshOffers();
  game->StartAutoSave();
}
