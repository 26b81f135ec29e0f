/*
 * Checks the game clock, the timers that run on it and the writing of durations and dates. The
 * clock stands still until StartTimer gives it a server time, and again after Unsync; the tests
 * let frames pass with Play or set clock.now directly where a timer needs round numbers. Times are
 * in milliseconds throughout.
 */
#include <gtest/gtest.h>

#include "core/Bookkeeping.h"
#include "core/time/TimeUtil.h"

namespace {
using namespace TimeUtil;

struct GameClock : testing::Test, Bookkeeping {
  TimeManager& clock = *game->timeManager;
};
}  // namespace

TEST_F(GameClock, StandsAtTheLastPlayUntilTheServerTimeComes) {
  player->lastPlayedTime = 5000;
  player->bufferTime = hourMS;
  clock.Init();
  Play(1);
  EXPECT_EQ(clock.now, 5000);
  clock.StartTimer(kStart + dayMS);
  Play(5);
  // The server's time and the buffered hour are added up, which leaves the 5 s played since.
  EXPECT_NEAR(double(clock.now - kStart - dayMS - hourMS), 5000, 1);
}

TEST_F(GameClock, StandsStillWhileUnsyncedAndCountsOnlyPlayedTime) {
  clock.StartTimer(kStart);
  Play(2);
  const int64_t paused = clock.now;
  clock.Unsync();
  Play(10);
  EXPECT_EQ(clock.now, paused);
  clock.StartTimer(kStart + hourMS);
  Play(3);
  EXPECT_NEAR(double(clock.now - kStart - hourMS), 3000, 1);
  // 2 s before and 3 s after; the 10 s without sync do not count.
  EXPECT_NEAR(double(game->userData->sessionTime), 5000, 2);
  clock.AddBufferTime(dayMS);
  clock.ResetBufferTime();
  clock.AddBufferTime(minuteMS);
  // The reset took the day away, so the minute stands alone.
  EXPECT_EQ(player->bufferTime, minuteMS);
}

TEST_F(GameClock, TimersRunOutOnceAndStayDone) {
  clock.now = 1000;
  Timer timer(60000, clock);
  // Halfway through: the timer runs from 1000 to 61000.
  clock.now = 31000;
  EXPECT_FALSE(timer.Refresh(clock));
  EXPECT_EQ(timer.remaining, 30000);
  EXPECT_EQ(timer.completion, 0.5f);
  EXPECT_FALSE(timer.ReduceDuration(10000, clock));
  EXPECT_EQ(timer.Finish(), 51000);
  // 20000 were left until 51000; with true, these and the 5000 become a new full duration of
  // 25000.
  timer.AddDuration(5000, clock, true);
  EXPECT_EQ(timer.duration, 25000);
  timer.Set(20000, clock.now, clock);
  EXPECT_TRUE(timer.ReduceDuration(timer.remaining, clock));
  // A timer that is done stays done, even with an hour added.
  timer.AddDuration(hourMS, clock, false);
  EXPECT_TRUE(timer.IsDone());

  Timer day(dayMS, clock);
  clock.now += dayMS - 1;
  EXPECT_FALSE(day.Refresh(clock));  // not before midnight
  ++clock.now;
  EXPECT_TRUE(day.Refresh(clock));

  Timer none(0, clock);  // no countdown is over, but was never completed
  EXPECT_TRUE(none.Refresh(clock));
  EXPECT_FALSE(none.IsDone());
}

TEST_F(GameClock, WhatBeganWhileTheClockRanAheadLastsNoLongerThanItsTime) {
  clock.now = kStart + dayMS;
  Timer trip(5000, clock);
  clock.now = kStart;
  EXPECT_FALSE(trip.Refresh(clock));
  // Counted to its finish, the trip would last a day and 5 s; what remains is held to the
  // duration.
  EXPECT_EQ(trip.remaining, 5000);
  clock.now += 5000;
  EXPECT_TRUE(trip.Refresh(clock));
}

TEST(TimeUtil, WritesDurations) {
  // More than there are units, so days, hours, minutes and seconds are all written.
  constexpr Form kAll{.count = 9};
  const struct {
    int64_t time;
    Form form;
    const char* text;
  } cases[] = {
      {3'725'000, kClock, "01:02:05"},
      {100 * hourMS, kClock, "100:00:00"},
      {3 * hourMS + 25 * minuteMS + 10'000, kLettersNoDays, "3h 25m"},
      {26 * hourMS, kLettersNoDays, "26h"},
      {dayMS + 2 * hourMS, kLetters, "1d 2h"},
      {45'000, kLettersTight, "45s"},
      {2 * dayMS + 3 * hourMS, kWords, "2days 3hours"},
      {2 * hourMS + 30 * minuteMS, kWordLines, "2 hours \n30 minutes"},
      {4 * hourMS, kWordDash, "4-hour"},
      {7 * hourMS + 36 * minuteMS, kWordDash, "7-hour 36-minute"},
      {10 * dayMS + 30'000, kWordsApart, "10 days 30 seconds"},
      {dayMS + 5 * minuteMS, kWordLines, "1 day \n5 minutes"},
      {0, kLetters, "0s"},
      {0, kWords, "0second"},
      {0, kWordLines, ""},
      {dayMS, kLetters, "1d0s"},
      {dayMS + 5 * minuteMS, kLetters, "1d5m"},
      {dayMS, {.count = 0}, "1d"},
      {2 * hourMS + 30 * minuteMS, {.count = 1}, "2h"},
      {dayMS + hourMS + minuteMS + 1000, kAll, "1d 1h 1m 1s"},
      {-hourMS, kLetters, ""},
  };
  // The table also fixes the edges: 0 is "0s" in letters but empty in lines of words, a negative
  // time is empty, and a count of 0 still writes the largest unit.
  for (auto& c : cases) EXPECT_EQ(TimeToString(c.time, c.form), c.text) << c.time;
}

TEST(TimeUtil, KnowsDaysAndDates) {
  // Days change at multiples of dayMS, so one millisecond parts these two.
  EXPECT_FALSE(IsSameDay(dayMS - 1, dayMS));
  EXPECT_TRUE(IsSameDay(0, dayMS - 1));
  EXPECT_EQ(ToDateString(Bookkeeping::kStart, true), "05/01/2026 09:00:00");
  EXPECT_EQ(ToDateString(0, false), "01/01/1970");
}
