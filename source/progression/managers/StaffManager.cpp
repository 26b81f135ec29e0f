/*
 * Keeps one StaffData for each row of the manager table and ties places and skills to scene, save
 * and interface. Init() builds the objects; Reset() hands them the records of a save, writes the
 * list back, then resumes skills and shows figures. AssignManager() empties one place before it
 * fills another. ActivateEffect() starts a skill and announces it, while StaffData keeps the
 * timers. Other code holds plain pointers to the managers, so staffData must not lose entries
 * while the game runs.
 */
#include "progression/managers/StaffManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/worlds/World.h"
#include "ground/scene/AirportStation.h"
#include "ground/staff/Staff.h"
#include "popups/managers/PopupHrd.h"
#include "progression/managers/StaffData.h"
#include "progression/missions/MissionManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

StaffManager::StaffManager() = default;
StaffManager::~StaffManager() = default;

void StaffManager::Init() {
  // Appends without clearing, so it may run only once. The unique_ptr keeps each object at its
  // address while the vector grows.
  for (const ManagerData& row : game->dbManager->GetManagerDB())
    staffData.push_back(std::make_unique<StaffData>(*game, row));
  Reset();
}

// Managers who have left the table are dropped from the save, new ones begin at level 0.
void StaffManager::Reset() {
  const auto& saved = game->userData->gameplayData->staffProgress->staffSaveData;
  newStaffData.clear();
  for (auto& manager : staffData) {
    const auto found = std::ranges::find(saved, manager->ID(), &StaffSaveData::id);
    // A record found in the save is shared, not copied, so later changes reach it directly. If an
    // id occurs twice, the first record counts.
    manager->Load(found == saved.end() ? std::make_shared<StaffSaveData>(StaffSaveData{.id = manager->ID()}) : *found);
    if (manager->SaveData->state == StaffState::New) newStaffData.push_back(manager.get());
  }
  // The saved list may be rebuilt only after the loop: by then each manager holds his record by
  // shared_ptr, so clearing the list loses none. Skills and figures come last because they need
  // the loaded places.
  SaveStaffData();
  SetAssignedStaff();
}

void StaffManager::SaveStaffData() {
  auto& saved = game->userData->gameplayData->staffProgress->staffSaveData;
  saved.clear();
  for (auto& manager : staffData) saved.push_back(manager->SaveData);
}

void StaffManager::SetAssignedStaff() {
  for (auto& manager : staffData) {
    // Managers in other worlds resume too, as their timers must still end; only the figure depends
    // on the current world.
    manager->ResumeSkill();
    if (manager->Unlocked() && manager->IsInCurrentWorld())
      game->airportStation->ShowStaff(manager->DBData.station, manager->SaveData->assignId, *manager);
  }
}

StaffData* StaffManager::GetStaffData(const std::string& id) const {
  const auto found = std::ranges::find(staffData, id, [](auto& manager) { return manager->ID(); });
  return found == staffData.end() ? nullptr : found->get();
}

bool StaffManager::HasUnlockedManager() const {
  return std::ranges::any_of(staffData, [](auto& manager) { return manager->Unlocked(); });
}

StaffData* StaffManager::GetAssigned(StationName station, int slot) const {
  // Slots repeat across stations and worlds, so all three must match. Slot -1 finds nobody, since
  // IsInCurrentWorld() asks for a place first.
  const auto found = std::ranges::find_if(staffData, [&](auto& manager) {
    return manager->DBData.station == station && manager->SaveData->assignId == slot && manager->IsInCurrentWorld();
  });
  return found == staffData.end() ? nullptr : found->get();
}

bool StaffManager::IsBoosting(StationName station, int slot, Buff::Effect effect) const {
  const StaffData* manager = GetAssigned(station, slot);
  return manager && manager->SaveData->state == StaffState::SkillActive &&
         (manager->GetBuffEffect1Type() == effect || manager->GetBuffEffect2Type() == effect);
}

// ---- places

void StaffManager::AssignManager(StaffData* assignedStaff, StaffData* newStaff, int assignId) {
  // Goes first, since both may share a slot: the old figure has to be hidden before the new one is
  // shown there.
  if (assignedStaff) Vacate(*assignedStaff);
  if (!newStaff) return;
  const int world = game->userData->gameplayData->currentWorld;
  newStaff->AssignToStation(assignId, world);
  game->airportStation->ShowStaff(newStaff->DBData.station, assignId, *newStaff);
  if (world != int(World::Event)) return;
  // HasPlace() consults this list when a save is loaded; an event worker missing from it would
  // lose his place.
  auto& freedAtTheEnd = game->userData->gameplayData->GetWorldData(world)->eventData->assignedStaffIds;
  if (!std::ranges::count(freedAtTheEnd, newStaff->ID())) freedAtTheEnd.push_back(newStaff->ID());
}

