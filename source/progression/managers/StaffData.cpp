/*
 * Works out what a manager's copies and level are worth and puts it into words. SimulateAddExp()
 * computes level, progress and effect texts without touching the save; AddExp() writes that same
 * result to SaveData, so a preview with level-up matches the real gain. Effect values depend only
 * on the table's row and the level. A record must be loaded before levels are asked for.
 */
#include "progression/managers/StaffData.h"

#include <algorithm>
#include <cmath>

#include "core/startup/GameManager.h"
#include "engine/base/Format.h"
#include "framework/copy/Say.h"
#include "progression/managers/StaffManager.h"

// Marks the end of the levels instead of a number of copies, so no entry of kCopies may equal it.
static constexpr int kNoNextLevel = 999;

bool StaffLevelData::HasNextLevel() const { return expToNextLevel != kNoNextLevel; }
std::string StaffLevelData::ExpText() const { return HasNextLevel() ? Format("{0}/{1}", exp, expToNextLevel) : "MAX"; }
float StaffLevelData::ExpShare() const { return HasNextLevel() ? float(exp) / float(expToNextLevel) : 1; }

// ---- levels

int StaffData::ExpToNextLevel(int level) {
  // Indexed by the present level: one copy hires him at level 0, and level 3 needs five. Level 10
  // lies past the end and is the highest.
  constexpr int kCopies[] = {1, 1, 3, 5, 7, 9, 11, 13, 15, 17};
  return level >= 0 && level < int(std::size(kCopies)) ? kCopies[level] : kNoNextLevel;
}

bool StaffData::AddExp(int exp) {
  // Must be read before level and exp are overwritten, since it tells a first copy from later
  // ones.
  const bool isFirst = SaveData->level == 0 && SaveData->exp == 0;
  const StaffLevelData next = SimulateAddExp(exp, true);
  const bool hasRisen = next.level > SaveData->level;
  SaveData->level = next.level;
  SaveData->exp = next.exp;
  if (isFirst) {
    SaveData->state = StaffState::New;
    game.staffManager->AssignNewStaffFlag(*this);
  }
  return hasRisen;
}

StaffLevelData StaffData::SimulateAddExp(int exp, bool simulateLevelUp) const {
  StaffLevelData next{.level = SaveData->level, .exp = SaveData->exp + exp};
  const int needed = ExpToNextLevel();
  // One call raises at most one level and drops the surplus: at level 2 with 1 of 3 copies, adding
  // 4 gives level 3 with 0. At the highest level exp just grows.
  if (simulateLevelUp && needed != kNoNextLevel && next.exp >= needed) ++next.level, next.exp = 0;
  next.expToNextLevel = ExpToNextLevel(next.level);
  next.effect1Desc = GetEffectDesc(DBData.effect1, DBData.station, GetEffect1Val(next.level));
  next.effect2Desc = GetEffectDesc(DBData.effect2, DBData.station, GetEffect2Val(next.level));
  return next;
}

// ---- effects

static double ValueAt(int level, ManagerEffect effect, double base) {
  // Levels 0 and 1 both give the base value. Except for ticket prices, the step shrinks as the
  // base grows: a ReduceProcessSpeed of 50 gains 3 a level, so level 3 gives 56.
  const int risen = std::max(level - 1, 0);
  switch (effect) {
    case ManagerEffect::IncreaseTicketPrice:
      return base + 10 * risen;
    case ManagerEffect::ReduceUpgradePrice:
      return base + (base / -35 + 4) * risen;
    case ManagerEffect::AddPassengerQuantity:
      return base + (base / -40 + 3.3f) * risen;
    case ManagerEffect::ReduceProcessSpeed:
      return base + (base / -50 + 4) * risen;
    case ManagerEffect::None:
      return 0;
  }
  return 0;
}

double StaffData::GetEffect1Val(int level) const { return ValueAt(level, DBData.effect1, DBData.effect1BaseValue); }
double StaffData::GetEffect2Val(int level) const { return ValueAt(level, DBData.effect2, DBData.effect2BaseValue); }

static Buff::Effect TypeOf(ManagerEffect effect) {
  // The order must follow ManagerEffect, whose number is the index.
  constexpr Buff::Effect kTypes[] = {Buff::Effect::NONE, Buff::Effect::ReduceProcessTime,
                                     Buff::Effect::ReduceUpgradePrice, Buff::Effect::IncreaseTicketPrice,
                                     Buff::Effect::AddPassenger};
  return kTypes[int(effect)];
}

Buff::Effect StaffData::GetBuffEffect1Type() const { return TypeOf(DBData.effect1); }
Buff::Effect StaffData::GetBuffEffect2Type() const { return TypeOf(DBData.effect2); }

// ---- in words

std::string StaffData::GetEffectString(ManagerEffect effect, double value) {
  if (effect == ManagerEffect::None) return {};
  const bool isLess = effect == ManagerEffect::ReduceProcessSpeed || effect == ManagerEffect::ReduceUpgradePrice;
  // Rounded to one decimal: 32.46 is shown as 32.5.
  return Format("<color=#2fb600>{0}{1}%</color>", isLess ? "-" : "+", std::round(value * 10) / 10);
}

std::string StaffData::GetEffectDesc(ManagerEffect effect, StationName target, double value) {
  const auto subject = [&]() -> const char* {
    switch (effect) {
      case ManagerEffect::ReduceProcessSpeed:
        return target == StationName::GateKeeper ? " Check-In Time" : " Trip Time";
      case ManagerEffect::ReduceUpgradePrice:
        return " Upgrade Cost";
      case ManagerEffect::IncreaseTicketPrice:
        return " Ticket Price";
      case ManagerEffect::AddPassengerQuantity:
        return target == StationName::AirTrafficOperator ? " Rocket Capacity" : " Train Capacity";
      case ManagerEffect::None:
        return "";
    }
    return "";
  };
  return GetEffectString(effect, value) + subject();
}

std::string StaffData::GetRarityString(bool longVersion) const {
  constexpr CopyEnum kNames[] = {CopyEnum::MANAGER_REGULAR_NAME, CopyEnum::MANAGER_SPECIAL_NAME,
                                 CopyEnum::MANAGER_SUPER_NAME};
  return Say(kNames[int(DBData.rarity)]) + (longVersion ? " Manager" : "");
}
