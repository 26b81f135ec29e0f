/*
 * The kinds of demand, which decide how a mission is measured, counted and worded.
 */
#pragma once

enum class MissionRequirementType {
  None,
  UpgradeStationLevel,
  UnlockStation,
  BuyStationAuto,
  ActivateCoffeeTime,
  ActivateManagerSkill,
  GetManager,
  BuyResearch,
  CollectElementStone,
  RunExploration,
  CollectCashTruck,
  UseBooster,
  UnlockWorld,
  UpgradeGenerator,
  CollectCandy
};
