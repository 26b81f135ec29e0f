/*
 * Sorts the single value of a configured gift into the field that its type uses, and words the
 * gift for the player.
 */
#include "progression/offers/DailyRewardItem.h"

#include "core/util/Util.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "progression/modifiers/BoosterItem.h"

DailyRewardItem::DailyRewardItem(RewardType type, int value) : rewardType(type) {
  if (type < RewardType::Gems) boosterType = BoosterType(type);
  if (type == RewardType::TimeWarp) boosterPower = value;
  if (type == RewardType::Gems) gemsValue = value;
  if (!IsStone()) return;
  // Counted from RedElement, so that RedElement itself gives 0 and the type after it 1.
  elementType = ExplorationElement(int(type) - int(RewardType::RedElement));
  elementValue = value;
}

std::string DailyRewardItem::GetDesc(bool featureExplorationUnlocked, int alternateRewardValue) const {
  if (rewardType == RewardType::TimeWarp) return BoosterItem::NameOfTimeWarp(float(boosterPower));
  if (rewardType < RewardType::Gems) return BoosterItem::NameOf(boosterType);
  if (IsStone() && featureExplorationUnlocked)
    return Util::Counted(elementValue, Format("{0} Ore", Enum::Name(elementType)));
  // While exploration is locked, a stone gift is described as the gems that are paid in its place.
  return Util::Counted(IsStone() ? alternateRewardValue : gemsValue, "Gem");
}
