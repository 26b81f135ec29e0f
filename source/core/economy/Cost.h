#pragma once
#include "core/data/ElementCounts.h"

// A price, in money and in stones.
struct Cost {
  double moneyCost = 0;
  ElementCounts elementCost;

  Cost() = default;
  Cost(double money, int red, int blue, int green, int yellow);  // blue before green

  bool HasStones() const { return !(elementCost == ElementCounts()); }
  bool operator==(const Cost&) const = default;
};
