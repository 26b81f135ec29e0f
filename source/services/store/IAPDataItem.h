#pragma once
#include "framework/platform/Billing.h"
#include "services/store/IAPConfig.h"

// A product as the shop shows it: what it holds, and what the store says of it.
struct IAPDataItem {
  IAPConfig config;
  ProductType type = ProductType::Consumable;
  std::string normalPrice, discountPrice, priceWithoutCurrency;  // once the store answers
  std::string descriptionName;                                   // its title in the store

  const std::string& GetCurrentId() const { return config.isDiscount ? config.discountId : config.defaultId; }
  std::string GetCurrentPrice() const {
    const std::string& told = config.isDiscount ? discountPrice : normalPrice;
    return told.empty() ? "$" + config.PriceOf(GetCurrentId()) : told;
  }
};
