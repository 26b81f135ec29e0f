/*
 * Checks the event block of the HUD: how it words the time left in each state, and how its detail
 * panel slides in and out. Says() sets a state with a fresh timer, refreshes the block and reads
 * one of its texts.
 */
#include "ui/hud/HUDEvent.h"

#include <gtest/gtest.h>

#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "engine/screen/Text.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "ui/Screens.h"
#include "ui/hud/HUD.h"

namespace {
struct EventInDisplay : testing::Test, Screens {
  EventInDisplay() {
    Make(game->eventWorldManager);
    Make(game->eventMilestoneManager);
    player->currentWorld = int(World::Mars);
  }

  std::string Says(EventWorldState state, int64_t left, const char* text) {
    EventWorldManager& event = *game->eventWorldManager;
    event.state = state;
    // Both timers are the same object, so the block finds the same time left whichever one the
    // state uses.
    event.countDownTimer = event.eventTimer = std::make_shared<Timer>(left, *game->timeManager);
    block.SetEventHUD(state);
    block.DoUpdate(0);
    return static_cast<Text*>(Named(block, text))->PlainText();
  }
  HUDEvent& block = *ui->hud->hudEvent;
};
}  // namespace

TEST_F(EventInDisplay, CountsTheLastThreeDaysToTheSecond) {
  using namespace TimeUtil;
  constexpr int64_t kThreeDays = 3 * dayMS;
  // 74 hours are still given in whole days, while the 49 hours below are under three days and
  // appear as a clock. Exactly three days still count as days; one second less gives 71:59:59.
  EXPECT_EQ(Says(EventWorldState::Countdown, kThreeDays + 2 * hourMS, "textEventStartsIn"), "Starts in 3 days");
  EXPECT_EQ(Says(EventWorldState::Countdown, 49 * hourMS + 5 * minuteMS + 9 * secondMS, "textEventStartsIn"),
            "Starts in 49:05:09");
  EXPECT_EQ(Says(EventWorldState::Active, kThreeDays, "textEventEndsIn"), "Ends in 3 days");
  EXPECT_EQ(Says(EventWorldState::Active, kThreeDays - secondMS, "textEventEndsIn"), "Ends in 71:59:59");
  EXPECT_EQ(Says(EventWorldState::Active, 5 * hourMS, "textEventTimerInEventWorld"), "05:00:00");
  Says(EventWorldState::Finish, 0, "textEventEndsIn");
  EXPECT_FALSE(block.object->IsActive());
}

TEST_F(EventInDisplay, ThePanelClosesByItselfButOnlyOnce) {
  Says(EventWorldState::Active, TimeUtil::dayMS, "textEventEndsIn");
  const Widget& panel = static_cast<const Widget&>(*Named(block, "rtEventDetail"));
  Tap(block, "buttonEventShowDetail");
  Play(1);
  EXPECT_EQ(panel.Position().x, 0);
  engine.input.Down(0, {60, 420});  // beside the button
  Play(0.1f);
  engine.input.Up(0, {60, 420});
  Play(0.5f);
  EXPECT_EQ(panel.Position().x, -450);
  Tap(block, "buttonEventShowDetail");
  // By now over 4 seconds have passed since the first opening. Its own closing, due within that
  // time, must not shut the panel opened second.
  Play(2.5f);
  EXPECT_EQ(panel.Position().x, 0);
  Play(1.5f);
  EXPECT_EQ(panel.Position().x, -450);
}
