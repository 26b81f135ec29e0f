/*
 * Computes what stations give and cost, without keeping any state. Prices and the counter's
 * passenger time change by a constant factor per level, capacities and travel times by addition.
 * The rocket functions forward to the transport ones, so a change there affects both.
 */
#include "core/data/DBCalculator.h"

#include <cmath>

#include "core/util/Util.h"

namespace {
// Level 1 gives the base value itself, as the exponent is 0. A base of 100 with a coefficient of
// 1.5 gives 225 at level 3; a coefficient below 1 shrinks the value.
double Grown(double baseValue, int level, double coeff) { return std::pow(coeff, level - 1) * baseValue; }
}  // namespace

float DBCalculator::GetCounterPassengerTime(float baseValue, int level) { return float(Grown(baseValue, level, 0.98)); }

float DBCalculator::GetCounterProcessTime(float baseValue, float timeMultiplier) {
  return float(Util::Round(baseValue * timeMultiplier, 2));
}

double DBCalculator::GetCounterTicketPrice(double baseValue, int level, double ticketCoeff, double bonusMultiplier) {
  return Grown(baseValue, level, ticketCoeff) * bonusMultiplier;
}

double DBCalculator::GetCounterUpgradePrice(double baseValue, int level, double upgradeCoeff) {
  return Util::Round(Grown(baseValue, level, upgradeCoeff), 2);
}

// The level is accepted but has no influence.
int DBCalculator::GetTransportStationCapacity(int baseValue, int, int capacityBoost) {
  return baseValue + capacityBoost;
}

int DBCalculator::GetTransportCapacity(int baseValue, int level, int capacityBoost) {
  // Each level past the first adds one place: base 10, level 5 and boost 3 give 17.
  return baseValue + level - 1 + capacityBoost;
}

float DBCalculator::GetTransportTravelTime(float baseValue, int, float timeBoost) {
  return float(Util::Round(baseValue - timeBoost, 2));
}

double DBCalculator::GetTransportUpgradePrice(double baseValue, int level, double upgradeCoeff) {
  return Grown(baseValue, level, upgradeCoeff);
}

int DBCalculator::GetRocketCapacity(int baseValue, int level, int capacityBoost) {
  return GetTransportCapacity(baseValue, level, capacityBoost);
}

float DBCalculator::GetRocketTravelTime(float baseValue, int level, float timeBoost) {
  return GetTransportTravelTime(baseValue, level, timeBoost);
}

double DBCalculator::GetRocketUpgradePrice(double baseValue, int level, double upgradeCoeff) {
  return GetTransportUpgradePrice(baseValue, level, upgradeCoeff);
}

int DBCalculator::GetSpeedUpCrystalPrice(int timeInSeconds, float multiplyValue, float powerValue) {
  // Rounds up, so a started gem is charged in full: 100 s with power 0.5 and multiplier 0.25 come
  // to 2.5 and cost 3.
  return Util::Truncate<int>(std::ceil(std::pow(float(timeInSeconds), powerValue) * multiplyValue));
}
