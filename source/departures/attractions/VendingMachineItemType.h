/*
 * Names the kinds of prize the vending machine can hold.
 */
#pragma once

enum class VendingMachineItemType {
  ReduceAllUpgradePrice,
  MultiplyTrainCap,
  MultiplyRocketCap,
  TimeWarp,
  MultiplySpeedGate,
  Gems,
  Element
};
