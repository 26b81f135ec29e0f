/*
 * Holds the default catalogue of products and the rule for merging another version of a product
 * into an existing one. Product fills an IAPConfig from the values that differ between products;
 * both store ids start out equal, so a default product has no separate discount id. IAPHandler
 * places entries by their iapType, so the order of the list does not matter to it.
 */
#include "services/store/IAPConfig.h"

namespace {
constexpr char kConsumable[] = "Consumable", kOnce[] = "NonConsumable";

IAPConfig Product(const char* type, const char* id, const char* kind, int amount, int goldTickets,
                  std::vector<IAPBooster> boosters, const char* price, const char* discountPrice, const char* worth) {
  // Members that are left out keep their defaults: no silver tickets, no extra percentage, no
  // discount.
  return {.iapType = type,
          .defaultId = id,
          .discountId = id,
          .productKindType = kind,
          .amount = amount,
          .amount3 = goldTickets,
          .iapBoosters = std::move(boosters),
          .saleTag = "None",
          .normalPrice = price,
          .discountPrice = discountPrice,
          .worthValue = worth};
}
}  // namespace

void IAPConfig::DeepCopy(const IAPConfig& other) {
  // Starts from the other product and puts back the four members that this one keeps. A member
  // added to IAPConfig later is therefore taken from the other product, unless it is restored here
  // too.
  IAPConfig copy = other;
  copy.iapBoosters = iapBoosters;
  copy.normalPrice = normalPrice;
  copy.discountPrice = discountPrice;
  copy.worthValue = worthValue;
  *this = std::move(copy);
}

std::vector<IAPConfig> IAPConfig::GetDefault() {
  // The number is a count for the multipliers, but minutes for TimeWarp: 240 is one warp of 4
  // hours.
  const std::vector<IAPBooster> starter = {{"IncreaseAllTicketPrice", 2},
                                           {"MultiplyRocketCap", 2},
                                           {"MultiplyTrainCap", 2},
                                           {"ReduceAllUpgradePrice", 2},
                                           {"TimeWarp", 240}};
  const std::vector<IAPBooster> event1 = {
      {"MultiplyCandyGeneratorCapacity", 5}, {"MultiplyCandyGeneratorSpeed", 5}, {"TimeWarp", 120}};
  const std::vector<IAPBooster> event2 = {
      {"IncreaseAllTicketPrice", 7},         {"MultiplyRocketCap", 7},           {"MultiplyTrainCap", 7},
      {"MultiplyCandyGeneratorCapacity", 9}, {"MultiplyCandyGeneratorSpeed", 9}, {"TimeWarp", 240}};
  const std::vector<IAPBooster> mars = {{"StonePackMedium", 1}, {"TimeWarp", 240}};
  // The first number is gems, except for IAPOfflineEarning, where it is seconds: 36000 / 3600
  // gives 10 hours.
  return {
      Product("IAPGems1", "spacecrystalpack_1", kConsumable, 650, 0, {}, "4.99", "4.99", "4.99"),
      Product("IAPGems2", "spacecrystalpack_2", kConsumable, 1500, 0, {}, "9.99", "9.99", "4.99"),
      Product("IAPGems3", "spacecrystalpack_3", kConsumable, 4000, 0, {}, "19.99", "19.99", "4.99"),
      Product("IAPGems4", "spacecrystalpack_4", kConsumable, 12000, 0, {}, "49.99", "49.99", "4.99"),
      Product("IAPGems5", "spacecrystalpack_5", kConsumable, 30000, 0, {}, "99.99", "99.99", "4.99"),
      Product("IAPOfflineEarning", "offlineearningpack_1", kOnce, 36000, 0, {}, "4.99", "4.99", "4.99"),
      Product("IAPStarterPack", "starterpack_1", kOnce, 650, 0, starter, "4.99", "4.99", "4.99"),
      Product("IAPEventStarterPack1", "eventhalloween19_1", kOnce, 0, 0, event1, "2.99", "6.37", "5.57"),
      Product("IAPEventStarterPack2", "eventhalloween19_2", kOnce, 0, 0, event2, "4.99", "18.96", "20.11"),
      Product("IAPStarterPack2", "starterpack_2", kOnce, 650, 0, starter, "4.99", "4.99", "4.99"),
      Product("IAPMarsPack", "world2pack_1", kOnce, 600, 2, mars, "4.99", "4.99", "4.99"),
  };
}
