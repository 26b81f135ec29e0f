/*
 * Collects boosts and answers with prices, times and capacities changed by them. Temporary boosts
 * are kept as lists that BuffManager::CalculateTempBuff combines at each query, while permanent
 * ones are multiplied into a single factor as they are added. Adding only accumulates, so a set
 * that is rebuilt has to be cleared first or its boosts count twice. Queries for time and capacity
 * apply the permanent factor first and the temporary lists on top of that.
 */
#include "departures/StationBuffs.h"

#include "core/util/Util.h"
#include "progression/modifiers/BuffManager.h"

using Type = BuffManager::CalculateType;
using enum Buff::Effect;

void StationBuffs::ClearTemporary() {
  for (Powers* powers : {&upgradePrice, &reduceTime, &multiplySpeed, &addCapacity, &multiplyCapacity}) powers->clear();
}

void StationBuffs::AddTemporary(const Buff& buff, Buff::Effect multipliesCapacity) {
  const float share = buff.power / 100;
  // The caller names the effect that multiplies capacity, so the same code can serve different
  // vehicles.
  if (buff.effect == multipliesCapacity) multiplyCapacity.push_back(share);
  // Kept inverted because it is multiplied onto a time: a power of 2 becomes 0.5. This power is a
  // plain factor, not a percentage.
  if (buff.effect == MultiplySpeed) multiplySpeed.push_back(1 / buff.power);
  if (buff.effect == ReduceUpgradePrice) upgradePrice.push_back(share);
  if (buff.effect == AddPassenger) addCapacity.push_back(share);
  if (buff.effect == ReduceProcessTime) reduceTime.push_back(share);
}

void StationBuffs::ClearPermanent() {
  permanentAddPassenger = permanentReduceProcessTime = permanentReduceUpgradePrice = 1;
}

void StationBuffs::AddPermanent(const Buff& buff) {
  // Reductions compound: 50 and then 20 percent leave 0.5 * 0.8 = 0.4 of the price, not 0.3.
  if (buff.effect == ReduceUpgradePrice) permanentReduceUpgradePrice *= (100 - buff.power) / 100;
  if (buff.effect == ReduceProcessTime) permanentReduceProcessTime *= (100 - buff.power) / 100;
  if (buff.effect == AddPassenger) permanentAddPassenger *= 1 + buff.power / 100;
}

float StationBuffs::GetPriceFactor() const { return BuffManager::CalculateTempBuff(Type::Reduce, upgradePrice); }

int64_t StationBuffs::Shorten(int64_t ms) const {
  return Util::Truncate<int64_t>(BuffManager::CalculateTempBuff(Type::Reduce, reduceTime) * float(ms) *
                                 BuffManager::CalculateTempBuff(Type::Multiply, multiplySpeed));
}

int64_t StationBuffs::GetTime(int64_t ms, bool useBuff) const {
  // Cut to whole ms before the temporary boosts see it: 10000 ms with a lasting 25 percent
  // reduction gives 7500, and Shorten starts from there.
  const auto time = Util::Truncate<int64_t>(permanentReduceProcessTime * float(ms));
  return useBuff ? Shorten(time) : time;
}

int StationBuffs::GetCapacity(int seats, bool useBuff) const {
  // Each step is rounded before the next one uses it: 10 seats with a lasting 25 percent are 12.5,
  // so 13 go on to the temporary boosts.
  const int lasting = Util::RoundUp(permanentAddPassenger * seats);
  if (!useBuff) return lasting;
  const int more = Util::RoundUp(BuffManager::CalculateTempBuff(Type::Increase, addCapacity) * lasting);
  return Util::RoundUp(BuffManager::CalculateTempBuff(Type::Multiply, multiplyCapacity) * more);
}

float StationBuffs::GetSpeed(const Powers& multiplySpeed) {
  const float speed = BuffManager::CalculateTempBuff(Type::Multiply, multiplySpeed);
  // A result of 0 or less would wipe out the time it is multiplied with, so it counts as no boost.
  return speed > 0 ? speed : 1;
}
