/*
 * Checks when timers, updaters and queued triggers run, by letting callbacks write a letter into
 * log and comparing the whole string, which shows order and number at once. The fixture starts the
 * game clock before a test registers its timers. Time then passes through Play, while the updater
 * tests call Update by hand to count single frames.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "core/Bookkeeping.h"

namespace {
struct Schedule : testing::Test, Bookkeeping {
  Schedule() { game->timeManager->StartTimer(kStart); }

  ScheduleManager& schedule = *game->scheduleManager;
  std::string log;
  Callback<> Note(char name) {
    return [this, name] { log += name; };
  }
};
}  // namespace

TEST_F(Schedule, FiresOnceWithTheFirstCallbackWithinATenthOfASecond) {
  auto timer = StartedTimer(1000);
  schedule.RegisterTimer(timer, Note('a'));
  // The timer is known already, so its first callback stays and 'b' is never heard.
  schedule.RegisterTimer(timer, Note('b'));
  Play(0.95f);
  EXPECT_EQ(log, "");
  Play(0.17f);
  EXPECT_EQ(log, "a");
  Play(5);
  EXPECT_EQ(log, "a");
}

TEST_F(Schedule, WhatHasRunOutFiresAtOnceWhenNothingElseRuns) {
  schedule.RegisterTimer(StartedTimer(0), Note('a'));
  EXPECT_EQ(log, "a");
  schedule.RegisterTimer(StartedTimer(0), Note('b'));  // the pass still runs
  EXPECT_EQ(log, "a");
  Play(0.1f);
  EXPECT_EQ(log, "ab");
  // After a quiet second no pass is running any more, so 'c' fires inside RegisterTimer just as
  // 'a' did.
  Play(1);
  schedule.RegisterTimer(StartedTimer(0), Note('c'));
  EXPECT_EQ(log, "abc");
}

TEST_F(Schedule, UnregisteredOnesAreDroppedUnlessTheyComeBackBeforeThePass) {
  auto kept = StartedTimer(500), dropped = StartedTimer(500);
  schedule.RegisterTimer(kept, Note('a'));
  schedule.RegisterTimer(dropped, Note('b'));
  schedule.UnregisterTimer(kept);
  // Coming back cancels the removal but keeps the old callback, hence "a" and not "c".
  schedule.RegisterTimer(kept, Note('c'));
  schedule.UnregisterTimer(dropped);
  Play(1);
  EXPECT_EQ(log, "a");
}

TEST_F(Schedule, NewestFirstAndCallbacksMayDropAndRearm) {
  auto cycle = StartedTimer(300), victim = StartedTimer(300), newest = StartedTimer(300);
  schedule.RegisterTimer(victim, Note('v'));
  // A std::function with a name, because the callback registers itself again; it is captured by
  // reference and has to outlive the play below.
  std::function<void()> again = [&] {
    log += 'c';
    cycle->Set(300, game->timeManager->now, *game->timeManager);
    schedule.RegisterTimer(cycle, again);
    // The victim has run out in the same pass, but its turn comes after this one, so 'v' is never
    // written.
    schedule.UnregisterTimer(victim);
  };
  schedule.RegisterTimer(cycle, again);
  schedule.RegisterTimer(newest, Note('n'));
  Play(0.45f);
  EXPECT_EQ(log, "nc");
  // 0.85 s in all: time for a second round of 300 ms, not for a third.
  Play(0.4f);
  EXPECT_EQ(log, "ncc");
}

TEST_F(Schedule, UpdatersRunEachFrameUntilTheyLeave) {
  struct Panel {
    ScheduleManager& schedule;
    int draws = 0;
    void Draw() {
      if (++draws == 2) schedule.UnregisterUpdater({this, &Panel::Draw});
    }
  } panel{schedule};
  schedule.RegisterUpdater({&panel, &Panel::Draw});
  schedule.RegisterUpdater({&panel, &Panel::Draw});
  for (int i = 0; i < 5; ++i) schedule.Update();
  EXPECT_EQ(panel.draws, 2);
}

TEST_F(Schedule, QueuedTriggersWaitForTheLastLock) {
  TriggerQueue& queue = *game->triggerQueue;
  queue.AddUnique({"now", Note('n')});
  EXPECT_EQ(log, "n");
  queue.SetLockStatus(TriggerLock::OnUI, true);
  queue.SetLockStatus(TriggerLock::OnTutorial, true);
  queue.AddUnique({"low", Note('l'), TriggerPriority::Low});
  queue.AddUnique({"high", Note('h'), TriggerPriority::High});
  // The name is taken, so neither the new callback nor the higher priority replaces the first
  // entry.
  queue.AddUnique({"high", Note('x'), TriggerPriority::VeryHigh});
  queue.AddUnique({"popup", [&] { queue.SetLockStatus(TriggerLock::OnUI, true); }, TriggerPriority::High});
  queue.AddUnique({"left", Note('y')});
  queue.RemoveQueue("left");
  EXPECT_EQ(queue.LockNames(), "OnUI OnTutorial ");
  EXPECT_EQ(queue.TriggerNames(), "[high-High] [popup-High] [low-Low] ");
  queue.SetLockStatus(TriggerLock::OnUI, false);
  EXPECT_EQ(log, "n");
  // The last lock is gone: 'h' runs, then the popup locks the queue again, and 'l' has to wait for
  // the next release.
  queue.SetLockStatus(TriggerLock::OnTutorial, false);
  EXPECT_EQ(log, "nh");
  queue.SetLockStatus(TriggerLock::OnUI, false);
  EXPECT_EQ(log, "nhl");
}

TEST_F(Schedule, ServesTheOthersWhenOneFails) {
  const auto fail = [this] {
    log += '!';
    throw std::runtime_error("a fault");
  };
  schedule.RegisterTimer(StartedTimer(100), Note('a'));
  schedule.RegisterTimer(StartedTimer(100), fail);
  Play(1);
  EXPECT_EQ(log, "!a");
  schedule.RegisterUpdater(Note('u'));
  schedule.RegisterUpdater(fail);
  // The failing updater is dropped after its first throw, while 'u' runs in all three frames.
  for (int i = 0; i < 3; ++i) schedule.Update();
  EXPECT_EQ(log, "!a!uuu");
}
