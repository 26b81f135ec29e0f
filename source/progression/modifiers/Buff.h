#pragma once

// One bonus, whatever it comes from: a booster, a manager's skill, research or a permanent upgrade.
struct Buff {
  enum class Effect {  // how `power` counts
    MultiplySpeed,     // 2 is twice as fast; all others but the candy generator's are percents
    ReduceUpgradePrice,
    IncreaseTicketPrice,
    TimeWarp,  // minutes of earnings, paid at once
    MultiplyTrainCap,
    MultiplyRocketCap,
    AddPassenger,
    ReduceProcessTime,
    IncreaseExplorationReward,
    IncreaseOfflineEarningMultiplier,
    IncreaseCoffeeTimeDuration,
    IncreaseCashTruckReward,
    IncreaseVipReward,
    MultiplyCandyGeneratorCap,
    MultiplyCandyGeneratorSpeed,
    NONE
  };
  enum class Scope { All, Section, Single };
  enum class Target { All, Counter, Train, Rocket, Exploration };
  enum class Type { Temporary, Permanent };

  Effect effect = Effect::NONE;
  Scope scope = Scope::All;
  Target target = Target::All;
  int subTarget = 0;  // the slot that a single one reaches, from 1 on
  float power = 0;

  Buff() = default;
  Buff(Effect effect, Scope scope, float power, Target target, int slot)
      : effect(effect), scope(scope), target(target), subTarget(scope == Scope::Single ? slot : 0), power(power) {}

  bool Reaches(int slotIndex) const { return scope != Scope::Single || subTarget < 1 || subTarget - 1 == slotIndex; }
};