// The event remembers who works there, to free them at its end.
void StaffManager::Vacate(StaffData& manager) {
  // The order matters: ending the skill needs the figure to stop its animation, and hiding the
  // figure needs the slot, which UnassignFromStation() clears at the end.
  manager.ForceDeactivateEffect();
  if (manager.IsInCurrentWorld()) game->airportStation->HideStaff(manager.DBData.station, manager.SaveData->assignId);
  if (manager.SaveData->assignWorldId == int(World::Event))
    if (auto* event = game->userData->gameplayData->GetWorldData(int(World::Event)))
      std::erase(event->eventData->assignedStaffIds, manager.ID());
  manager.UnassignFromStation();
}

// ---- skills

static UsageCounts::Count CountOf(Buff::Effect effect, StationName station) {
  using Counts = TrackingDataGamePlay;
  const auto pick = [station](UsageCounts::Count gate, UsageCounts::Count train, UsageCounts::Count rocket) {
    return station == StationName::GateKeeper ? gate : station == StationName::TrainOperator ? train : rocket;
  };
  switch (effect) {
    case Buff::Effect::ReduceUpgradePrice:
      return pick(&Counts::user_ui_activateManager_gatePrice, &Counts::user_ui_activateManager_trainPrice,
                  &Counts::user_ui_activateManager_rocketPrice);
    case Buff::Effect::IncreaseTicketPrice:
      // Counted for the gate whatever the station.
      return &Counts::user_ui_activateManager_gateTicket;
    case Buff::Effect::AddPassenger:
      return pick(nullptr, &Counts::user_ui_activateManager_trainPassanger,
                  &Counts::user_ui_activateManager_rocketPassanger);
    case Buff::Effect::ReduceProcessTime:
      return pick(&Counts::user_ui_activateManager_gateSpeed, &Counts::user_ui_activateManager_trainSpeed,
                  &Counts::user_ui_activateManager_rocketSpeed);
    // A manager with a single effect gets here with NONE, so UsageCounts::Of() is also called with
    // nullptr.
    default:
      return nullptr;
  }
}

void StaffManager::ActivateEffect(StaffData& manager) {
  // Refused unless the skill is ready, so a second press neither counts nor plays a sound.
  if (!manager.ActivateEffect()) return;
  game->uiManager->RefreshPanel();
  for (Buff::Effect effect : {manager.GetBuffEffect1Type(), manager.GetBuffEffect2Type()})
    ++UsageCounts::Of(*game, CountOf(effect, manager.DBData.station));
  if (Staff* figure = manager.GetFigure()) figure->StartAnimationSkillActivated();
  game->missionManager->OnActivateManagerSkill(manager.DBData);
  game->soundManager->playSFX(SoundManager::SFX::UseManagerSkill);
}

void StaffManager::WatchVideoReduceStaffCooldown(bool skipVideo, const std::string& id, int assignId) {
  // Holds its own copy of the id, as the reward may come after the caller's string is gone.
  const auto reduce = [this, id] { ReduceStaffCooldownTimerByPercentage(id); };
  if (skipVideo) return reduce();
  game->main->gameSupport->adsHandler->ShowVideoForReward(
      assignId == -1 ? "Reduce Resting Manager Cooldown" : "Reduce Stationed Manager Cooldown", reduce);
}

void StaffManager::ReduceStaffCooldownTimerByPercentage(const std::string& id) {
  StaffData* manager = GetStaffData(id);
  if (manager && manager->Unlocked()) manager->ReduceCooldown();
}

// ---- new ones

void StaffManager::AssignNewStaffFlag(StaffData& manager) {
  // The list only mirrors the saved state New, which AddExp() sets beforehand; Reset() rebuilds it
  // from there.
  if (!std::ranges::count(newStaffData, &manager)) newStaffData.push_back(&manager);
  RefreshNewStaffNotifs();
}

void StaffManager::TurnOffStaffNewFlag(StaffData& manager) {
  // Overwrites whatever state he is in. On a running skill the phase would be lost, which is why
  // AssignToStation() asks for New first.
  manager.SaveData->state = StaffState::Idle;
  std::erase(newStaffData, &manager);
  RefreshNewStaffNotifs();
}

void StaffManager::RefreshNewStaffNotifs() {
  game->uiManager->popupHrd->RefreshNotifs();
  game->uiManager->popupHrd->RefreshItems();
}

// ---- for those who try the game out

StaffData* StaffManager::FindForDebug(const std::string& id) const {
  const auto found = std::ranges::find(staffData, TextUtil::ToUpper(id),
                                       [](auto& manager) { return TextUtil::ToUpper(manager->ID()); });
  return found == staffData.end() ? nullptr : found->get();
}

void StaffManager::UnlockManager(const std::string& id) {
  StaffData* manager = FindForDebug(id);
  if (manager && !manager->Unlocked()) manager->AddExp(manager->ExpToNextLevel());
}

void StaffManager::FinishCooldownManager(const std::string& id) {
  if (StaffData* manager = FindForDebug(id)) manager->FinishCooldown();
}

void StaffManager::LevelupManager(const std::string& id) {
  // At the highest level this adds 999 to exp and the level stays.
  if (StaffData* manager = FindForDebug(id)) manager->AddExp(manager->ExpToNextLevel());
}
