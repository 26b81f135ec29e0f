/*
 * Checks what the port pays for time away and how coffee raises it. The clock is set by hand:
 * Drink starts the coffee at kStart, then After moves now and asks for the sum since
 * lastPlayedTime. The port earns 10 a second throughout, so an expected sum is seconds times 10
 * times the multiplier. Drink turns the clock back to kStart, so it has to come before After.
 */
#include <gtest/gtest.h>

#include "core/Bookkeeping.h"
#include "core/time/TimeUtil.h"

namespace {
using namespace TimeUtil;

struct Earning : testing::Test, Bookkeeping {
  // Bookkeeping is a base class, so game and player exist before these references are bound.
  EarningManager& earning = *game->earningManager;
  EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  PlayerWorldData& earth = *player->worldData[0];

  Earning() {
    earth.moneyPerSec = 10;
    coffee.Init();
    player->lastPlayedTime = kStart;
  }
  double After(int64_t away) {
    game->timeManager->now = kStart + away;
    return earning.CalculateOfflineEarning();
  }
  void Drink(int64_t ms, bool gems = false) {
    game->timeManager->now = kStart;
    earth.earningMultiplierProgress->useGems = gems;
    earth.earningMultiplierProgress->multiplierTimer->Set(ms, kStart, *game->timeManager);
    coffee.Reset();
  }
};
}  // namespace

TEST_F(Earning, PaysTheTimeAwayFromHalfAMinuteUpToItsCap) {
  EXPECT_EQ(After(29 * secondMS), 0);
  EXPECT_EQ(After(30 * secondMS), 300);
  // Five hours away are cut to the cap of two: 7200 s times 10.
  EXPECT_EQ(After(5 * hourMS), 72000);
  EXPECT_EQ(earning.offlineTime, 2 * hourMS);
  EXPECT_EQ(After(-hourMS), 0);
  // The cap is in seconds. 36000 is ten hours, so the five hours now count whole: 18000 s times
  // 10.
  player->offlineEarningDurationCap = 36000;
  EXPECT_EQ(After(5 * hourMS), 180000);
  EXPECT_EQ(earning.CalculateOfflineEarningIf(36000, 36000), 360000);
}

TEST_F(Earning, CoffeeTimeMultipliesThePartThatItStillRan) {
  Drink(hourMS);
  // Of the two hours under the cap, coffee ran for the first: 3600 s times 10 times 2, plus 36000
  // for the plain one.
  EXPECT_EQ(After(3 * hourMS), 36000 * 2 + 36000);
  Drink(4 * hourMS, true);
  EXPECT_EQ(After(3 * hourMS), 72000 * 3);
  EXPECT_EQ(earning.CalculateOfflineEarningIf(earth, 10 * minuteMS), 6000 * 3);
  EXPECT_EQ(earning.CalculateOfflineEarningIf(earth, 10 * secondMS), 0);
}

TEST_F(Earning, PermanentBonusesMultiplyEverything) {
  const auto add = [this](const char* id, Buff::Effect effect, float power) {
    game->buffManager->AddPermanentBuff(id, {effect, Buff::Scope::All, power, Buff::Target::All, 0});
  };
  add("a", Buff::Effect::IncreaseOfflineEarningMultiplier, 25);
  add("b", Buff::Effect::IncreaseVipReward, 50);
  earning.RefreshOfflineEarningMultiplier();
  // An hour gives 36000, and 25 % more makes 45000. The VIP bonus leaves this sum alone.
  EXPECT_EQ(After(hourMS), 45000);
}

TEST_F(Earning, VideosStackUpToTheirRoomAndGemsTakeAll) {
  game->timeManager->now = kStart;
  EXPECT_EQ(coffee.GetMaxStack(), 4);
  for (int video = 1; video <= 4; ++video) {
    EXPECT_TRUE(coffee.IsMultiplierAvailable());
    coffee.AddMultiplierDuration();
    EXPECT_EQ(coffee.GetCurrentStack(), video);
  }
  // Four videos of an hour have filled the room, so a fifth adds nothing.
  coffee.AddMultiplierDuration();
  EXPECT_EQ(coffee.multiplierTimer->remaining, 4 * hourMS);
  EXPECT_EQ(coffee.currentMultiplier, 2);

  game->timeManager->now += 2 * hourMS;
  coffee.AddDurationWithGems();
  EXPECT_EQ(coffee.currentMultiplier, 3);
  EXPECT_EQ(coffee.multiplierTimer->remaining, 4 * hourMS);
  game->timeManager->now += 3 * hourMS;
  coffee.multiplierTimer->Refresh(*game->timeManager);
  // One hour of the gems' coffee is left. There is room again, but videos cannot be added while it
  // runs.
  EXPECT_FALSE(coffee.IsMultiplierAvailable());
}

TEST_F(Earning, CoffeeTimeEndsAndIsSavedAsOver) {
  Drink(hourMS, true);
  game->timeManager->now += 2 * hourMS;
  coffee.ResumeMultiplierTimer();
  EXPECT_FALSE(coffee.IsMultiplierActive());
  EXPECT_EQ(ToJson(*earth.earningMultiplierProgress),
            R"({"useGems":false,"multiplierTimer":{"start":1767603600000,"duration":3600000,"remaining":0}})");
  EXPECT_TRUE(coffee.IsMultiplierAvailable());
  EXPECT_EQ(coffee.GetMultiplierForWorld(99, false), 2);
}
