/*
 * Checks the counters and notices of the HUD when changes come faster than their animations.
 * Amounts run from what is shown to the newest value, and notices share a queue with limited room.
 * Others cover the order in which notices stand and what happens when one is shown again while
 * leaving.
 */
#include "ui/hud/HUD.h"

#include <gtest/gtest.h>

#include "engine/screen/Text.h"
#include "ui/Screens.h"
#include "ui/hud/HudNotifQueue.h"
#include "ui/hud/OverlayNotification.h"

class HeadsUpDisplay : public testing::Test {
public:
  std::string Says(const char* text) { return static_cast<Text*>(Screens::Named(hud, text))->PlainText(); }
  OverlayNotification& Notice(const char* name) { return *Screens::Named(hud, name)->Get<OverlayNotification>(); }

  Screens screens;
  HUD& hud = *screens.ui->hud;
  HudNotifQueue& queue = *Screens::Named(hud, "hudNotifQueue")->Get<HudNotifQueue>();
};

TEST_F(HeadsUpDisplay, CountsFromTheAmountShownToTheNewestOne) {
  hud.UpdateMoney(100);
  screens.Play(0.5f);
  const std::string half = Says("moneyHUD");
  // Halfway through a count of about a second the amount is near 50; the exact step depends on the
  // frames.
  EXPECT_TRUE(half == " $45" || half == " $50" || half == " $55") << half;
  hud.UpdateMoney(0);
  // A new target starts from the amount shown, so the text must not jump.
  EXPECT_EQ(Says("moneyHUD"), half);
  screens.Play(1.1f);
  EXPECT_EQ(Says("moneyHUD"), " $0");

  hud.UpdateGem(50);
  screens.Play(0.5f);
  hud.UpdateGem(20);
  screens.Play(1.1f);
  EXPECT_EQ(Says("gemHUD"), "20");
}

TEST_F(HeadsUpDisplay, FiveNoticesStandAndTheOthersWaitTheirTurn) {
  const char* const names[] = {"trainNotification",       "cashTruckNotification",      "vipNotification",
                               "expeditionNotification",  "sparePartTrainNotification", "sparePartRocketNotification",
                               "collectCandyNotification"};
  const auto shown = [&] {
    return std::ranges::count_if(names, [&](auto* n) { return Notice(n).IsNotificationShown(); });
  };
  for (auto* name : names) queue.ShowNotification(Notice(name));
  // Asks a second time for a notice that is already waiting; it must not get two turns.
  queue.ShowNotification(Notice(names[5]));
  EXPECT_EQ(shown(), 5);
  EXPECT_FALSE(Notice(names[5]).IsNotificationShown());
  queue.HideNotification(Notice(names[5]));  // gone before its turn
  // Notices 0 to 4 stand and 6 is the only one waiting, so it moves up. When 0 goes as well,
  // nobody follows and four remain.
  queue.HideNotification(Notice(names[2]));
  EXPECT_TRUE(Notice(names[6]).IsNotificationShown());
  queue.HideNotification(Notice(names[0]));
  EXPECT_EQ(shown(), 4);
  queue.ResetQueue();
  EXPECT_EQ(shown(), 0);
}

TEST_F(HeadsUpDisplay, RocketNoticesStandBehindTheTrainInTheOrderOfTheirFirstUse) {
  hud.ShowTrainNotification(true);
  hud.ShowCounterNotifAt(5, true);
  hud.ShowRocketNotifAt(2, true);
  hud.ShowRocketNotifAt(0, true);
  hud.ShowRocketNotifAt(2, true);
  std::vector<std::string> order;
  for (auto* notice : Notice("trainNotification").object->Parent()->GetAll<OverlayNotification>())
    if (notice->IsNotificationShown())
      order.push_back(static_cast<Text*>(Screens::Named(*notice, "notifIndex"))->PlainText());
  // The labels are the indexes plus one: rocket 2 reads "3" and counter 5 reads "6". The counter
  // was shown before the rockets but stands after them, and asking for rocket 2 again doesn't move
  // it.
  EXPECT_EQ(order, (std::vector<std::string>{"", "3", "1", "6"}));
  hud.HideAllNotification();
  hud.ShowRocketNotifAt(0, true);
  EXPECT_FALSE(Notice("trainNotification").IsNotificationShown());
}

TEST_F(HeadsUpDisplay, ANoticeThatIsWantedAgainWhileItLeavesStays) {
  OverlayNotification& notice = Notice("trainNotification");
  notice.ShowNotification(true);
  screens.Play(0.5f);
  notice.HideNotification();
  screens.Play(0.1f);
  notice.ShowNotification(true);
  screens.Play(1);
  EXPECT_TRUE(notice.IsNotificationShown());
  notice.HideNotification();
  // A leaving notice still counts as shown until its animation is over, within 0.3 seconds.
  EXPECT_TRUE(notice.IsNotificationShown());
  screens.Play(0.3f);
  EXPECT_FALSE(notice.IsNotificationShown());
}

TEST_F(HeadsUpDisplay, TheMissionBubbleLeavesFourSecondsAfterItWasLastShown) {
  OverlayNotification& bubble = Notice("buttonMissionNotif");
  bubble.ShowNotification(true);
  screens.Play(3);
  bubble.ShowNotification(true);
  // This is 6.9 seconds after the first showing but 3.9 after the second, so the bubble is still
  // there only if the second one restarted the four seconds.
  screens.Play(3.9f);
  EXPECT_TRUE(bubble.IsNotificationShown());
  screens.Play(0.5f);
  EXPECT_FALSE(bubble.IsNotificationShown());
}
