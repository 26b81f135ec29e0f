/*
 * Checks how the running game deals with trouble and interruptions: popups that must wait, a save
 * that cannot be written, a save with extreme levels, and an exception inside a timer. The first
 * test drives a GameManager by hand, and the others play a whole RunningGame and look at its
 * windows.
 */
#include "core/startup/GameManager.h"

#include <gtest/gtest.h>

#include <regex>

#include "RunningGame.h"
#include "core/Bookkeeping.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"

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
  // If this counted a second time, closing the map once would leave it open.
  game.SetOnUI(true, map);  // is open already
  game.SetOnTutorial(true);
  int popups = 0;
  game.triggerQueue->AddUnique({"offline earnings", [&popups] { ++popups; }, TriggerPriority::High});
  game.SetOnUI(false, map);
  EXPECT_TRUE(game.IS_ON_UI());
  EXPECT_EQ(game.GetCurrentUI(), "store");
  game.SetOnUI(false, store);
  // Closing a window twice must not upset the count either.
  game.SetOnUI(false, store);
  EXPECT_FALSE(game.IS_ON_UI());
  EXPECT_EQ(popups, 0);
  // The windows are gone, so the tutorial was the last thing in the way. The popup runs within
  // this call.
  game.SetOnTutorial(false);
  EXPECT_EQ(popups, 1);
}

TEST(FullDisk, IsToldOnceEachTime) {
  RunningGame run;
  ASSERT_TRUE(run.IsReady());
  const auto inTheWay = run.folder.path / "save.json.new";
  for (int times = 0; times < 2; ++times) {
    // A folder with this name stands where the new save has to be written, so saving fails until
    // it is removed.
    std::filesystem::create_directory(inTheWay);
    run.Play(11);
    ASSERT_TRUE(Names::FindVisible(run.app->engine.Root(), "okButton"));
    run.Click("okButton");
    // Saving still fails during this time, but the player has been told and is not told again.
    run.Play(11);
    EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "okButton"));
    std::filesystem::remove(inTheWay);
    // This gives a save time to succeed, after which the next failure counts as a new one. The
    // second round depends on it.
    run.Play(11);
  }
}

// Each station counts with the level after its own.
TEST(ASave, MayClaimAnyLevel) {
  // Later holds the start back, so the save can be put in place first.
  RunningGame run{RunningGame::Later()};
  const std::string save = *File::Read(ContentFolder() / "../tests/play/grown_port/save.json");
  // 2147483647 is the largest int, so adding one to such a level would overflow.
  File::Write(run.folder.path / "save.json",
              std::regex_replace(save, std::regex(R"("level":\d+)"), R"("level":2147483647)"));
  run.Start();
  EXPECT_TRUE(run.IsReady());
  run.Play(5);
}

TEST(AnError, IsShownAndEndsNothing) {
  RunningGame run;
  ASSERT_TRUE(run.IsReady());
  run.Play(2);
  GameManager& game = *run.main->gameManager;
  int ends = 0;
  // This timer comes due together with the one that throws, and still has to ring exactly once.
  game.scheduleManager->RegisterTimer(std::make_shared<Timer>(100, *game.timeManager), [&ends] { ++ends; });
  game.scheduleManager->RegisterTimer(std::make_shared<Timer>(100, *game.timeManager),
                                      [] { throw std::runtime_error("a fault"); });
  run.Play(1);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(Names::FindVisible(run.app->engine.Root(), "popupConfirm"));
  // The game still answers questions after the fault.
  EXPECT_EQ(Json::Unquote(*run.app->answers["save"]("trackingData.installBuildVersion")), "1.4.0.0.0");
}
