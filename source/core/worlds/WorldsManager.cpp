/*
 * Keeps the worlds of the save in step with the settings table: which are owned, being built, for
 * sale, or have something waiting. The records live in the player's data; what is kept here is the
 * table and the scene's objects. Init must run first, for it loads the table and completes the
 * slots that the other methods index. LateInit then listens for money and hands running builds
 * back to the schedule. A purchase goes from UnlockWorld through the build timer to
 * OnWorldBuildTimerFinished, which the shortcuts call directly.
 */
#include "core/worlds/WorldsManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSettingData.h"
#include "engine/base/Format.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterData.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "popups/worlds/PopupMap.h"
#include "popups/worlds/PopupSpacePortOpening.h"
#include "progression/missions/MissionManager.h"
#include "services/analytics/TrackingDataGamePlay.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

BIND(WorldsManager, Component, carContainer, airportShape)

void WorldsManager::Init() {
  worldSettingData = game->dbManager->GetWorldSettingDB();
  // The slots are completed before the search below, so that a save without any record still has a
  // first world to be found.
  UpdateWorldDataWithNewWorld();
  PlayerData& player = *game->userData->gameplayData;
  game->dbManager->LoadWorldDB(player.currentWorld, false);
  // The current record is the slot itself and no copy: what the game changes there is what the
  // other methods read through Slot.
  for (auto& slot : player.worldData)
    if (slot->id == player.currentWorld) player.currentWorldData = slot;
}

// Slot i belongs to member i of the World enumeration, so the order of the members is part of the
// save's format, and the event must stay the last of them. Running it again does no harm: existing
// records stay, and only what is lacking is filled in.
void WorldsManager::UpdateWorldDataWithNewWorld(std::shared_ptr<PlayerWorldData> eventSlot) {
  PlayerData& player = *game->userData->gameplayData;
  auto& slots = player.worldData;
  if (slots.empty()) {
    const bool hasPlayed = player.lastPlayedTime > 0;  // the record of the first port has been lost
    if (hasPlayed) game->main->gameSupport->trackingHandler->TrackWorldsManagerBug();
    slots.push_back(std::make_shared<PlayerWorldData>());
    // The first world is neither bought nor built, and nobody is greeted there:
    // CheckNewSpaceportOpening finds its flag already down.
    slots[0]->unlocked = slots[0]->buildFinish = true;
    slots[0]->firstTimeOpen = false;
  }
  constexpr auto& kWorlds = Enum::kMembers<World>;
  while (slots.size() < kWorlds.size()) slots.push_back(std::make_shared<PlayerWorldData>());

  for (size_t i = 0; i < kWorlds.size(); ++i) {
    const auto& [world, name] = kWorlds[i];
    // A named event record wins over the given one. This has to come before the name is filled in
    // below, or no slot would be nameless any more.
    if (slots[i]->worldName.empty() && world == World::Event && eventSlot) slots[i] = eventSlot;
    slots[i]->id = int(world);
    if (slots[i]->worldName.empty()) slots[i]->worldName = name;
  }
  PlayerWorldData& event = *slots[kWorlds.size() - 1];
  if (!event.eventData) event.eventData = std::make_shared<EventWorldData>();
  // Set on each run, since the slot may just have been replaced and the owner must be the record
  // that is in the list now.
  event.eventData->owner = &event;
}

void WorldsManager::LateInit() {
  game->activityManager->onUpdateMoney.Add({this, &WorldsManager::CheckMoneyAbleUnlockWorld});
  // Once by hand, because the money may already suffice and the callback waits for the next
  // change.
  CheckMoneyAbleUnlockWorld();
  ResumeWorldBuildTimers();
  Reset();
}

// Land, cars and strollers change with the models of the world.
void WorldsManager::Reset() { carContainer->SetActive(World(GetCurrentActiveWorld()) != World::Event); }

// ---- answers

const WorldSettingData& WorldsManager::Setting(int index) const { return worldSettingData.at(size_t(index)); }
// Const only for the manager: the record belongs to the save, and callers may change it.
PlayerWorldData& WorldsManager::Slot(int index) const { return *game->userData->gameplayData->GetWorldData(index); }

int WorldsManager::GetCurrentActiveWorld() const { return game->userData->gameplayData->currentWorldData->id; }

// The first world has no port before it, so the answer is no and Slot isn't asked for -1. It
// counts as available only because it is unlocked.
bool WorldsManager::IsRequirementsMet(int index) const {
  return index >= 1 && Slot(index - 1).airportLevelData->level >= Setting(index).levelRequirement;
}

