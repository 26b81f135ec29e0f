/*
 * Decides which features are open and carries out what their opening brings. CheckUnlock tests the
 * closed ones with IsMet and hands those that pass to UnlockFeature, which extends the open list,
 * refreshes the screens, welcomes the feature and writes the progress record. Reset rebuilds the
 * list from that record, so it has to run again when the player's data has been replaced. Rules
 * look at the current world, while the open list belongs to the player.
 */
#include "core/economy/FeatureManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/BuildState.h"
#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureData.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "departures/attractions/FlyingItemManager.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/event/EventWorldManager.h"
#include "progression/missions/MissionData.h"
#include "progression/missions/MissionManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// Defined here because the header only declares FeatureData, and the vector needs the complete
// type to destroy its rows.
FeatureManager::FeatureManager() = default;
FeatureManager::~FeatureManager() = default;

void FeatureManager::Init() {
  Reset();
  isAllFeatureUnlocked = false;
  isInit = true;
}

// An open feature may fail its rule in the current world, so the saved active list counts as well
// as the saved result of the rule.
void FeatureManager::Reset() {
  listFeature = game->dbManager->GetFeatureDB();
  listActiveFeature.clear();
  const FeatureProgress& saved = *game->userData->gameplayData->featureProgress;
  for (const FeatureStatus& status : saved.featureStatus)
    if (status.isUnlocked || std::ranges::count(saved.activeFeatures, status.feature))
      listActiveFeature.push_back(status.feature);
  isCashTruckUnlocked = IsFeatureUnlocked(Feature::CashTruck);
}

bool FeatureManager::IsFeatureUnlocked(Feature::Type type) const {
  return std::ranges::count(listActiveFeature, type) > 0;
}

// Null when the table has no such row. The pointer leads into listFeature, so it must not be kept
// across a Reset.
const FeatureData* FeatureManager::GetFeature(Feature::Type type) const {
  const auto found = std::ranges::find(listFeature, type, &FeatureData::feature);
  return found == listFeature.end() ? nullptr : &*found;
}

bool FeatureManager::IsMet(const FeatureData& rule) const {
  const PlayerData& player = *game->userData->gameplayData;
  const PlayerWorldData& world = *player.currentWorldData;
  switch (rule.unlockMode) {
    case Feature::UnlockMode::LifetimeEarning:
      // A value of 6 asks for 10^6, that is 1,000,000 earned.
      return player.lifetimeEarning >= std::pow(10, rule.value);
    case Feature::UnlockMode::GateCount: {
      const auto gates = std::ranges::count_if(world.counters, [](auto& gate) { return gate->isActive; });
      const CounterStationProgress& hall = *world.counterStationProgress;
      const bool hallGrows = hall.isBigCounterStation || hall.bigStationBuildState != BuildState::None;
      // VIP with exactly 4 active gates also needs a big hall, or one whose building has begun.
      // With a value of 4, four gates and a small hall fail, while a fifth gate passes whatever
      // the hall is.
      return gates >= rule.value && (gates != 4 || rule.feature != Feature::VIP || hallGrows);
    }
    case Feature::UnlockMode::TrainLevel:
      return world.transportStation->level >= rule.value;
    case Feature::UnlockMode::FirstRocketLevel: {
      const auto& rockets = world.rocketStation->rocketItems;
      return !rockets.empty() && rockets[0]->level >= rule.value;
    }
    case Feature::UnlockMode::ExplorationCount:
      return player.redStone + player.greenStone + player.blueStone + player.yellowStone > 0;
    case Feature::UnlockMode::Tutorial:
      return game->tutorialManager->IsDone(TutorialEvent(rule.value));
    case Feature::UnlockMode::ItemCount:
      return player.lifeTimeItemCount >= rule.value;
    case Feature::UnlockMode::Facility:
      return game->facilityManager->IsFacilityOwned(FacilityType(rule.value));
    case Feature::UnlockMode::SpaceportLevel:
      // The event world also waits for the ExpandLand step, however high the level.
      return world.airportLevelData->level >= rule.value &&
             (rule.feature != Feature::EventWorld || game->tutorialManager->IsDone(TutorialEvent::ExpandLand));
  }
  return false;
}

