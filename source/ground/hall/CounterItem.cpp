/*
 * Derives the figures of a gate from its table row, its level and the milestones reached.
 * RefreshData stores the base values, and the getters lay permanent and temporary boosts over them
 * when asked, so a boost can begin or end without a refresh. A change of level or of isActive does
 * need one, which UpgradeToLevel and Buy see to. Stored times are in milliseconds, while the
 * public time getters answer in seconds.
 */
#include "ground/hall/CounterItem.h"

#include <algorithm>

#include "core/data/DBCalculator.h"
#include "core/economy/Cost.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtility.h"
#include "core/util/Util.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterManager.h"
#include "progression/MilestoneManager.h"
#include "progression/modifiers/BuffManager.h"

using Boost = BuffManager::CalculateType;

// A time of zero gives a rate of 0 instead of a division by zero.
static float Rate(float seconds) { return seconds > 0 ? 1 / seconds : 0; }

CounterItem::CounterItem(GameManager& game, const CounterData& row) : CounterItem(game, row, CounterItem()) {}

// Copies the whole saved record, shared timers included, then lays the table row over it. The
// order matters: the level is brought into range before RefreshData, which reads it, and the line
// is cut only after that has set the capacity. With 8 people saved and room for 5, 5 remain.
CounterItem::CounterItem(GameManager& game, const CounterData& row, const CounterItem& saved) : CounterItem(saved) {
  this->game = &game;
  baseData = row;
  id = row.id;
  planetID = row.planetID;
  name = Say("PLANET_" + planetID);
  state = CounterState::Standby;  // check-ins are not resumed
  level = std::clamp(level, 1, DBCalculator::kMaxLevel);
  RefreshData();
  passengerInLine = std::clamp(passengerInLine, 0, capacity);
}

void CounterItem::RefreshData() {
  // May be null when no milestone applies, and then the gate has no room in its line.
  const CounterMilestone* milestone = GetCurrentMilestone(level);
  const double upgradeCoeff = game->counterManager->GetUpgradeCoeff(id, level);
  passengerTime = int64_t(DBCalculator::GetCounterPassengerTime(baseData.passengerTime * 1000, level));
  // The int argument picks the private overload, which answers in milliseconds. A bool would pick
  // the public one, which takes boosts and answers in seconds.
  processTime = int64_t(GetProcessTime(level));
  capacity = milestone ? milestone->lineCapacity : 0;
  buildTime = int64_t(1000) * baseData.buildTime;
  ticketPrice = Util::Round(TicketPriceAt(level), 2);
  // An unbuilt gate is priced for the level it will open with, a built one for the next. At level
  // 1 that means level 1 before the purchase and level 2 after it. The coefficient is that of the
  // present level in both cases.
  upgradePrice =
      DBCalculator::GetCounterUpgradePrice(baseData.upgradePrice, isActive ? level + 1 : level, upgradeCoeff);
  managerPrice = baseData.managerPrice;
  // A check-in of 2000 ms gives 0.5 people per second, and at a ticket of 10 that makes 5 per
  // second.
  passengerPerSec = Rate(processTime / 1000.f);
  moneyPerSec = ticketPrice * passengerPerSec;
}

void CounterItem::UpgradeToLevel(int newLevel) {
  level = newLevel;
  RefreshData();
  // The stations are told after RefreshData, when the new figures of this gate are in place.
  game->transportStationManager->transportStation->UpdateMoneyPerSecond();
  game->rocketStationManager->rocketStation->UpdateMoneyPerSecond();
}

void CounterItem::Buy() {
  isActive = true;
  // The level stays as it is, but isActive moves the upgrade price on to the next level.
  RefreshData();
}

void CounterItem::ProcessPassenger() {
  // Taken with the boosts that run at this moment, so a boost that ends later does not change what
  // was booked.
  const double price = GetTicketPrice(true);
  ++processedPassenger;
  totalIncome += price;
  moneyOnTable = Util::Round(moneyOnTable + price, 2);
}

void CounterItem::ReduceProcessTime(int64_t ms) { timer->ReduceDuration(ms, *game->timeManager); }

// Works for levels not yet reached too, since the coefficient and the bonus are looked up for the
// level asked. The result is not rounded; RefreshData does that for the stored price.
double CounterItem::TicketPriceAt(int atLevel) const {
  const CounterManager& hall = *game->counterManager;
  return DBCalculator::GetCounterTicketPrice(baseData.ticketPrice, atLevel, hall.GetTicketCoeff(id, atLevel),
                                             hall.GetTotalBonusMultiplier(id, atLevel));
}

