/*
 * Carries each facility from offered, through building and waiting in its box, to owned. It works
 * on copies of the save's lists and map: Reset loads them, and Save must follow each change to
 * write them back. CheckFacilitiesRequirement puts a type up for sale, Buildfacility starts its
 * timer, FinishConstruction delivers the box, and ActivateFacility hands it over; skipping or
 * finishing at once takes shortcuts to the same TakeOver and Open. Each step then pushes the new
 * state to the station, the buy button and the HUD.
 */
#include "ground/facilities/FacilityManager.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "engine/tree/Engine.h"
#include "ground/facilities/ExplorationStation.h"
#include "ground/facilities/HRStation.h"
#include "ground/facilities/ResearchStation.h"
#include "ground/facilities/SpaceportFacilityProgress.h"
#include "ground/hall/CounterItem.h"
#include "ground/scene/AirportStation.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

void FacilityManager::Init() {
  // The table must be loaded before Reset, whose requirement check reads each type's row with
  // at(), which throws if the row is absent.
  for (auto& row : game->dbManager->GetFacilityDB()) facilitiesDB[row.facilityType] = row;
  Reset();
  isInit = true;
}

void FacilityManager::Reset() {
  progress = game->userData->gameplayData->spaceportFacilityProgress;
  availableFacilities = progress->availableFacilities;
  ownedFacilities = progress->ownedFacilities;
  facilitiesProgressData.clear();
  // Has to be filled before the requirement check below, which may call Save; with an empty map,
  // that Save would wipe the saved building sites.
  for (auto& building : progress->facilityProgress) facilitiesProgressData[building.facilityType] = building;
  CheckFacilitiesRequirement();
  RefreshFacilities();
}

void FacilityManager::Save() {
  progress->availableFacilities = availableFacilities;
  progress->ownedFacilities = ownedFacilities;
  progress->facilityProgress.clear();
  // Copies the entries, but a copy shares its Timer with the live one through the shared_ptr. The
  // buildState is a plain value, so a change to it reaches the save only through here.
  for (auto& [type, building] : facilitiesProgressData) progress->facilityProgress.push_back(building);
}

// ---- what may be bought, is built or stands

bool FacilityManager::IsFacilityOwned(FacilityType type) const { return std::ranges::count(ownedFacilities, type); }
// Ownership overrules the list, because SetUnlocked adds owned types without removing them from
// availableFacilities.
bool FacilityManager::IsFacilityAvailable(FacilityType type) const {
  return std::ranges::count(availableFacilities, type) && !IsFacilityOwned(type);
}

// The pointer stays valid until the entry is erased or the map cleared, so do not use it after
// TakeOver or Reset.
FacilitySaveData* FacilityManager::GetFacilityProgressData(FacilityType type) {
  const auto found = facilitiesProgressData.find(type);
  return found == facilitiesProgressData.end() ? nullptr : &found->second;
}

// Gates on Earth count, wherever the player is.
void FacilityManager::CheckFacilitiesRequirement() {
  const auto* earth = game->userData->gameplayData->GetWorldData(int(World::Earth));
  // Without data for Earth the count is 0, which only a requirement of 0 or less can meet.
  const auto gates = earth ? std::ranges::count_if(earth->counters, [](auto& gate) { return gate->isActive; }) : 0;
  for (FacilityType type : kFacilities) {
    // With a requirement of 3, two active gates keep the button hidden; the third puts the type up
    // for sale, unless it is already being built or owned.
    const bool isReady = gates >= GetFacilityData(type).buildRequirementValue && !GetFacilityProgressData(type) &&
                         !IsFacilityOwned(type);
    if (isReady) {
      // Keeps repeated checks from listing the type twice or saving without need.
      if (!IsFacilityAvailable(type)) {
        availableFacilities.push_back(type);
        Save();
      }
      const bool isShown = game->IsIn(World::Earth) && game->activityManager->CanAfford(GetFacilityBuildCost(type));
      ShowHUDNotification(type, isShown, false);
    }
    game->airportStation->ShowFacilityBuyButton(type, isReady);
  }
}

void FacilityManager::RefreshFacilities() {
  for (FacilityType type : kFacilities) Refresh(type);
}

void FacilityManager::Refresh(FacilityType type) {
  const auto* building = GetFacilityProgressData(type);
  // No entry means either not yet bought or already owned; RefreshBuildingState tells these apart
  // by asking for ownership.
  RefreshBuildingState(type, building ? building->buildState : BuildState::None);
}

void FacilityManager::RefreshBuildingState(FacilityType type, BuildState state) {
  const AirportStation& port = *game->airportStation;
  const bool isOwned = IsFacilityOwned(type);
  if (type == FacilityType::HRStation) port.hrStation->SetBuildingState(isOwned, state);
  if (type == FacilityType::Exploration) port.explorationStation->SetBuildingState(isOwned, state);
  if (type == FacilityType::Research) port.researchStation->SetBuildingState(isOwned, state);

  // Two things deserve a notice on Earth: a building for sale and a box waiting to be opened. A
  // running construction gives none.
  const bool isOffered = IsFacilityAvailable(type) && state == BuildState::None;
  const bool isDelivered = state == BuildState::WaitingActivation;
  ShowHUDNotification(type, game->IsIn(World::Earth) && (isOffered || isDelivered), isDelivered);
}

