/*
 * Works out a rocket's figures from its table row, its level and the boosts that the station
 * manager knows for its id. BareCapacity, WayBack and BarePrice apply the level, and the public
 * getters put the station's buffs on top. RefreshData stores the bare figures in the fields, so it
 * has to run again after a change of level. All of this goes through the game pointer, so
 * Initialize must come before any of it.
 */
#include "departures/rockets/RocketItem.h"

#include "core/data/AnimationConfig.h"
#include "core/data/DBCalculator.h"
#include "core/economy/Cost.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"

RocketItem::RocketItem(const RocketData& row) : id(row.id), isActive(row.id == 0), baseData(row) {}

// The player's state comes from the save, the balance figures from the present row, so that a
// changed table reaches old saves too. The copied capacity, time and prices stay as saved until
// Initialize refreshes them.
RocketItem::RocketItem(const RocketData& row, const RocketItem& saved) : RocketItem(saved) {
  baseData = row;
  id = row.id;
  level = std::clamp(level, 1, DBCalculator::kMaxLevel);
  passengerInRocket = std::max(passengerInRocket, 0);
  isProcessingPassenger = false;
}

void RocketItem::Initialize(GameManager& newGame) {
  game = &newGame;
  RefreshData();
}

void RocketItem::RefreshData() {
  transportCapacity = BareCapacity(level);
  travelTime = WayBack(level);
  upgradePrice = BarePrice(level);
  managerPrice = baseData.managerPrice;
  // Comes last, because it reads the capacity and travel time set above.
  UpdateMoneyPerSecond();
}

// What it earns when it only waits for the train, or the train for it.
void RocketItem::UpdateMoneyPerSecond() {
  const CounterManager& hall = *game->counterManager;
  const TransportStationItem& train = *game->transportStationManager->transportStation;
  const float wayBack = travelTime / 1000.f;
  // Compares seats per second of the way back with what the train brings. 40 seats over 10 s make
  // 4 per second; if the train brings 3, the rocket waits and carries one train load. With a load
  // of 30 and a train wait of 5000 ms, that is 30 / 15 s = 2 per second.
  const bool waitsForTrain = transportCapacity / wayBack > train.passengerTransportedPerSec;
  const int carried = waitsForTrain ? train.transportCapacity : transportCapacity;
  const float cycle = wayBack + train.waitingTime / 1000.f;
  passengerTransportedPerSec = cycle > 0 ? carried / cycle : 0;
  const float checkedIn = hall.GetTotalPassengerPerSec(true, false);
  // Average money per passenger: 50 a second from 5 passengers a second makes 10. With nobody
  // checked in it is 0, which avoids the division.
  const double ticket = checkedIn > 0 ? hall.GetTotalMoneyPerSec(true, false) / checkedIn : 0;
  moneyPerSec = train.isAuto ? ticket * passengerTransportedPerSec : 0;
}

const StationBuffs& RocketItem::Buffs() const { return game->rocketStationManager->GetBuffs(id); }

int RocketItem::BareCapacity(int atLevel) const {
  return DBCalculator::GetRocketCapacity(baseData.transportCapacity, atLevel,
                                         game->rocketStationManager->GetCapacityBoost(atLevel, id));
}
int RocketItem::GetTransportCapacity(int atLevel, bool useBuff) const {
  return Buffs().GetCapacity(BareCapacity(atLevel), useBuff);
}

int64_t RocketItem::GetPrepareTime(bool useBuff) const {
  return Buffs().GetTime(AnimationConfig::ROCKET_PREPARE_TIME, useBuff);
}
int64_t RocketItem::GetLoadingTime(bool useBuff) const {
  return Buffs().GetTime(AnimationConfig::ROCKET_LOAD_TIME, useBuff);
}
int64_t RocketItem::GetTravelTime(bool useBuff) const {
  return Buffs().GetTime(AnimationConfig::ROCKET_TRAVEL_TIME, useBuff);
}

// Unlike the three times above, this one depends on the table row and the level. Fractions of a
// millisecond are dropped before any buff applies.
int64_t RocketItem::WayBack(int atLevel) const {
  const float boost = game->rocketStationManager->GetTimeBoost(atLevel, id);
  return Util::Truncate<int64_t>(DBCalculator::GetRocketTravelTime(baseData.transportTime, atLevel, boost));
}
int64_t RocketItem::GetWaitingTime(int atLevel, bool useBuff) const {
  return Buffs().GetTime(WayBack(atLevel), useBuff);
}

int64_t RocketItem::GetTotalTime(int atLevel, bool useBuff) const {
  return GetPrepareTime(useBuff) + GetLoadingTime(useBuff) + GetTravelTime(useBuff) + GetWaitingTime(atLevel, useBuff);
}
double RocketItem::GetPassengerPerSec(int atLevel, bool useBuff) const {
  return GetTransportCapacity(atLevel, useBuff) / (double(GetTotalTime(atLevel, useBuff)) / 1000);
}

// `isActive` counts as 1 here: a bought rocket at level 3 is priced for level 4, while one not yet
// bought, at level 1, is priced for level 1. The coefficient is still looked up with the plain
// level.
double RocketItem::BarePrice(int atLevel) const {
  return DBCalculator::GetRocketUpgradePrice(baseData.upgradePrice, atLevel + isActive,
                                             game->rocketStationManager->GetUpgradeCoeff(atLevel, id));
}
double RocketItem::GetUpgradePrice(int atLevel, bool useBuff) const {
  // The permanent reduction applies even without `useBuff`; only the second factor depends on it.
  const double price = BarePrice(atLevel) * Buffs().permanentReduceUpgradePrice;
  return useBuff ? price * Buffs().GetPriceFactor() : price;
}

Cost RocketItem::GetUpgradeCost() const {
  const double money = GetUpgradePrice(true);
  // A purchase takes its element prices from the table row. Later levels leave the stones to the
  // next milestone, and cost money alone when there is none.
  if (!isActive)
    return {money, baseData.redElementPrice, baseData.blueElementPrice, baseData.greenElementPrice,
            baseData.yellowElementPrice};
  const RocketMilestone* next = game->rocketStationManager->GetNextMilestone(*this);
  return next ? next->WithStones(money) : Cost(money, 0, 0, 0, 0);
}

int64_t RocketItem::GetBuildTime() const {
  const RocketStationManager& station = *game->rocketStationManager;
  // A purchase takes its time from the current milestone, an upgrade from the next one. Without a
  // milestone there is nothing to wait for.
  const RocketMilestone* milestone = isActive ? station.GetNextMilestone(*this) : station.GetCurrentMilestone(*this);
  return milestone ? milestone->buildTime : 0;
}
