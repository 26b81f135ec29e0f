/*
 * Holds one gift as a saved record, where rewardType decides which of the other fields count. The
 * checks compare ranges of RewardType, so they depend on the order of that enum.
 */
#pragma once
#include "engine/base/Record.h"
#include "progression/RewardType.h"
#include "progression/modifiers/BoosterType.h"
#include "progression/research/ExplorationElement.h"

// The gift of one day.
struct DailyRewardItem {
  RewardType rewardType = RewardType::ReduceAllUpgradePrice;
  BoosterType boosterType = BoosterType::ReduceAllUpgradePrice;
  // Not set by the constructor; DailyRewardManager fills it in, with 0 for gifts that have no
  // duration.
  int64_t boosterDuration = 0;  // ms
  int boosterPower = 0;         // of a time warp: minutes
  int gemsValue = 0;
  ExplorationElement elementType = ExplorationElement::Red;
  int elementValue = 0;

  RECORD(DailyRewardItem, rewardType, boosterType, boosterDuration, boosterPower, gemsValue, elementType, elementValue)

  DailyRewardItem() = default;
  DailyRewardItem(RewardType type, int value);

  bool IsStone() const { return rewardType >= RewardType::RedElement && rewardType <= RewardType::YellowElement; }
  // A time warp is left out because it pays at once and has minutes as its power instead.
  bool IsBoosterWithDuration() const { return rewardType < RewardType::Gems && rewardType != RewardType::TimeWarp; }
  std::string GetDesc(bool featureExplorationUnlocked, int alternateRewardValue) const;
};