void FeatureManager::CheckUnlock() {
  if (!game->IS_GAME_READY) return;
  if (game->dbManager->GetDBConfigValue(DBConfigType::UnlockAllFeature)) {
    // The flag is set before the call, so this runs once per Init; Reset leaves the flag alone.
    if (!std::exchange(isAllFeatureUnlocked, true)) UnlockAllFeature();
    return;
  }
  const bool onEarth = game->IsIn(World::Earth);
  // Away from Earth only Inventory can open. Features that are open already are passed over before
  // their rule is worked out.
  for (const FeatureData& rule : listFeature)
    if ((onEarth || rule.feature == Feature::Inventory) && !IsFeatureUnlocked(rule.feature) && IsMet(rule))
      UnlockFeature(rule.feature);
}

void FeatureManager::UnlockFeature(Feature::Type type) {
  // Duplicates are not checked here, so callers ask IsFeatureUnlocked first. The entry comes
  // before the refreshes, so that they already find the feature open.
  listActiveFeature.push_back(type);
  if (game->IS_GAME_READY) {
    game->uiManager->RefreshFeature();
    game->airportStation->RefreshFeature();
    game->activityManager->RefreshOffers();
    Welcome(type);
  }
  Save();
}

void FeatureManager::UnlockAllFeature() {
  for (const FeatureData& rule : listFeature)
    if (!IsFeatureUnlocked(rule.feature)) UnlockFeature(rule.feature);
  game->facilityManager->SetUnlocked();
}

void FeatureManager::Save() {
  FeatureProgress& saved = *game->userData->gameplayData->featureProgress;
  saved.featureStatus.clear();
  // This is the rule's result in the current world, which can be false for an open feature;
  // activeFeatures keeps that one open.
  for (const FeatureData& rule : listFeature) saved.featureStatus.push_back({rule.feature, IsMet(rule)});
  saved.activeFeatures = listActiveFeature;
}

// What a feature brings when it opens.
void FeatureManager::Welcome(Feature::Type type) {
  PlayerData& player = *game->userData->gameplayData;
  switch (type) {
    case Feature::IapPack:
      game->uiManager->hud->RefreshFreeStoreNotif();
      game->uiManager->hud->ShowIAPPackNotification(true);
      game->dailyRewardManager->RefreshReward();
      break;
    case Feature::Booster:
      game->dailyRewardManager->RefreshReward();
      break;
    case Feature::Store:
      // The amount doubles as the mark that the gift was given: once it is above 0, another
      // opening adds nothing.
      if (player.gemsFromInitial == 0) {
        player.gemsFromInitial = game->main->gameConfig->generalConfig.initialGems;
        game->activityManager->AddGems(player.gemsFromInitial, "Initial");
      }
      game->uiManager->hud->ShowIAPPackNotification(true);
      game->dailyRewardManager->RefreshReward();
      break;
    case Feature::CashTruck:
      if (std::exchange(isCashTruckUnlocked, true)) break;
      game->flyingItemManager->AddItem(false);
      game->flyingItemManager->SetupTimer(false);
      break;
    case Feature::Mission:
      IssueMissions();
      break;
    case Feature::EventWorld:
      // When the event has finished, the opening is neither tracked nor shown.
      if (game->eventWorldManager->state == EventWorldState::Finish) break;
      game->main->gameSupport->trackingHandler->TrackUnlockEvent();
      game->uiManager->ShowHUDEvent(game->eventWorldManager->state);
      break;
    default:
      break;
  }
}

void FeatureManager::IssueMissions() {
  const auto& missions = game->missionManager->currActiveMissionDataList;
  // Only the first mission is introduced, but all are issued; an empty list has no first one to
  // show.
  if (!missions.empty()) game->uiManager->hud->ShowMissionIntroduction(*missions[0]);
  for (auto& mission : missions) game->missionManager->Issue(*mission);
}
