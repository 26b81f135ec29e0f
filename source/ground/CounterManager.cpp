/*
 * Answers questions about the gates of the check-in hall: their queues, income, flow of people and
 * milestones. Totals are summed anew over the active gates at each call, so no cached sum can go
 * stale. Coefficients and bonuses come from walking a gate's milestones up to a level with
 * EachReached. Scene objects are reached by index through the hall, records through the lists.
 */
#include "ground/CounterManager.h"

#include <algorithm>

#include "core/GameManager.h"
#include "engine/Binder.h"
#include "ground/Counter.h"
#include "ground/CounterItem.h"
#include "ground/CounterStation.h"
#include "ground/CounterStationProgress.h"
#include "progression/MilestoneManager.h"

BIND(CounterManager, Component, counterStation)

void CounterManager::Init() {}

// The index is not checked: it must be within the hall's array and its slot filled.
Counter& CounterManager::GetCounterObject(int index) const { return *counterStation->listCounterObject[index]; }

bool CounterManager::IsAutoEnabled() const {
  return std::any_of(listCounters.begin(), listCounters.end(), [](auto& counter) { return counter->isAuto; });
}

bool CounterManager::HasQueue(int counterIndex) const {
  return GetCounterObject(counterIndex).GetPassengerInQueue() > 0;
}

int CounterManager::GetTotalPassengerInCounterStation() const {
  int total = 0;
  for (auto& counter : listActiveCounters) total += counter->passengerInLine;
  return total;
}

double CounterManager::GetCounterAverageTicket() const {
  double total = 0;
  for (auto& counter : listActiveCounters) total += counter->GetTicketPrice(true);
  // With no active gate the average is 0, which also avoids dividing by zero.
  return listActiveCounters.empty() ? 0 : total / listActiveCounters.size();
}

// With checkAuto only the gates that run by themselves count; without it, all active ones do.
double CounterManager::GetTotalMoneyPerSec(bool checkAuto, bool useBuff) const {
  double total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto || !checkAuto) total += counter->GetMoneyPerSec(useBuff);
  return total;
}

float CounterManager::GetTotalPassengerPerSec(bool checkAuto, bool useBuff) const {
  float total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto || !checkAuto) total += counter->GetPassengerPerSec(useBuff);
  return total;
}

const CounterMilestone* CounterManager::GetCurrentMilestone(const CounterItem& counter) const {
  return counter.GetCurrentMilestone(counter.level);
}

const CounterMilestone* CounterManager::GetNextMilestone(const CounterItem& counter) const {
  const int index = game->milestoneManager->GetCounterMilestoneIndex(counter.id, counter.level);
  // The milestone after the one that the level has reached; GetNextMilestoneProgress takes null
  // here to mean that none is left.
  return game->milestoneManager->GetCounterMilestoneWithIndex(counter.id, index + 1);
}

float CounterManager::GetNextMilestoneProgress(const CounterItem& counter) const {
  const CounterMilestone *next = GetNextMilestone(counter), *current = GetCurrentMilestone(counter);
  // Past the last milestone the progress stays full.
  if (!next) return 1;
  const int from = current ? current->level : 0;
  // Measured from the last milestone, or from 0 before the first: at level 15 between milestones
  // 10 and 25 it is 5 / 15, a third.
  return float(counter.level - from) / float(next->level - from);
}

template <class Do>
void CounterManager::EachReached(int counterId, int level, Do act) const {
  for (auto& milestone : game->milestoneManager->GetCounterMilestoneList(counterId)) {
    // Stopping at the first milestone above the level relies on a list sorted by rising level. One
    // that lies exactly at the level counts as reached.
    if (milestone.level > level) break;
    act(milestone);
  }
}

double CounterManager::GetTicketCoeff(int counterId, int level) const {
  // Holds until the first milestone is reached; after that the latest one replaces it, without
  // adding up.
  double last = 1.1;
  EachReached(counterId, level, [&](auto& milestone) { last = milestone.ticketCoeff; });
  return last;
}

double CounterManager::GetUpgradeCoeff(int counterId, int level) const {
  double last = 1.16;
  EachReached(counterId, level, [&](auto& milestone) { last = milestone.upgradeCoeff; });
  return last;
}

// Here the milestones build on each other: reached bonuses of 2 and 3 give 6, and none gives 1.
double CounterManager::GetTotalBonusMultiplier(int counterId, int level) const {
  double product = 1;
  EachReached(counterId, level, [&](auto& milestone) { product *= milestone.bonusMultiplier; });
  return product;
}

int CounterManager::GetVisualProgressLevel(const CounterItem& counter) const {
  int sum = 0;
  EachReached(counter.id, counter.level, [&](auto& milestone) { sum += milestone.visualProgressLevel; });
  return sum;
}

// The home hall needs at least four active gates first; an event world asks for none.
bool CounterManager::isAbleToExpandStation() const { return GetActiveCounterCount() > 3 || game->IS_IN_EVENT_WORLD; }

std::shared_ptr<Timer> CounterManager::GetExpandCounterStationTimer() const {
  return counterStationProgress->bigStationTimer;
}

void CounterManager::Reset() {}
void CounterManager::Save() {}
void CounterManager::DoUpdate() {}
void CounterManager::StopAllTimer() {}
void CounterManager::StartCounterActivity() {}
void CounterManager::StopAllCounterTimer() {}
void CounterManager::CheckNotifyBuy() {}
void CounterManager::CheckNotifyBuyAutoCheckIn() {}
void CounterManager::CheckUpgradableCounter() {}
void CounterManager::UpdateCounterStationPassengerPerMin() {}
void CounterManager::AddPassenger(CounterItem&, int) {}
void CounterManager::ProcessPassenger(CounterItem&) {}
