/*
 * Checks when a feature opens. IsMet builds a feature from a type, a mode and a value and asks the
 * manager, which judges it by the player and the current world. The tests change that state
 * between two questions, so a rule is seen both closed and open.
 */
#include "core/economy/FeatureManager.h"

#include <gtest/gtest.h>

#include "Bookkeeping.h"
#include "core/economy/FeatureData.h"

namespace {
using Mode = Feature::UnlockMode;

struct Features : testing::Test, Bookkeeping {
  PlayerWorldData& world = *player->currentWorldData;

  bool IsMet(Mode mode, int value, Feature::Type type = Feature::Store) {
    return game->featureManager->IsMet({type, mode, value});
  }
};
}  // namespace

TEST_F(Features, OpenExactlyWhenTheirRuleIsMet) {
  player->lifetimeEarning = 999;
  // The value 3 is met at 1000 and not yet at 999, as a power of ten would be.
  EXPECT_FALSE(IsMet(Mode::LifetimeEarning, 3));
  player->lifetimeEarning = 1000;
  EXPECT_TRUE(IsMet(Mode::LifetimeEarning, 3));

  EXPECT_FALSE(IsMet(Mode::TrainLevel, 2));
  EXPECT_FALSE(IsMet(Mode::FirstRocketLevel, 1));
  world.transportStation->level = 2;
  world.rocketStation->rocketItems = {std::make_shared<RocketItem>()};
  EXPECT_TRUE(IsMet(Mode::TrainLevel, 2));
  EXPECT_TRUE(IsMet(Mode::FirstRocketLevel, 1));

  // The value does not matter in this mode: 0 fails without a yellow stone, and 9 passes with one.
  EXPECT_FALSE(IsMet(Mode::ExplorationCount, 0));
  player->yellowStone = 1;
  EXPECT_TRUE(IsMet(Mode::ExplorationCount, 9));

  EXPECT_FALSE(IsMet(Mode::Tutorial, 1));
  // The value is the place in this list. Flags of 1 meet the rule, flags of 2 do not.
  player->tutorialDatas = {{}, {.flags = 1}, {.flags = 2}};
  EXPECT_TRUE(IsMet(Mode::Tutorial, 1));
  EXPECT_FALSE(IsMet(Mode::Tutorial, 2));
}

TEST_F(Features, FourGatesBringTheVipOnlyOnceTheHallGrows) {
  for (int i = 0; i < 6; ++i) {
    world.counters.push_back(std::make_shared<CounterItem>());
    // Six gates stand in the hall but four are active, and the inactive ones do not count. Index i
    // is the gate just added because the list starts empty.
    world.counters[i]->isActive = i < 4;
  }
  EXPECT_TRUE(IsMet(Mode::GateCount, 4));
  EXPECT_FALSE(IsMet(Mode::GateCount, 5));
  EXPECT_FALSE(IsMet(Mode::GateCount, 4, Feature::VIP));
  // The VIP needs the bigger hall besides the four gates. Building it is enough, and so is having
  // it.
  world.counterStationProgress->bigStationBuildState = BuildState::Building;
  EXPECT_TRUE(IsMet(Mode::GateCount, 4, Feature::VIP));
  world.counterStationProgress->bigStationBuildState = BuildState::None;
  world.counterStationProgress->isBigCounterStation = true;
  EXPECT_TRUE(IsMet(Mode::GateCount, 4, Feature::VIP));
}
