#pragma once

// What a milestone of the event pays. Boosters are matched by their names: the numbers differ from BoosterType.
enum class EventRewardType {
  ReduceAllUpgradePrice,
  MultiplyTrainCap,
  MultiplyRocketCap,
  IncreaseAllTicketPrice,
  Gems,
  Candy,
  MultiplyGeneratorCapacity,
  MultiplyGeneratorSpeed,
  StandardBoosterPackage,
  GeneratorBoosterPackage
};
