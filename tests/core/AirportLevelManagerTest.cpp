/*
 * Checks what the spaceport's level demands, costs and brings. The first tests use a manager with
 * a table of two rows, wired by hand into Bookkeeping, and set levels and purses directly. The
 * last one runs the whole game and compares the rewards shown in the progress window with what is
 * paid. Throughout, a port at level n works towards the row of level n + 1.
 */
#include "core/economy/AirportLevelManager.h"

#include <gtest/gtest.h>

#include <sstream>

#include "Bookkeeping.h"
#include "core/GrownPort.h"
#include "core/economy/AirportLevelData.h"
#include "engine/screen/Text.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "popups/worlds/PopupPlanetProgressMilestoneItem.h"

namespace {
struct SpaceportLevel : testing::Test, Bookkeeping {
  SpaceportLevel() {
    levels.game = game;
    levels.CurrentAirportLevelData = player->worldData[0]->airportLevelData;
    // The rows differ on purpose: the second one brings a third gate and the rockets, raises the
    // first gate from 10 to 20 and leaves the second at 10.
    levels.CurrentAirportDbData = {{.level = 2,
                                    .requirementCounter = {10, 10},
                                    .requirementTrain = 2,
                                    .priceCoin = 100,
                                    .rewardGems = 3,
                                    .rewardStoneRed = 5},
                                   {.level = 3,
                                    .requirementCounter = {20, 10, 5},
                                    .requirementTrain = 3,
                                    .requirementRocket = {4, 2},
                                    .priceCoin = 50,
                                    .priceStoneYellow = 1,
                                    .rewardStoneBlue = 2}};
    for (int i = 0; i < 3; ++i) player->worldData[0]->counters.push_back(std::make_shared<CounterItem>());
    for (int i = 0; i < 2; ++i)
      player->worldData[0]->rocketStation->rocketItems.push_back(std::make_shared<RocketItem>());
  }
  // Opens the gate as well as setting its level, since a gate that is not active counts as not
  // bought.
  void Reach(int counter, int level) {
    player->worldData[0]->counters[counter]->isActive = true;
    player->worldData[0]->counters[counter]->level = level;
  }
  void ReachRocket(int rocket, int level) {
    player->worldData[0]->rocketStation->rocketItems[rocket]->isActive = true;
    player->worldData[0]->rocketStation->rocketItems[rocket]->level = level;
  }

  AirportLevelManager levels;
};
}  // namespace

TEST_F(SpaceportLevel, KeepsStationsAtItsDemands) {
  EXPECT_FALSE(levels.IsCounterStationLocked(0, 9));
  EXPECT_TRUE(levels.IsCounterStationLocked(0, 10));
  EXPECT_TRUE(levels.IsCounterStationLocked(2, 1));  // closed at this level
  // No row names a gate 8, and what is never demanded is not locked.
  EXPECT_FALSE(levels.IsCounterStationLocked(8, 1));
  EXPECT_TRUE(levels.IsRocketStationLocked(0, 1));
  levels.CurrentAirportLevelData->level = 3;  // past the last row
  EXPECT_FALSE(levels.IsRocketStationLocked(0, 3));
  EXPECT_EQ(levels.GetPrevAirportLevelDb()->level, 3);

  // The third gate first appears in the row for level 3, so it can be bought from level 2 on. The
  // first gate is in the first row and needs no level: 0.
  EXPECT_EQ(levels.GetAirportLevelRequiredToBuyCounter(2, 0), 2);
  EXPECT_EQ(levels.GetAirportLevelRequiredToBuyCounter(0, 0), 0);
  // The second rocket's level 2 belongs to the row for level 3, which is worked on at level 2. No
  // row asks for its level 3, and that gives 0 too.
  EXPECT_EQ(levels.GetAirportLevelRequiredForRocketUpgrade(1, 2), 2);
  EXPECT_EQ(levels.GetAirportLevelRequiredForRocketUpgrade(1, 3), 0);
  EXPECT_EQ(levels.GetAirportLevelRequiredForTrainUpgrade(2), 1);
  EXPECT_EQ(levels.GetAirportLevelRequiredForTrainUpgrade(3), 2);
  EXPECT_EQ(levels.GetAirportLevelRequiredForTrainUpgrade(4), 0);
}