Cost WorldsManager::GetWorldCost(int index) const {
  const WorldSettingData& world = Setting(index);
  return {world.unlockPrice, world.redStonePrice, world.blueStonePrice, world.greenStonePrice, world.yellowStonePrice};
}

bool WorldsManager::CanPurchaseUnlockWorld(int index) const {
  return game->activityManager->CanAfford(GetWorldCost(index));
}

int64_t WorldsManager::GetWorldBuildTime(int index) const { return int64_t(Setting(index).buildTime); }
int WorldsManager::GetWorldCount() const { return int(worldSettingData.size()); }

int WorldsManager::GetAvailableWorldCount() const {
  int count = 0;
  // Adds 1 or 0. With the first world owned, the second within reach and the third not, the count
  // is 2.
  for (int i = 0; i < GetWorldCount(); ++i) count += Slot(i).unlocked || IsRequirementsMet(i);
  return count;
}

// Counts from the last claim up to now, so the amount has to be read before a claim moves that
// time.
double WorldsManager::GetWorldOfflineEarning(int index) const {
  const PlayerWorldData& world = Slot(index);
  return game->earningManager->CalculateOfflineEarningIf(world, game->timeManager->now - world.lastClaimedTime);
}

bool WorldsManager::IsProgressCompleteOnWorld(int worldId) const {
  const PlayerData& player = *game->userData->gameplayData;
  const PlayerWorldData& world = Slot(worldId);
  // A build that has run out counts even while its state still says Building. With a finish at
  // 5000 it waits from 5000 on, not from 5001.
  const auto waits = [now = game->timeManager->now](BuildState state, const Timer& build) {
    return state == BuildState::WaitingActivation || (state == BuildState::Building && build.Finish() <= now);
  };
  // Counters, transport and rockets share the same two field names; the hall has names of its own
  // and is passed to waits by hand.
  const auto isDelivered = [&](auto& station) { return waits(station->buildState, *station->buildTimer); };
  const CounterStationProgress& hall = *world.counterStationProgress;
  // While the port itself is being built nothing in it can wait, whatever its stations say.
  const bool isBuilt = world.unlocked && world.buildTimer->remaining <= 0;
  return isBuilt && (std::ranges::any_of(world.counters, isDelivered) || isDelivered(world.transportStation) ||
                     std::ranges::any_of(world.rocketStation->rocketItems, isDelivered) ||
                     waits(hall.bigStationBuildState, *hall.bigStationTimer) ||
                     std::ranges::count(player.spaceportFacilityProgress->facilityProgress,
                                        BuildState::WaitingActivation, &FacilitySaveData::buildState));
}

bool WorldsManager::IsReadyElsewhere(int worldId) const {
  return worldId != GetCurrentActiveWorld() && IsProgressCompleteOnWorld(worldId);
}

// The event's port has no place on the map, which tells of them.
bool WorldsManager::IsProgressCompleteOnAnotherWorld() const {
  return std::ranges::any_of(game->userData->gameplayData->worldData,
                             [this](auto& slot) { return !slot->IsEventWorld() && IsReadyElsewhere(slot->id); });
}

// ---- names

std::string WorldsManager::GetWorldName(int world) const { return TextUtil::ToUpper(GetWorldPortName(world)); }

std::string WorldsManager::GetWorldPlanetName(int index) const { return Format("{0} STATION", GetWorldName(index)); }

std::string WorldsManager::GetWorldPortName(int index) const {
  // The event is answered before the table is asked, because Setting throws for an index that has
  // no row.
  return World(index) == World::Event ? "Candy Night" : Setting(index).worldName;
}

std::string WorldsManager::GetColoredWorldPortName(int index, const std::string& suffix) const {
  // The suffix stands inside the colored part. Index 1 is written in fc9049, any other in 00c4d2.
  return Format("<color=#{1}>{0}{2}</color>", GetWorldPortName(index), index == 1 ? "fc9049" : "00c4d2", suffix);
}

// ---- buying and building

void WorldsManager::CheckMoneyAbleUnlockWorld() {
  const PlayerData& player = *game->userData->gameplayData;
  // Starts at 1, since the first world is never for sale.
  for (int i = 1; i < GetWorldCount(); ++i)
    if (!Slot(i).unlocked && player.currentMoney >= Setting(i).unlockPrice && IsRequirementsMet(i)) ShowNews();
}

void WorldsManager::ShowNews() const {
  // With the map open the player sees the news there, so the button gets no mark.
  if (!game->uiManager->popupMap->isShowing) game->uiManager->hud->ShowButtonMapNotifRed();
}

