#pragma once
#include "engine/base/Record.h"

struct IAPBooster {
  std::string type;  // a BoosterType
  int amount = 0;    // of a time warp: minutes of income

  RECORD(IAPBooster, type, amount)
};

// A product of the store that is paid with money.
struct IAPConfig {
  std::string iapType, defaultId, discountId;
  std::string productKindType;   // "Consumable" or "NonConsumable"
  int amount = 0;                // gems; of the offline earnings: s that are paid at most
  int amount2 = 0, amount3 = 0;  // silver and gold recruitment tickets
  std::vector<IAPBooster> iapBoosters;
  int extraPercentage = 0;
  bool isDiscount = false, isLiveOps = false;
  std::string saleTag;
  std::string normalPrice, discountPrice, worthValue;  // US dollars

  RECORD(IAPConfig, iapType, defaultId, discountId, productKindType, amount, amount2, amount3, iapBoosters,
         extraPercentage, isDiscount, isLiveOps, saleTag, normalPrice, discountPrice, worthValue)

  const std::string& PriceOf(const std::string& id) const { return id == defaultId ? normalPrice : discountPrice; }
  void DeepCopy(const IAPConfig& other);       // but for boosters and prices
  static std::vector<IAPConfig> GetDefault();  // one for each IAPType
};
