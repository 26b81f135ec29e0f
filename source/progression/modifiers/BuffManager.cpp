/*
 * Keeps the bonuses at work in two maps by id, temporary and permanent, and hands the matching
 * lists to counters, trains and rockets when one comes or goes. A temporary bonus ends through its
 * timer, which calls RemoveTemporaryBuff: the entry goes, the target is refreshed, then the giver
 * is called back. Bonuses restored from a save are merely stored until ResumeBuffTimer starts or
 * ends them.
 */
#include "progression/modifiers/BuffManager.h"

#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/Timer.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"
#include "progression/research/ExplorationManager.h"

using Target = Buff::Target;

static constexpr Target kStations[] = {Target::Counter, Target::Train, Target::Rocket};

// A timer that went on would end the bonus of the same name in another world.
void BuffManager::Reset() {
  // Has to come before the clear, since the timers are found through the entries.
  StopBuffTimer();
  permanentBuffList.clear();
  for (Target station : kStations) RefreshPermanentBuffEffect(station);
  tempBuffList.clear();
}

void BuffManager::AddTemporaryBuff(const std::string& id, const Buff& buff, std::shared_ptr<Timer> timer,
                                   Callback<> onFinish, bool isFromInit) {
  // With a known id, try_emplace leaves the running entry with its timer and callback as they are,
  // so a second call neither extends nor replaces the bonus.
  if (!tempBuffList.try_emplace(id, id, buff, timer, std::move(onFinish)).second || isFromInit) return;
  RefreshBuffEffect(buff.target);
  Register(id, std::move(timer));
}

void BuffManager::RemoveTemporaryBuff(const std::string& id) {
  // The entry leaves the map first, so that the refresh no longer counts it, yet the extracted
  // node keeps the target and callback usable.
  const auto found = tempBuffList.extract(id);
  if (!found) return;
  RefreshBuffEffect(found.mapped().buff.target);
  found.mapped().onFinishCallback();  // sees the figures without the bonus
}

void BuffManager::AddPermanentBuff(const std::string& id, const Buff& buff) {
  if (permanentBuffList.try_emplace(id, buff).second) RefreshPermanentBuffEffect(buff.target);
}

void BuffManager::RemovePermanentBuff(const std::string& id) {
  if (const auto found = permanentBuffList.extract(id)) RefreshPermanentBuffEffect(found.mapped().target);
}

static bool IsFor(const Buff& buff, Target target) { return buff.target == target || buff.target == Target::All; }

std::vector<BuffTimer> BuffManager::GetBuffList(Target target) const {
  std::vector<BuffTimer> found;
  for (auto& [id, entry] : tempBuffList)
    if (IsFor(entry.buff, target)) found.push_back(entry);
  return found;
}

std::vector<Buff> BuffManager::GetPermanentBuffList(Target target) const {
  std::vector<Buff> found;
  for (auto& [id, buff] : permanentBuffList)
    if (IsFor(buff, target)) found.push_back(buff);
  return found;
}

// All refreshes the three stations; Exploration matches none of them and merely fires
// onBuffRefresh.
void BuffManager::RefreshBuffEffect(Target target) {
  const auto concerns = [target](Target station) { return target == station || target == Target::All; };
  if (concerns(Target::Counter)) game->counterManager->RefreshBuffEffect(GetBuffList(Target::Counter));
  if (concerns(Target::Train)) game->transportStationManager->RefreshBuffEffect(GetBuffList(Target::Train));
  if (concerns(Target::Rocket)) game->rocketStationManager->RefreshBuffEffect(GetBuffList(Target::Rocket));
  onBuffRefresh();
}

// Bonuses for all targets are read where they are paid out.
void BuffManager::RefreshPermanentBuffEffect(Target target) {
  const auto buffs = GetPermanentBuffList(target);
  switch (target) {
    case Target::Counter:
      return game->counterManager->RefreshPermanentBuffEffect(buffs);
    case Target::Train:
      return game->transportStationManager->RefreshPermanentBuffEffect(buffs);
    case Target::Rocket:
      return game->rocketStationManager->RefreshPermanentBuffEffect(buffs);
    case Target::Exploration:
      return game->explorationManager->RefreshExplorationBuff();
    case Target::All:
      return;
  }
}

void BuffManager::StopBuffTimer() {
  for (auto& [id, entry] : tempBuffList) game->scheduleManager->UnregisterTimer(entry.timer);
}

void BuffManager::ResumeBuffTimer() {
  std::vector<Target> resumed;
  // Walks over a copy, because RemoveTemporaryBuff and the callbacks it runs may change the map
  // meanwhile. The copied entries still share their timers with the real ones.
  for (auto& [id, entry] : std::map(tempBuffList)) {
    if (!tempBuffList.contains(id)) continue;  // the end of another one has taken it away
    if (entry.timer->Refresh(*game->timeManager)) {
      RemoveTemporaryBuff(id);
    } else {
      Register(id, entry.timer);
      resumed.push_back(entry.buff.target);
    }
  }
  // Waits for the end of the loop, so that the lists handed out no longer hold what has run out.
  for (Target target : resumed) RefreshBuffEffect(target);
}

void BuffManager::Register(const std::string& id, std::shared_ptr<Timer> timer) {
  // The id is captured by value, as the caller's string may be gone when the timer ends.
  game->scheduleManager->RegisterTimer(std::move(timer), [this, id] { RemoveTemporaryBuff(id); });
}

// Powers are fractions here except for Multiply, and they compound: 0.5 and 0.2 give 1.5 * 1.2 =
// 1.8 for Increase and 0.5 * 0.8 = 0.4 for Reduce. An empty list gives 1, which changes nothing.
float BuffManager::CalculateTempBuff(CalculateType type, const std::vector<float>& powers) {
  float product = 1;
  for (float power : powers) switch (type) {
      case CalculateType::Increase:
        product += product * power;
        break;
      case CalculateType::Reduce:
        product *= 1 - power;
        break;
      case CalculateType::Multiply:
        product *= power;
        break;
    }
  return product;
}
