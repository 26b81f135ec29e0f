/*
 * Describes what a pack holds and costs; the defaults give just the first three fields, so they
 * start without discount or sale tag.
 */
#pragma once
#include "engine/base/Record.h"

// A pack of stones in the store.
struct ElementPackConfig {
  std::string name;
  int rewardCount = 0;
  int price = 0, discountPrice = 0;  // gems
  bool isDiscount = false;
  std::string saleTag;

  RECORD(ElementPackConfig, name, rewardCount, price, discountPrice, isDiscount, saleTag)

  static std::vector<ElementPackConfig> GetDefault() {
    return {{"SMALL PACK", 5, 325}, {"MEDIUM PACK", 12, 650}, {"BIG PACK", 30, 1300}};
  }
};
