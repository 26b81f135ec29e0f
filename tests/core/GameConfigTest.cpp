/*
 * Checks how the configuration takes records from outside, keeps its own values where a record is
 * no use, and writes itself out as JSON. Take gets pairs of a section's name and its JSON text.
 * Most tests compare whole sections or the whole GameConfig with the built-in defaults, so a
 * change of a default can show up here as well.
 */
#include "core/data/GameConfig.h"

#include <gtest/gtest.h>

#include "core/data/Wrapper.h"
#include "engine/base/Json.h"

TEST(GameConfig, SurvivesTheCache) {
  GameConfig config;
  config.generalConfig.initialGems = 7;
  // 1.5 has an exact binary form, so the comparison after the way through JSON does not hang on
  // rounding.
  config.vipConfigs[2].cashValueCycle = {1.5f};
  const auto cached = FromJson<GameConfig>(ToJson(config));
  ASSERT_TRUE(cached);
  EXPECT_EQ(*cached, config);
  // These were not set above, so they show that defaults come through the cache too.
  EXPECT_EQ(cached->boosterWorldConfigs[0].boosterList[3].id, "IncreaseAllTicketPrice_1_100");
  EXPECT_EQ(cached->boosterWorldConfigs[0].boosterList[3].duration, 300000);
}

TEST(GameConfig, TakesRemoteRecordsWhole) {
  GameConfig config;
  config.Take({{"generalConfig", R"({"s3FileName":"treatment_A.txt"})"},
               {"flyingItemConfigs", R"([{"trigger":5,"maxCap":1}])"},
               {"storeConfig", ""},
               {"unknown", "1"}});
  EXPECT_EQ(config.generalConfig.s3FileName, "treatment_A.txt");
  EXPECT_EQ(config.generalConfig.initialGems, 0);  // what it leaves out is not ours
  // There is no entry for world 99, and the list's one entry serves it.
  EXPECT_EQ(ForWorld(config.flyingItemConfigs, 99).trigger, 5);
  EXPECT_EQ(config.storeConfig, StoreConfig::GetDefault());
}

// Unlike generalConfig above, these two sections are not taken as they come: fields missing from
// the record get their default values. So each expected value is the default with the sent fields
// laid over it.
TEST(GameConfig, FillsTheGapsWithWhichNobodyCouldPlay) {
  GameConfig config;
  config.Take({{"goldenPassConfig", R"({"useGems":true})"},
               {"eventWorldConfig", R"({"eventID":"Ice Cream Week","endDate":"19/01/2026 00:00:00"})"}});
  GoldenPassConfig ticket = GoldenPassConfig::GetDefault();
  ticket.useGems = true;
  EXPECT_EQ(config.goldenPassConfig, ticket);
  EventWorldConfig event = EventWorldConfig::GetDefault();
  event.eventID = "Ice Cream Week";
  event.endDate = "19/01/2026 00:00:00";
  EXPECT_EQ(config.eventWorldConfig, event);
}

