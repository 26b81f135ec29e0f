/*
 * Kinds of boosters; DailyRewardItem casts reward types to them by number.
 */
#pragma once

enum class BoosterType {
  ReduceAllUpgradePrice,
  IncreaseAllTicketPrice,
  MultiplyTrainCap,
  MultiplyRocketCap,
  TimeWarp,
  MultiplySpeedGate,
  MultiplyCandyGeneratorSpeed,
  MultiplyCandyGeneratorCapacity,
  StonePackMedium
};
