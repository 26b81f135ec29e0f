#include "departures/StationBuffs.h"

#include <gtest/gtest.h>

#include "departures/Milestones.h"
#include "departures/StationMilestone.h"

namespace {
using Effect = Buff::Effect;

struct TrainBuffs : testing::Test {
  void Add(Effect effect, float power) {
    buffs.AddTemporary({effect, Buff::Scope::All, power, Buff::Target::Train, 0}, Effect::MultiplyTrainCap);
  }
  StationBuffs buffs;
};
}  // namespace

TEST_F(TrainBuffs, RoundSeatsUpWithEachBoost) {
  Add(Effect::AddPassenger, 50);
  EXPECT_EQ(buffs.GetCapacity(14), 21);
  Add(Effect::MultiplyTrainCap, 200);
  Add(Effect::MultiplyRocketCap, 900);  // is none of its business
  EXPECT_EQ(buffs.GetCapacity(14), 42);
  EXPECT_EQ(buffs.GetCapacity(13), 40);
}

TEST_F(TrainBuffs, ShortenEveryPhaseTogether) {
  EXPECT_EQ(buffs.GetTime(5000, true), 5000);
  Add(Effect::ReduceProcessTime, 20);
  Add(Effect::MultiplySpeed, 2);
  EXPECT_EQ(buffs.GetTime(5000, true), 2000);
  EXPECT_EQ(buffs.GetTime(5000, false), 5000);
  buffs.AddPermanent({Effect::ReduceProcessTime, Buff::Scope::All, 50, Buff::Target::Train, 0});
  EXPECT_EQ(buffs.GetTime(5000, false), 2500);
  EXPECT_EQ(buffs.GetTime(5000, true), 1000);
}

TEST(Milestones, CountUpToTheFirstThatIsNotReached) {
  const std::vector<StationMilestone> rows = {{.level = 1, .stationCapacityBoost = 10},
                                              {.level = 5, .stationCapacityBoost = 10, .levelAdapterValue = 20},
                                              {.level = 9, .stationCapacityBoost = 10, .levelAdapterValue = 40}};
  EXPECT_EQ(SumOfReached(rows, 0, &StationMilestone::stationCapacityBoost), 0);
  EXPECT_EQ(SumOfReached(rows, 8, &StationMilestone::stationCapacityBoost), 20);
  EXPECT_EQ(AdaptedLevel(rows, 39), 5);
  EXPECT_EQ(AdaptedLevel(rows, 19), 19);
}
