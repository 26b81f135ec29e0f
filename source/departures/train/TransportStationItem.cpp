/*
 * Works out the capacity, times, prices and income of the train line from its table row, its level
 * and the boosts of the milestones. RefreshData stores figures without temporary boosts, while the
 * getters apply the boosts of the manager at the moment of the call. A change of level goes
 * through UpgradeTolevel, so that the stored figures follow it. The manager must be reachable
 * through `game` before an item is built, since the constructor already asks it for boosts.
 */
#include "departures/train/TransportStationItem.h"

#include "core/data/DBCalculator.h"
#include "core/economy/Cost.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/StationMilestone.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"

TransportStationItem::TransportStationItem(GameManager& game, const TransportStationData& row,
                                           const TransportStationItem& saved) {
  // The copy overwrites every field, so `game` and the table row are set after it. A saved level
  // of 0 means no line yet, and the defaults stay.
  if (saved.level > 0) *this = saved;
  this->game = &game;
  baseData = row;
  level = std::clamp(level, 1, DBCalculator::kMaxLevel);
  passengerInStation = std::max(passengerInStation, 0);
  passengerInTrain = std::max(passengerInTrain, 0);
  // No trip is under way after loading; a flag left true would make StartLoading return at once.
  // Those on board are kept.
  isProcessingPassenger = isTrainWaiting = false;
  prepareDuration = AnimationConfig::TRAIN_PREPARE_TIME;
  loadDuration = AnimationConfig::TRAIN_LOAD_TIME;
  transportDuration = AnimationConfig::TRAIN_TRANSPORT_TIME;
  exitDuration = AnimationConfig::TRAIN_EXIT_TIME;
  RefreshData();
}

void TransportStationItem::RefreshData() {
  const TransportStationManager& line = *game->transportStationManager;
  stationCapacity =
      DBCalculator::GetTransportStationCapacity(baseData.stationCapacity, level, line.GetStationCapacityBoost(level));
  transportCapacity = GetTransportCapacity(false);
  waitingTime = TravelTime(level);
  upgradePrice = BarePrice(level);
  managerPrice = baseData.managerPrice;
  UpdateMoneyPerSecond();
}

// With 30 seats and a cycle of 60,000 ms, 0.5 passengers travel per second. If the counters check
// in 2 per second for 10 money, each brings 5, so the line earns 2.5 per second. Without check-ins
// it earns 0, which also avoids dividing by zero.
void TransportStationItem::UpdateMoneyPerSecond() {
  const CounterManager& hall = *game->counterManager;
  const int64_t cycle = waitingTime + prepareDuration + loadDuration + transportDuration;
  passengerTransportedPerSec = transportCapacity / (cycle / 1000.f);
  const float checkedIn = hall.GetTotalPassengerPerSec(true, true);
  moneyPerSec = checkedIn > 0 ? hall.GetTotalMoneyPerSec(true, true) / checkedIn * passengerTransportedPerSec : 0;
}

void TransportStationItem::UpgradeTolevel(int newLevel) {
  level = newLevel;
  RefreshData();
  game->rocketStationManager->rocketStation->UpdateMoneyPerSecond();
}

int TransportStationItem::GetTransportCapacity(int atLevel, bool useBuff) const {
  const TransportStationManager& line = *game->transportStationManager;
  const int bare =
      DBCalculator::GetTransportCapacity(baseData.transportCapacity, atLevel, line.GetTransportCapacityBoost(atLevel));
  return line.buffs.GetCapacity(bare, useBuff);
}

int64_t TransportStationItem::GetPrepareTime(bool useBuff) const {
  return game->transportStationManager->buffs.GetTime(prepareDuration, useBuff);
}
int64_t TransportStationItem::GetLoadingTime(bool useBuff) const {
  return game->transportStationManager->buffs.GetTime(loadDuration, useBuff);
}
int64_t TransportStationItem::GetTransportTime(bool useBuff) const {
  return game->transportStationManager->buffs.GetTime(transportDuration, useBuff);
}

int64_t TransportStationItem::TravelTime(int atLevel) const {
  const float boost = game->transportStationManager->GetTimeBoost(atLevel);
  return Util::Truncate<int64_t>(DBCalculator::GetTransportTravelTime(baseData.transportTime, atLevel, boost));
}
int64_t TransportStationItem::GetWaitingTime(int atLevel, bool useBuff) const {
  return game->transportStationManager->buffs.GetTime(TravelTime(atLevel), useBuff);
}

int64_t TransportStationItem::GetTotalTime(bool useBuff) const {
  return GetPrepareTime(useBuff) + GetLoadingTime(useBuff) + GetTransportTime(useBuff) + GetWaitingTime(useBuff);
}

// The price of the step from `atLevel` to the next: at level 4 it is the price of level 5, with
// the coefficient of level 4.
double TransportStationItem::BarePrice(int atLevel) const {
  return DBCalculator::GetTransportUpgradePrice(baseData.upgradePrice, atLevel + 1,
                                                game->transportStationManager->GetUpgradeCoeff(atLevel));
}
double TransportStationItem::GetUpgradePrice(int atLevel, bool useBuff) const {
  const StationBuffs& buffs = game->transportStationManager->buffs;
  const double price = BarePrice(atLevel) * buffs.permanentReduceUpgradePrice;
  return useBuff ? price * buffs.GetPriceFactor() : price;
}

// The next milestone adds the stones to the price, or the current one when there is no next;
// without either the upgrade costs money alone.
Cost TransportStationItem::GetUpgradeCost() const {
  const TransportStationManager& line = *game->transportStationManager;
  const StationMilestone* next = line.GetNextMilestone();
  if (!next) next = line.GetCurrentMilestone();
  const double money = GetUpgradePrice(true);
  return next ? next->WithStones(money) : Cost(money, 0, 0, 0, 0);
}