TEST(GameConfig, LeavesOutWhatItCannotUse) {
  // With 1 per video and room for 14400000, it would take 14400000 videos to fill the stack.
  constexpr char kEndlessCoffee[] =
      R"([{"adsMultiplierValue":2,"gemsMultiplierValue":3,"durationPerVideo":1,"maxDuration":14400000}])";
  const GameConfig ours;
  // A bare list is wrapped to be written as JSON, and its array is then cut out again, which gives
  // the form that a remote record has.
  const auto list = []<class T>(const std::vector<T>& items) { return *Json::At(ToJson(Wrapper<T>{items}), "array"); };
  // Each copy below gets one fault and is otherwise our own value, so a refusal can be put down to
  // that fault.
  auto sameProduct = IAPConfig::GetDefault(), sameId = sameProduct;
  sameProduct[1].iapType = sameProduct[0].iapType;
  sameId[1].defaultId = sameId[0].defaultId;
  auto onlyOres = ours.vipConfigs;
  // Both slots have to be emptied. What remains for this VIP is neither cash nor gems.
  onlyOres[0].rewardCashSlot = onlyOres[0].rewardGemsSlot = 0;
  auto prizes = ours.vendingMachineConfig;
  prizes.itemDatas[0].quantity = 2'000'000'000;
  auto boosters = ours.boosterWorldConfigs;
  // The second world now lacks a booster, while the first still has its full list.
  boosters[1].boosterList.erase(boosters[1].boosterList.begin());
  for (auto [key, value] :
       std::vector<std::pair<std::string, std::string>>{{"iapConfigs", list(sameProduct)},
                                                        {"iapConfigs", list(sameId)},
                                                        {"explorationConfigs", "[{}]"},
                                                        {"elementPackConfigs", R"([{"price":5}])"},
                                                        {"vendingMachineConfig", ToJson(prizes)},
                                                        {"goldenPassConfig", "{}"},
                                                        {"earningMultiplierConfigs", kEndlessCoffee},
                                                        {"vipConfigs", "[]"},
                                                        {"vipConfigs", list(onlyOres)},
                                                        {"adsConfig", "no JSON"},
                                                        {"boosterWorldConfigs", "[{"},
                                                        {"boosterWorldConfigs", list(boosters)},
                                                        {"stackingAdConfigs", "[{}]"},
                                                        {"speedUpConfigs_deprecated", "[{}]"}}) {
    // A fresh config for each record keeps one from hiding what another did. Comparing the whole
    // config also shows that the neighbouring sections stay untouched. The key is printed on
    // failure, but some keys occur twice with different faults.
    GameConfig config;
    config.Take({{key, value}});
    EXPECT_EQ(config, ours) << key;
  }
}

TEST(GameConfig, ShowsItsSections) {
  const GameConfig config;
  // The second argument picks an entry by world. General is a single section, so 7 makes no
  // difference to it.
  EXPECT_EQ(config.LogConfig(ConfigType::General, 7), ToJson(config.generalConfig));
  EXPECT_EQ(config.LogConfig(ConfigType::EarningMultiplier, 2), ToJson(config.earningMultiplierConfigs[2]));
  EXPECT_EQ(config.LogConfig(ConfigType::EarningMultiplier, 5), "[NONE]");
  EXPECT_EQ(config.LogConfig(ConfigType::VendingMachine, 0), ToJson(config.vendingMachineConfig));
  EXPECT_EQ(config.LogConfig(ConfigType(17), 0), "");
}

TEST(GameConfig, TellsItsDefaults) {
  const auto defaults = GameConfig().Defaults();
  // This number has to follow when a section is added or dropped.
  EXPECT_EQ(defaults.size(), 19);
  EXPECT_EQ(defaults.at("vipConfigs"), "");
  // These are the values that the earning tests count on: pay starts at 30 s and ends at 7200 s,
  // which is two hours.
  EXPECT_EQ(defaults.at("offlineEarningConfig"), R"({"trigger":30,"durationCap":7200,"multiplierWatchVideo":2})");
}

// At the price of the smallest bag of gems.
TEST(GameConfig, SaysWhatTheGoodsOfTheEventsPacksCost) {
  const GameConfig config;
  const IAPConfig& gems = config.iapConfigs[0];
  std::vector<BoosterConfig> offers = config.boosterWorldConfigs[0].boosterList;
  offers.push_back(config.eventWorldConfig.boosterCandyGeneratorCapacity);
  offers.push_back(config.eventWorldConfig.boosterCandyGeneratorSpeed);
  std::map<std::string, int> prices;
  // Time warps share one type and differ by power, so their price is kept under the power. Other
  // boosters are kept under their type.
  for (const BoosterConfig& offer : offers)
    prices[offer.type == "TimeWarp" ? std::to_string(offer.power) : offer.type] = offer.price;
  for (const IAPConfig& pack : config.iapConfigs) {
    if (!pack.iapType.starts_with("IAPEvent")) continue;
    int worth = 0;
    // For a time warp the amount is its power and it counts as one piece. For the others it is the
    // number of pieces. A pack with goods that are not on offer makes at() throw and fails the
    // test.
    for (const auto& [type, amount] : pack.iapBoosters)
      worth += type == "TimeWarp" ? prices.at(std::to_string(amount)) : prices.at(type) * amount;
    // Gems become money at the bag's rate. If 100 gems cost 2.00, goods for 500 gems would have to
    // say 10.00. The tolerance is half a cent, since the packs state rounded values.
    EXPECT_NEAR(std::stod(pack.worthValue), worth * std::stod(gems.normalPrice) / gems.amount, 0.005) << pack.iapType;
  }
}
