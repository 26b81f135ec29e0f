#include "core/startup/GameManager.h"

#include <gtest/gtest.h>

#include "core/Bookkeeping.h"

// A queued popup waits for the last window, and for the tutorial.
TEST(GameManager, HoldsPopupsBackWhileThePlayerIsBusy) {
  Bookkeeping books;
  GameManager& game = *books.game;
  Object map("map"), store("store");
  game.SetOnUI(true, map);  // before gameplay nothing counts
  EXPECT_FALSE(game.IS_ON_UI());
  EXPECT_EQ(game.GetCurrentUI(), "NONE");

  game.IS_GAME_READY = true;
  game.SetOnUI(true, map);
  game.SetOnUI(true, store);
  game.SetOnUI(true, map);  // is open already
  game.SetOnTutorial(true);
  int popups = 0;
  game.triggerQueue->AddUnique({"offline earnings", [&popups] { ++popups; }, TriggerPriority::High});
  game.SetOnUI(false, map);
  EXPECT_TRUE(game.IS_ON_UI());
  EXPECT_EQ(game.GetCurrentUI(), "store");
  game.SetOnUI(false, store);
  game.SetOnUI(false, store);
  EXPECT_FALSE(game.IS_ON_UI());
  EXPECT_EQ(popups, 0);
  game.SetOnTutorial(false);
  EXPECT_EQ(popups, 1);
}
