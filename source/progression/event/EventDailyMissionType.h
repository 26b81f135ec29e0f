/*
 * Numbers the mission kinds; from 0 on they index the table's rows.
 */
#pragma once

enum class EventDailyMissionType {
  NONE = -1,
  UpgradeGate,
  UpgradeTrain,
  UpgradeRocket,
  CollectCandy,
  CollectCashTruck,
  UseBooster,
  COUNT
};