void FacilityManager::ShowHUDNotification(FacilityType type, bool isShow, bool isReady) {
  HUD& hud = *game->uiManager->hud;
  if (type == FacilityType::HRStation) hud.ShowHRBuildReadyNotification(isShow);
  if (type == FacilityType::Exploration) hud.ShowExpeditionReadyNotification(isShow, isReady);
  if (type == FacilityType::Research) hud.ShowResearchBuildReadyNotification(isShow);
}

// ---- building

void FacilityManager::Buildfacility(FacilityType type) {
  // Stops a second purchase: once bought, the type is no longer in availableFacilities.
  if (!IsFacilityAvailable(type)) return;
  // Shared by the progress entry and the schedule, so the countdown on the site and the finishing
  // callback follow the same timer.
  const auto timer = std::make_shared<Timer>(GetFacilityData(type).buildTime, *game->timeManager);
  facilitiesProgressData[type] = {type, BuildState::Building, timer};
  std::erase(availableFacilities, type);
  Save();
  game->scheduleManager->RegisterTimer(timer, {this, &FacilityManager::FinishConstruction, type});
  RefreshBuildingState(type, BuildState::Building);
  game->airportStation->ShowFacilityBuyButton(type, false);
  game->soundManager->playSFX(SoundManager::SFX::StartBuildCounterOrRocket);
}

void FacilityManager::FinishConstruction(FacilityType type) {
  auto* building = GetFacilityProgressData(type);
  // The callback carries the type instead of a pointer, so it does nothing if the entry has gone
  // in the meantime.
  if (!building) return;
  building->buildState = BuildState::WaitingActivation;
  Save();
  RefreshBuildingState(type, BuildState::WaitingActivation);
}

// The new owner sees the building when the box has burst.
void FacilityManager::ActivateFacility(FacilityType type) {
  const auto* building = GetFacilityProgressData(type);
  if (!building || building->buildState != BuildState::WaitingActivation || IsFacilityOwned(type)) return;
  // Ownership is recorded before the animation, so it does not depend on the delayed call below,
  // which only updates the view and the features.
  TakeOver(type);
  game->GetEngine().tweens.Call(AnimationConfig::DELAY_UNBOX_LONG, [this, type] { Open(type); });
}

void FacilityManager::SkipWaitingConstruction(FacilityType type) {
  const auto* building = GetFacilityProgressData(type);
  if (!building) return;
  // Must precede TakeOver, which erases the entry and leaves the building pointer dangling.
  game->scheduleManager->UnregisterTimer(building->buildTimer);
  TakeOver(type);
  Open(type);
  game->cloudSave->AutoSaveCloud();
}

void FacilityManager::BuildFacilityAutoFinish(FacilityType type) {
  // Nothing is ever entered in facilitiesProgressData on this path, so there is no timer to cancel
  // and no box to open.
  if (!IsFacilityAvailable(type)) return;
  TakeOver(type);
  game->airportStation->ShowFacilityBuyButton(type, false);
  Open(type);
}

// Adds the type without looking for a duplicate; callers first make sure that it is for sale or in
// progress.
void FacilityManager::TakeOver(FacilityType type) {
  std::erase(availableFacilities, type);
  facilitiesProgressData.erase(type);
  ownedFacilities.push_back(type);
  Save();
}

void FacilityManager::Open(FacilityType type) {
  // Reads ownership, so it shows the finished house only if TakeOver has run before.
  Refresh(type);
  game->featureManager->CheckUnlock();
}

void FacilityManager::SetUnlocked() {
  const std::pair<Feature::Type, FacilityType> homes[] = {{Feature::SpecialManager, FacilityType::HRStation},
                                                          {Feature::Exploration, FacilityType::Exploration},
                                                          {Feature::Research, FacilityType::Research}};
  // Derives ownership from the open features; the check keeps a repeated call from adding a type
  // twice.
  for (auto& [feature, type] : homes)
    if (game->featureManager->IsFeatureUnlocked(feature) && !IsFacilityOwned(type)) ownedFacilities.push_back(type);
  RefreshFacilities();
  Save();
}

// ---- timers

void FacilityManager::ContinueFacilityBuildProgress() {
  // Registers the timers of loaded buildings, which Reset leaves alone. A box in WaitingActivation
  // has finished its countdown and needs none.
  for (auto& [type, building] : facilitiesProgressData)
    if (building.buildState == BuildState::Building)
      game->scheduleManager->RegisterTimer(building.buildTimer, {this, &FacilityManager::FinishConstruction, type});
}

// Has to run before Reset clears the map, since the timers to unregister are found through its
// entries.
void FacilityManager::StopTimer() {
  for (auto& [type, building] : facilitiesProgressData)
    if (building.buildState == BuildState::Building) game->scheduleManager->UnregisterTimer(building.buildTimer);
}
