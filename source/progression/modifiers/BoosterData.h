#pragma once
#include <cstdint>
#include <string>

#include "progression/modifiers/BoosterType.h"
#include "progression/modifiers/Buff.h"

struct BoosterConfig;

// What a booster does, for how long, and what it costs.
struct BoosterData {
  std::string id;
  int index = 0;  // among those of its type
  std::string name;
  BoosterType type = BoosterType::ReduceAllUpgradePrice;
  Buff buff;                         // of a time warp: minutes of income
  int64_t duration = 0;              // ms
  int price = 0, discountPrice = 0;  // gems
  bool isDiscount = false;
  std::string saleTag;

  BoosterData() = default;
  explicit BoosterData(const BoosterConfig& config);

  int GetPrice() const { return isDiscount ? discountPrice : price; }
};
