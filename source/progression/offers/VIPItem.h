/*
 * Describes one gift; rewardType tells which of the other fields count.
 */
#pragma once
#include "engine/base/Record.h"
#include "progression/event/CandyType.h"
#include "progression/research/ExplorationElement.h"

// What a VIP brings.
struct VIPItem {
  enum class RewardType { Cash, Gems, Elements, Candy };

  RewardType rewardType = RewardType::Cash;
  // For the other types a number of pieces, rounded up when given.
  float rewardValue = 0;  // cash: minutes of income
  ExplorationElement elementType = ExplorationElement::Red;
  CandyType candyType = CandyType::Red;

  RECORD(VIPItem, rewardType, rewardValue, elementType, candyType)
};