void WorldsManager::UnlockWorld(int index) {
  PlayerWorldData& world = Slot(index);
  world.unlocked = true;
  game->soundManager->playSFX(SoundManager::SFX::BuyNewAirport);
  // The table counts in seconds and the timer in milliseconds. The same callback is registered
  // again by ResumeWorldBuildTimers after a restart.
  game->scheduleManager->StartTimer(world.buildTimer, GetWorldBuildTime(index) * TimeUtil::secondMS,
                                    {this, &WorldsManager::OnWorldBuildTimerFinished, index});

  TrackingHandler& tracking = *game->main->gameSupport->trackingHandler;
  const std::string planet = game->dbManager->GetCounterDB().at(size_t(index)).planetID;
  tracking.TrackUnlockWorld(index, Say("PLANET_" + planet));
  tracking.TrackStartTimer(UpgradeTimerStation::UnlockWorld, UpgradeTimerPosition::Unlock, index, 0,
                           GetWorldBuildTime(index));
}

// No timer is started, so there is none to take off the schedule, unlike in FinishBuildingOnWorld.
void WorldsManager::UnlockWorldAutoFinish(int index) {
  Slot(index).unlocked = true;
  OnWorldBuildTimerFinished(index);
}

void WorldsManager::FinishBuildingOnWorld(int index) {
  // Has to come first: the next call puts a new timer into the slot, and the old one could then no
  // longer be reached to stop its callback.
  game->scheduleManager->UnregisterTimer(Slot(index).buildTimer);
  OnWorldBuildTimerFinished(index);
}

void WorldsManager::OnWorldBuildTimerFinished(int index) {
  // The slot gets a fresh timer, by which ResumeWorldBuildTimers knows that nothing is being
  // built. The old one is held for the report below, where its remaining time tells how much was
  // skipped.
  const auto build = std::exchange(Slot(index).buildTimer, std::make_shared<Timer>());
  game->uiManager->popupMap->RefreshAllWorldItems();
  game->missionManager->OnUnlockWorld();
  ShowNews();
  game->main->gameSupport->trackingHandler->TrackFinishTimer(
      UpgradeTimerStation::UnlockWorld, UpgradeTimerPosition::Unlock, index, 0, build->duration / TimeUtil::secondMS,
      build->remaining / TimeUtil::secondMS);
}

void WorldsManager::ResumeWorldBuildTimers() {
  for (int i = 0; i < GetWorldCount(); ++i) {
    // A copy of the pointer, because finishing replaces the slot's timer during this pass.
    const std::shared_ptr<Timer> build = Slot(i).buildTimer;
    if (build->duration == 0) continue;
    if (build->Refresh(*game->timeManager))
      FinishBuildingOnWorld(i);  // the schedule may be about to find out, too
    else
      game->scheduleManager->RegisterTimer(build, {this, &WorldsManager::OnWorldBuildTimerFinished, i});
  }
}

// Takes the timers off the schedule but leaves them in their slots, so ResumeWorldBuildTimers can
// pick them up again.
void WorldsManager::UnregisterAllWorldBuildTimers() {
  for (auto& slot : game->userData->gameplayData->worldData) game->scheduleManager->UnregisterTimer(slot->buildTimer);
}

// ---- visits

// The time with the multiplier is used up by what was paid, or the next claim would count it again.
void WorldsManager::ClaimOfflineEarningOnWorld(int index, vec2 buttonPosition) {
  PlayerWorldData& world = Slot(index);
  const double amount = GetWorldOfflineEarning(index);
  game->activityManager->AddMoney(amount, true);
  // Only after the amount is fixed, or no time would have passed and nothing would be earned.
  world.lastClaimedTime = game->timeManager->now;
  world.earningMultiplierProgress->multiplierTimer->Refresh(*game->timeManager);
  game->SaveWhilePlaying();

  // The toast shows the bonus in whole percent: 1.25 gives 0.25, then 25.5, then 25. A multiplier
  // below 1 shows as 0.
  const float bonus = std::max(game->earningManager->GetPermanentOfflineEarningMultiplier() - 1, 0.f);
  game->uiManager->ShowToastCash(amount, buttonPosition, std::floor(bonus * 100 + 0.5f));
  TrackingDataGamePlay& counts = GamePlayData(*game);
  if (World(index) == World::Earth) ++counts.user_ui_claimOfflineEarning_earth_maps;
  if (World(index) == World::Mars) ++counts.user_ui_claimOfflineEarning_mars_maps;
}

bool WorldsManager::CheckNewSpaceportOpening(int index) {
  // The flag falls as it is read, so a second call returns false even while the popup is still
  // open.
  if (!std::exchange(Slot(index).firstTimeOpen, false)) return false;
  game->uiManager->popupSpacePortOpening->Show(
      [this, index] { game->uiManager->popupLoadingSwitchWorld->ShowPopup(index, true, true); });
  return true;
}
