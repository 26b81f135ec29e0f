// How boosts reach the gates.
#include <algorithm>

#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"
#include "progression/modifiers/BuffManager.h"

using Kind = Buff::Effect;

// Starts from empty lists each time, so buffList must hold all boosts that still run; one that is
// missing from it is thereby ended. The lists get one entry per gate, which the loop over the
// gates below relies on.
void CounterManager::RefreshBuffEffect(const std::vector<BuffTimer>& buffList) {
  auto& speeds = buffTempMultiplySpeedList;
  for (auto* powers : {&speeds, &buffTempUpgradePriceList, &buffTempTicketPriceList, &buffTempProcessTimeList})
    powers->assign(GetCounterCount(), {});
  // Powers are percentages here: 20 is stored as 0.2, and only for the gates the boost reaches.
  const auto add = [](std::vector<Powers>& powers, const Buff& buff) {
    for (int i = 0; i < int(powers.size()); ++i)
      if (buff.Reaches(i)) powers[i].push_back(buff.power / 100);
  };
  float factor = 1;
  for (auto& [id, buff, timer, onFinish] : buffList) {
    if (buff.effect == Kind::ReduceUpgradePrice) add(buffTempUpgradePriceList, buff);
    if (buff.effect == Kind::IncreaseTicketPrice) add(buffTempTicketPriceList, buff);
    if (buff.effect == Kind::ReduceProcessTime) add(buffTempProcessTimeList, buff);
    if (buff.effect != Kind::MultiplySpeed) continue;
    // This power is a plain factor and goes to all gates without asking Reaches. Boosts of 2 and 4
    // store 0.5 and 0.25, and factor ends at 0.125.
    for (Powers& powers : speeds) powers.push_back(1 / buff.power);
    factor *= 1 / buff.power;
  }
  buffMultiplySpeed = factor > 0 ? factor : 1;
  // Has to follow the assignment above, since it stretches the spawn timers by buffMultiplySpeed.
  UpdateCounterTimer();
  for (int i = 0; i < GetCounterCount(); ++i)
    GetCounterObject(i).ShowBuffEffect(!speeds[i].empty() || !buffTempProcessTimeList[i].empty(),
                                       !buffTempTicketPriceList[i].empty(), !buffTempUpgradePriceList[i].empty());
  UpdateCounterStationPassengerPerMin();
}

void CounterManager::RefreshPermanentBuffEffect(const std::vector<Buff>& buffList) {
  auto &tickets = permanentBuffTicketPriceList, &times = permanentBuffReduceTimeList;
  auto& upgrades = permanentBuffReduceUpgradePriceList;
  // Boosts of one kind multiply rather than add up: ticket boosts of 10 and 20 percent give 1.1 *
  // 1.2 = 1.32, time cuts of 10 and 20 percent give 0.9 * 0.8 = 0.72.
  for (auto* factors : {&tickets, &times, &upgrades}) factors->assign(GetCounterCount(), 1);
  for (auto& buff : buffList)
    for (int i = 0; i < GetCounterCount(); ++i) {
      if (!buff.Reaches(i)) continue;
      if (buff.effect == Kind::IncreaseTicketPrice) tickets[i] *= 1 + buff.power / 100;
      if (buff.effect == Kind::ReduceProcessTime) times[i] *= (100 - buff.power) / 100;
      if (buff.effect == Kind::ReduceUpgradePrice) upgrades[i] *= (100 - buff.power) / 100;
    }
  UpdateCounterTimer();
  UpdateCounterStationPassengerPerMin();
}

// What is under way goes on at the new pace.
void CounterManager::UpdateCounterTimer() {
  const TimeManager& clock = *game->timeManager;
  // Only the time still left is scaled: 8000 ms left at a factor of 0.5 become 4000 ms from now. A
  // timer that has run out is left as it is.
  const auto scale = [&clock](Timer& timer, float factor) {
    if (!timer.Refresh(clock)) timer.Set(int64_t(factor * timer.remaining), clock.now, clock);
  };
  for (auto& counter : listActiveCounters) {
    scale(*counter->timer, counter->GetTimeBoost(true));
    scale(*counter->spawnTimer, buffMultiplySpeed);
  }
  game->waypointsManager->SetCounterStationWaypointsSpeed(buffMultiplySpeed);
}
