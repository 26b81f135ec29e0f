#pragma once
#include "framework/platform/Billing.h"
#include "services/store/IAPConfig.h"

// A product as the shop shows it: what it holds, and what the store says of it.
struct IAPDataItem {
  IAPConfig config;
  ProductType type = ProductType::Consumable;
  std::string normalPrice = "$1.99", discountPrice = "$1.99";  // until the store answers
  std::string descriptionName;                                 // its title in the store
  std::string priceWithoutCurrency = "1.99";

  const std::string& GetCurrentId() const { return config.isDiscount ? config.discountId : config.defaultId; }
  const std::string& GetCurrentPrice() const { return config.isDiscount ? discountPrice : normalPrice; }
};
