#pragma once

// What can be given to the player. The first six are the boosters of the same number.
enum class RewardType {
  ReduceAllUpgradePrice,
  IncreaseAllTicketPrice,
  MultiplyTrainCap,
  MultiplyRocketCap,
  TimeWarp,
  MultiplySpeedGate,
  Gems,
  RedElement,
  GreenElement,
  BlueElement,
  YellowElement,
  None
};