double CounterItem::TicketBoost(bool useBuff) const {
  const CounterManager& hall = *game->counterManager;
  const double permanent = hall.GetPermanentTicketPriceBuff(id);
  return useBuff ? permanent * BuffManager::CalculateTempBuff(Boost::Increase, hall.GetTicketPriceBuff(id)) : permanent;
}

double CounterItem::GetTicketPrice(bool useBuff) const { return ticketPrice * TicketBoost(useBuff); }
double CounterItem::GetNextTicketPrice(bool useBuff) const { return GetNormalNextTicketPrice() * TicketBoost(useBuff); }
double CounterItem::GetNormalNextTicketPrice() const { return TicketPriceAt(level + 1); }

double CounterItem::GetUpgradePrice(bool useBuff) const {
  const double price = GetNormalUpgradePrice();
  if (!useBuff) return price;
  return price * BuffManager::CalculateTempBuff(Boost::Reduce, game->counterManager->GetUpgradePriceBuff(id));
}

// Unlike GetNormalTicketPrice, this already contains the permanent buff, so callers must not apply
// it again.
double CounterItem::GetNormalUpgradePrice() const {
  return upgradePrice * game->counterManager->GetPermanentUpgradePriceBuff(id);
}

// Cost takes red, blue, green, yellow, while the table row lists green before blue. Keep the order
// here when either changes. A built gate pays with money alone.
Cost CounterItem::GetUpgradeCost() const {
  const double money = GetUpgradePrice(true);
  if (isActive) return {money, 0, 0, 0, 0};
  return {money, baseData.redStonePrice, baseData.blueStonePrice, baseData.greenStonePrice, baseData.yellowStonePrice};
}

// Each milestone works on the time left by the one before. The loop ends at the first one above
// the level, so the list must be in rising order: with milestones at 10, 25 and 50, level 30
// applies the first two.
float CounterItem::GetProcessTime(int atLevel) const {
  float time = baseData.processTime;
  for (auto& milestone : GetMilestoneList()) {
    if (milestone.level > atLevel) break;
    time = DBCalculator::GetCounterProcessTime(time, milestone.timeMultiplier);
  }
  return time;
}

// A factor on times, so values below 1 make the gate faster. With useBuff the permanent part, the
// progress speed buff and the speed multiplier are multiplied together.
float CounterItem::GetTimeBoost(bool useBuff) const {
  const CounterManager& hall = *game->counterManager;
  const float permanent = hall.GetPermanentReduceTimeBuff(id);
  if (!useBuff) return permanent;
  return permanent * GetBuffReduceTime() *
         BuffManager::CalculateTempBuff(Boost::Multiply, hall.GetMultiplySpeedBuff(id));
}

float CounterItem::GetProcessTime(bool useBuff) const {
  return processTime / 1000.f * (useBuff ? GetTimeBoost(true) : 1);
}
float CounterItem::GetNextProcessTime() const {
  // Cut to whole milliseconds as RefreshData does, so the preview agrees with the figure after the
  // upgrade, as long as the boosts stay the same.
  return int64_t(GetProcessTime(level + 1)) / 1000.f * GetTimeBoost(true);
}
// A next time of 2.7 s gives 22.2 people per minute, rounded to one decimal.
float CounterItem::GetNextPassengerPerMin() const { return Util::Round(60 * Rate(GetNextProcessTime()), 1); }

float CounterItem::GetBuffReduceTime() const {
  return BuffManager::CalculateTempBuff(Boost::Reduce, game->counterManager->GetProgressSpeedBuff(id));
}

float CounterItem::GetPassengerPerSec(bool useBuff) const { return Rate(processTime / 1000.f * GetTimeBoost(useBuff)); }

double CounterItem::GetMoneyPerSec(bool useBuff) const {
  return useBuff ? GetPassengerPerSec(true) * GetTicketPrice(true) : moneyPerSec;
}

const CounterMilestone* CounterItem::GetCurrentMilestone(int atLevel) const {
  return game->milestoneManager->GetCounterMilestone(id, atLevel);
}

const std::vector<CounterMilestone>& CounterItem::GetMilestoneList() const {
  return game->milestoneManager->GetCounterMilestoneList(id);
}

// Drops the leading letter and counts from zero, so P03 gives 2. A row without a planet falls back
// on its id.
int CounterItem::GetPlanetIndex() const {
  return planetID.empty() ? id : TextUtility::ParseInt(planetID.substr(1)) - 1;
}
