// A manager at work: his place and his skill.
#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "engine/base/Enum.h"
#include "ground/scene/AirportStation.h"
#include "ground/staff/Staff.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BuffManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

// Not so in a damaged record, or when he works in the event of another device.
static bool HasPlace(const StaffSaveData& manager, const PlayerData& player) {
  // An unknown world voids the place. In the event, the list that AssignManager() fills must name
  // him as well, so his own record is not enough.
  const PlayerWorldData* world = player.GetWorldData(manager.assignWorldId);
  return world && (!world->IsEventWorld() || std::ranges::count(world->eventData->assignedStaffIds, manager.id));
}

void StaffData::Load(std::shared_ptr<StaffSaveData> record) {
  // The old save's timer must leave the scheduler while SaveData still points to it; on the first
  // load there is no record yet. The new record's timer is registered later, by ResumeSkill().
  if (SaveData) Withdraw();
  SaveData = std::move(record);
  if (!HasPlace(*SaveData, *game.userData->gameplayData)) SaveData->assignId = SaveData->assignWorldId = -1;
}

// ---- his place

bool StaffData::IsInCurrentWorld() const {
  return IsPlaced() && SaveData->assignWorldId == game.userData->gameplayData->currentWorld;
}

Staff* StaffData::GetFigure() const {
  return IsInCurrentWorld() ? game.airportStation->GetStaff(DBData.station, SaveData->assignId) : nullptr;
}

// Where the analytics keep who works at a station of Earth or Mars.
static std::string* Signboard(TrackingDataGamePlay& counted, StationName station, int slot, int world) {
  if (world != int(World::Earth) && world != int(World::Mars)) return nullptr;
  const bool isEarth = world == int(World::Earth);
  const auto pick = [slot](auto& earth, auto& mars, bool first) {
    // The bound comes from the Earth array, so the Mars one must be at least as long. A slot
    // outside it gives null, and the callers then write nothing.
    return slot >= 0 && slot < int(std::size(earth)) ? &(first ? earth : mars)[slot] : nullptr;
  };
  switch (station) {
    case StationName::GateKeeper:
      return pick(counted.user_managerGate, counted.user_world2_managerGate, isEarth);
    case StationName::TrainOperator:
      return isEarth ? &counted.user_managerTrain : &counted.user_world2_managerTrain;
    case StationName::AirTrafficOperator:
      return pick(counted.user_managerRocket, counted.user_world2_managerRocket, isEarth);
  }
  return nullptr;
}

void StaffData::AssignToStation(int stationId, int worldId) {
  if (auto* board = Signboard(GamePlayData(game), DBData.station, stationId, worldId)) *board = ID();
  game.main->gameSupport->trackingHandler->TrackManagerAssign(true, DBData);
  // Placing him counts as having looked at him: New becomes Idle, without which ActivateEffect()
  // would refuse his skill.
  if (SaveData->state == StaffState::New) game.staffManager->TurnOffStaffNewFlag(*this);
  SaveData->assignId = stationId;
  SaveData->assignWorldId = worldId;
}

void StaffData::UnassignFromStation() {
  if (IsPlaced()) {
    // Slot and world are needed here, before they are cleared below. A manager without a place is
    // not reported.
    auto* board = Signboard(GamePlayData(game), DBData.station, SaveData->assignId, SaveData->assignWorldId);
    if (board) *board = "null";
    game.main->gameSupport->trackingHandler->TrackManagerAssign(false, DBData);
  }
  SaveData->assignId = SaveData->assignWorldId = -1;
}

// ---- his skill

std::vector<std::pair<std::string, Buff>> StaffData::GetBuffs() const {
  // Indexed by StationName, so both orders must agree.
  constexpr Buff::Target kTargets[] = {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket};
  std::vector<std::pair<std::string, Buff>> buffs;
  const auto add = [&](ManagerEffect effect, Buff::Effect type, double value) {
    if (type == Buff::Effect::NONE) return;
    // The id joins manager and effect; OnEffectTimerExpired() builds the same one to remove the
    // buff. Places count from 1 here, so slot 0 becomes 1.
    buffs.emplace_back(
        ID() + "_" + std::string(Enum::Name(effect)),
        Buff(type, Buff::Scope::Single, float(value), kTargets[int(DBData.station)], SaveData->assignId + 1));
  };
  add(DBData.effect1, GetBuffEffect1Type(), GetEffect1Val());
  add(DBData.effect2, GetBuffEffect2Type(), GetEffect2Val());
  return buffs;
}

void StaffData::AddBuffs(bool isFromInit) {
  const auto timer = SaveData->effectActiveTime;
  // His buffs share one timer, so the callback can arrive more than once; the state check in
  // OnEffectTimerExpired() lets only the first through.
  for (auto& [id, buff] : GetBuffs())
    game.buffManager->AddTemporaryBuff(id, buff, timer, {this, &StaffData::OnEffectTimerExpired}, isFromInit);
}

