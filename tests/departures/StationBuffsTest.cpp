/*
 * Checks how boosts change the seats and times of trains and rockets. StationBuffs is first fed by
 * hand, milestone sums run on a small table, and at the end a whole game passes boosts on through
 * BuffManager. The boolean given to the getters decides whether temporary boosts count beside the
 * permanent ones.
 */
#include "departures/StationBuffs.h"

#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "core/time/TimeManager.h"
#include "departures/Milestones.h"
#include "departures/TripMilestone.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "progression/modifiers/BuffManager.h"

namespace {
struct TrainBuffs : testing::Test {
  using Effect = Buff::Effect;
  void Add(Effect effect, float power) {
    buffs.AddTemporary({effect, Buff::Scope::All, power, Buff::Target::Train, 0}, Effect::MultiplyTrainCap);
  }
  StationBuffs buffs;
};
}  // namespace

TEST_F(TrainBuffs, RoundSeatsUpWithEachBoost) {
  Add(Effect::AddPassenger, 50);
  EXPECT_EQ(buffs.GetCapacity(14, true), 21);
  Add(Effect::MultiplyTrainCap, 200);
  Add(Effect::MultiplyRocketCap, 900);  // is none of its business
  EXPECT_EQ(buffs.GetCapacity(14, true), 42);
  // 13 with 50 percent more is 19.5, which becomes 20 before it doubles to 40. Rounding only at
  // the end would give 39.
  EXPECT_EQ(buffs.GetCapacity(13, true), 40);
}

TEST_F(TrainBuffs, AddAWholeSeatForAPartButNoneForNothing) {
  buffs.AddPermanent({Effect::AddPassenger, Buff::Scope::All, 10, Buff::Target::Train, 0});
  // A tenth of 8 is 0.8 and buys a whole seat, while 70 gives exactly 77, which no rounding error
  // of the multiplication may turn into 78.
  for (auto [bare, seats] : {std::pair(8, 9), {10, 11}, {20, 22}, {70, 77}, {71, 79}})
    EXPECT_EQ(buffs.GetCapacity(bare, false), seats);
}

TEST_F(TrainBuffs, ShortenEveryPhaseTogether) {
  EXPECT_EQ(buffs.GetTime(5000, true), 5000);
  Add(Effect::ReduceProcessTime, 20);
  Add(Effect::MultiplySpeed, 2);
  EXPECT_EQ(buffs.GetTime(5000, true), 2000);
  EXPECT_EQ(buffs.GetTime(5000, false), 5000);
  buffs.AddPermanent({Effect::ReduceProcessTime, Buff::Scope::All, 50, Buff::Target::Train, 0});
  EXPECT_EQ(buffs.GetTime(5000, false), 2500);
  // The two reductions multiply and do not add up: 5000 is halved to 2500, loses a fifth to 2000
  // and is halved again by the speed.
  EXPECT_EQ(buffs.GetTime(5000, true), 1000);
}

TEST(Milestones, CountUpToTheFirstThatIsNotReached) {
  const std::vector<TripMilestone> rows = {{.level = 1, .timeBoost = 10},
                                           {.level = 5, .timeBoost = 10, .levelAdapterValue = 20},
                                           {.level = 9, .timeBoost = 10, .levelAdapterValue = 40}};
  EXPECT_EQ(SumOfReached(rows, 0, &TripMilestone::timeBoost), 0);
  EXPECT_EQ(SumOfReached(rows, 8, &TripMilestone::timeBoost), 20);
  // 39 has passed the adapter value 20 but not 40, so the level of the middle row comes out. 19
  // stays below both and comes back unchanged.
  EXPECT_EQ(AdaptedLevel(rows, 39), 5);
  EXPECT_EQ(AdaptedLevel(rows, 19), 19);
}

TEST(StationBoosts, ReachTheTrainAndTheirRocketsAndEnd) {
  using enum Buff::Effect;
  PlayedGame port;
  const TransportStationItem& train = *port.game->transportStationManager->transportStation;
  const RocketItem &first = port.game->rocketStationManager->GetRocket(0),
                   &second = port.game->rocketStationManager->GetRocket(1);
  const auto boost = [&](const char* id, const Buff& buff) {
    port.game->buffManager->AddTemporaryBuff(id, buff, std::make_shared<Timer>(5000, *port.game->timeManager), {},
                                             false);
  };
  boost("all", {MultiplySpeed, Buff::Scope::All, 2, Buff::Target::All, 0});
  // The 2 at the end means the second rocket, which GetRocket finds at index 1. With the speed it
  // comes to 5000 * 0.8 / 2 = 2000.
  boost("one", {ReduceProcessTime, Buff::Scope::Single, 20, Buff::Target::Rocket, 2});
  boost("seats", {MultiplyTrainCap, Buff::Scope::All, 200, Buff::Target::Train, 0});
  EXPECT_EQ(train.GetPrepareTime(true), 2500);
  EXPECT_EQ(train.GetTransportCapacity(true), 2 * train.transportCapacity);
  EXPECT_EQ(first.GetLoadingTime(true), 2500);
  EXPECT_EQ(second.GetLoadingTime(true), 2000);
  port.Play(5.2f);
  EXPECT_EQ(train.GetPrepareTime(true), 5000);
  EXPECT_EQ(second.GetLoadingTime(true), 5000);

  // A permanent boost changes the field itself, so Reset has to bring the 10 back.
  port.game->buffManager->AddPermanentBuff("research", {AddPassenger, Buff::Scope::All, 50, Buff::Target::Train, 0});
  EXPECT_EQ(train.transportCapacity, 15);
  port.game->buffManager->Reset();
  EXPECT_EQ(train.transportCapacity, 10);
}
