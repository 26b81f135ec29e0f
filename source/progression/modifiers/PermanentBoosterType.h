/*
 * Kinds of permanent boosters; their numbers index tables and saved levels.
 */
#pragma once

enum class PermanentBoosterType {
  CashTruckReward,
  OfflineEarningUpgrade,
  VipReward,
  ExplorationReward,
  ExplorationTime,
  COUNT
};