TEST_F(SpaceportLevel, MeasuresTheWayFromTheLevelBefore) {
  Reach(0, 5);
  // The first gate is at 5 of 10 and the second is not open: (0.5 + 0) / 2 = 0.25.
  EXPECT_EQ(levels.GetCounterUpgradeProgress(), 0.25f);
  EXPECT_EQ(levels.GetRocketUpgradeProgress(), 1);  // none is demanded
  EXPECT_FALSE(levels.IsAirportLevelEligibleToPurchase());
  // Level 30 is far beyond the demanded 10 but counts as no more than done, so the total stays at
  // 1.
  Reach(0, 30), Reach(1, 10);
  player->worldData[0]->transportStation->level = 2;
  EXPECT_EQ(levels.GetAirportUpgradeProgress(), 1);
  EXPECT_TRUE(levels.IsAirportLevelEligibleToPurchase());

  levels.CurrentAirportLevelData->level = 2;
  Reach(0, 15);  // half the way from 10 to 20; the second gate has nothing to do, the third is not bought
  EXPECT_EQ(levels.GetCounterUpgradeProgress(), 0.5f);
  ReachRocket(0, 4), ReachRocket(1, 1);
  // The first rocket has its 4 of 4, the second 1 of 2: (1 + 0.5) / 2 = 0.75.
  EXPECT_EQ(levels.GetRocketUpgradeProgress(), 0.75f);
  // The train is still at 2, which the row before demanded, so nothing of the way to 3 is done.
  EXPECT_EQ(levels.GetTrainUpgradeProgress(), 0);
}

TEST_F(SpaceportLevel, IsPaidInFullOrNotAtAll) {
  levels.CurrentAirportLevelData->level = 2;
  player->currentMoney = 50;  // a yellow stone is missing
  EXPECT_FALSE(levels.PurchaseAirportLevel());
  // This time one coin is missing. Both prices have to be checked before either is taken, or the
  // stone would be gone for nothing.
  player->currentMoney = 49, player->yellowStone = 1;
  EXPECT_FALSE(levels.PurchaseAirportLevel());
  EXPECT_EQ(player->currentMoney, 49);
  EXPECT_EQ(player->yellowStone, 1);
  EXPECT_EQ(levels.CurrentAirportLevelData->level, 2);
}

TEST_F(SpaceportLevel, BringsGemsOrStones) {
  // This row lists 3 gems and 5 red stones. Where there are gems, the stones are not paid.
  levels.GiveAirportLevelMilestoneReward(levels.CurrentAirportDbData[0]);
  EXPECT_EQ(player->currentGems, 3);
  EXPECT_EQ(player->redStone, 0);
  levels.GiveAirportLevelMilestoneReward(levels.CurrentAirportDbData[1]);
  EXPECT_EQ(player->currentGems, 3);
  EXPECT_EQ(player->blueStone, 2);
}

namespace {
using LevelReward = GrownPort;

// Reads numbers up to the first word that is not one; no text at all gives an empty list, which
// then differs from what was paid.
std::vector<int> Numbers(const Object* text) {
  std::istringstream words(text ? dynamic_cast<const Text&>(*text).PlainText() : "");
  return {std::istream_iterator<int>(words), {}};
}
}  // namespace

TEST_F(LevelReward, IsShownInFullBeforeAndAfterItIsPaid) {
  Object& root = run.app->engine.Root();
  AirportLevelManager& port = *game->airportLevelManager;
  game->uiManager->popupPlanetProgress->ShowPopup();
  for (auto* stop : root.GetAll<PopupPlanetProgressMilestoneItem>()) {
    const int level = stop->dbData.level;
    if (level == 0) continue;  // the template
    // One level below the stop, so that the next purchase is the one this stop describes.
    port.CurrentAirportLevelData->level = level - 1;
    int* const purse[] = {&player->currentGems, &player->redStone, &player->greenStone, &player->blueStone,
                          &player->yellowStone};
    // With empty purses, what they hold afterwards is exactly the reward.
    for (int* held : purse) *held = 0;
    port.PurchaseAirportLevelAutoFinish();
    run.Play(1);
    // Collected in the order of purse, which has to match the order of the numbers in the texts.
    std::vector<int> paid;
    for (int* held : purse)
      if (*held > 0) paid.push_back(*held);
    // Gems and stones are shown in different texts of the reward window.
    const bool isGems = player->currentGems > 0;
    EXPECT_EQ(Numbers(stop->object->Find("rewardText")), paid) << "before level " << level;
    EXPECT_EQ(Numbers(Names::FindVisible(root, isGems ? "rewardValueText" : "buffRewardText")), paid) << level;
    run.Click("claimButton");
  }
}