void StaffData::Withdraw() { game.scheduleManager->UnregisterTimer(SaveData->effectActiveTime); }

// A timer that is known to the scheduler keeps its first callback, so each phase has one of its own.
void StaffData::StartPhase(StaffState phase, int64_t start, int seconds) {
  // Must come before the new timer is set, because Withdraw() unregisters whichever one SaveData
  // holds.
  Withdraw();
  SaveData->state = phase;
  // Widened before multiplying, since an int would overflow from 2,147,484 s on.
  SaveData->effectActiveTime = std::make_shared<Timer>(int64_t(seconds) * 1000, start, *game.timeManager);
}

void StaffData::AwaitEnd() {
  // Chosen by the state, so the phase has to be set before this is called.
  const auto onEnd = SaveData->state == StaffState::SkillActive ? &StaffData::OnEffectTimerExpired
                                                                : &StaffData::OnCooldownTimerExpired;
  game.scheduleManager->RegisterTimer(SaveData->effectActiveTime, {this, onEnd});
}

bool StaffData::ActivateEffect() {
  // NONE and New are refused too, not just a running or resting skill.
  if (SaveData->state != StaffState::Idle) return false;
  StartPhase(StaffState::SkillActive, game.timeManager->now, DBData.effectDuration);
  AddBuffs(false);
  AwaitEnd();
  return true;
}

void StaffData::OnEffectTimerExpired() {
  if (SaveData->state != StaffState::SkillActive) return;
  // Finish() is evaluated on the old timer before StartPhase() replaces it. The rest counts from
  // the end of the skill, not from this call: if the skill ended 100 s ago, a rest of 300 s has
  // 200 s left.
  StartPhase(StaffState::SkillCooldown, SaveData->effectActiveTime->Finish(), DBData.effectCooldown);
  for (auto& [id, buff] : GetBuffs()) game.buffManager->RemoveTemporaryBuff(id);
  AwaitEnd();
  game.uiManager->RefreshPanel();
  if (Staff* figure = GetFigure()) figure->StopAnimationSkillActivated();
}

void StaffData::OnCooldownTimerExpired() {
  // A late call, after the rest was cut short or a new skill began, changes nothing.
  if (SaveData->state == StaffState::SkillCooldown) SaveData->state = StaffState::Idle;
}

void StaffData::ForceDeactivateEffect() {
  Timer& timer = *SaveData->effectActiveTime;
  // Shortens the skill to the time already run, so that the rest begins now: stopped 10 s into 30
  // s, the duration becomes 10,000 ms. The clamp holds it between zero and full length if the
  // clock went back or the end has passed.
  if (SaveData->state == StaffState::SkillActive)
    timer.duration = std::clamp<int64_t>(game.timeManager->now - timer.start, 0, timer.duration);
  // Returns at once unless the skill was running, so a rest goes on untouched.
  OnEffectTimerExpired();
}

// It goes on in every world, and its effects where he stands.
void StaffData::ResumeSkill() {
  if (SaveData->state != StaffState::SkillActive && SaveData->state != StaffState::SkillCooldown) return;
  Withdraw();
  // The copy keeps start and duration but is a new object to the scheduler, so it can be
  // registered with a fresh callback.
  SaveData->effectActiveTime = std::make_shared<Timer>(*SaveData->effectActiveTime);
  if (SaveData->state == StaffState::SkillActive && IsInCurrentWorld()) AddBuffs(true);
  AwaitEnd();
}

// ---- his rest

float StaffData::CooldownReductionPercentage() const {
  return float(game.main->gameConfig->managerConfig.cooldownReductionPercentage[int(DBData.rarity)]);
}

int64_t StaffData::GetCooldownReduction() const {
  // A share of the timer's full duration, however little is left: 34% of 3,600,000 ms is 1,224,000
  // ms.
  return int64_t(CooldownReductionPercentage() * float(SaveData->effectActiveTime->duration) / 100);
}

// An earlier start is saved; time that is only skipped would come back with the next start of the game.
void StaffData::ReduceCooldown() {
  if (SaveData->state != StaffState::SkillCooldown || GetCooldownReduction() <= 0) return;
  Timer& rest = *SaveData->effectActiveTime;
  rest.CalibrateTime(-GetCooldownReduction(), *game.timeManager);
  // Makes the skill ready at once instead of when the scheduler reports the timer; that later call
  // then finds him no longer resting and does nothing.
  if (rest.IsDone()) OnCooldownTimerExpired();
}

void StaffData::FinishCooldown() {
  if (SaveData->state != StaffState::SkillCooldown) return;
  Withdraw();
  // An empty timer takes its place, so that no unfinished rest is saved with a manager who is
  // Idle.
  SaveData->effectActiveTime = std::make_shared<Timer>();
  OnCooldownTimerExpired();
}
