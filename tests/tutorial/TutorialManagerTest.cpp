/*
 * Checks that done steps are found in a save by the hash of their name, wherever they stand and
 * however long the list is.
 */
#include <gtest/gtest.h>

#include "core/Bookkeeping.h"

struct TutorialManagerTest : Bookkeeping, testing::Test {
  static TutorialData Done(const char* step) { return {.flags = 1, .hashString = TutorialManager::Hash(step)}; }
  std::vector<int> StepsDoneOf(std::vector<TutorialData> saved) {
    player->tutorialDatas = std::move(saved);
    // Reset() must follow the swap, as it brings whatever list was loaded to 31 entries.
    game->tutorialManager->Reset();
    EXPECT_EQ(player->tutorialDatas.size(), 31u);
    std::vector<int> done;
    for (int step = 0; step < 31; ++step)
      if (game->tutorialManager->IsDone(TutorialEvent(step))) done.push_back(step);
    return done;
  }
};

TEST_F(TutorialManagerTest, NamesStepsAsOlderSavesDo) {
  EXPECT_EQ(TutorialManager::Hash("Intro"), 0xA2E6D506);
  EXPECT_EQ(TutorialManager::Hash("abc"), 0xF355C740);
}

TEST_F(TutorialManagerTest, FindsStepsInTheSavesOfOtherVersions) {
  using Steps = std::vector<int>;
  EXPECT_EQ(StepsDoneOf({}), Steps{});
  EXPECT_EQ(StepsDoneOf({Done("Intro"), Done("FirstBuyCounter")}), (Steps{0, 1}));
  EXPECT_EQ(StepsDoneOf({Done("WorldMap"), Done("Intro")}), (Steps{0, 27}));
  // Two entries more than there are steps: the unknown names are dropped, and "EventResearch"
  // moves from index 32 to step 30.
  std::vector<TutorialData> longer(33, Done("GoneLongAgo"));
  longer[1] = Done("Intro");
  longer[32] = Done("EventResearch");
  EXPECT_EQ(StepsDoneOf(longer), (Steps{0, 30}));
}
