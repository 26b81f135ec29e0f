/*
 * Checks the short-lived answers to a player's actions: toasts, coin bursts and the level-up
 * window. What matters is the overlap, when a new one starts before the last has ended.
 */
#include <gtest/gtest.h>

#include "engine/screen/Text.h"
#include "progression/research/ExplorationElement.h"
#include "ui/Screens.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/Toast.h"
#include "ui/panels/PopupLevelUp.h"

class Feedback : public testing::Test {
public:
  Screens screens;
  UIManager& ui = *screens.ui;
  Widget& text = *static_cast<Widget*>(Screens::Named(*ui.toast, "textToast"));
  Object& bonus = *Screens::Named(*ui.toast, "PermanentBoosterRoot");

  int Bursts() {
    int running = 0;
    for (auto* effect : ui.object->Find("contentContainer")->GetAll<EffectParticle>())
      running += effect->isShowing();
    return running;
  }
};

TEST_F(Feedback, ANewToastTakesThePlaceOfTheLast) {
  ui.ShowToastCash(1250, {540, 960}, 20.5f);
  screens.Play(0.5f);
  EXPECT_TRUE(bonus.IsActive());
  ui.ShowToast("Not enough gems", Toast::RED);
  // The second toast has to clear the bonus part left by the cash toast at once, and then stand at
  // full strength in its own place.
  EXPECT_FALSE(bonus.IsActive());
  screens.Play(0.5f);
  EXPECT_EQ(text.Alpha(), 1);
  EXPECT_EQ(text.Position(), vec2(0));
  screens.Play(2);
  EXPECT_EQ(text.Alpha(), 0);
}

TEST_F(Feedback, ASixthCoinBurstTakesTheFirstAndAllEnd) {
  // Bursts start 0.1 seconds apart. The sixth takes over the first, so five are running, and all
  // have ended a second later.
  for (int i = 0; i < 6; ++i) {
    ui.ShowGetCoinParticle({100 * i, 500});
    screens.Play(0.1f);
  }
  EXPECT_EQ(Bursts(), 5);
  screens.Play(1);
  EXPECT_EQ(Bursts(), 0);
}

TEST_F(Feedback, ALevelUpIsClaimedOnceAndTheNextOneStays) {
  int claims = 0;
  const PopupLevelUp::LevelUp levelUp{.level = 25,
                                      .title = "Samba",
                                      .icon = "icon_upgrade_gate_02",
                                      .oldIcon = "icon_upgrade_gate_01",
                                      .rewardType = RewardType::Gems,
                                      .rewardValue = 5,
                                      .onClaim = [&claims] { ++claims; }};
  ui.popupLevelUp->Show(levelUp);
  screens.Play(1.5f);
  screens.Tap(*ui.popupLevelUp, "claimButton");
  // The second tap comes while the window is leaving and must not claim again.
  screens.Tap(*ui.popupLevelUp, "claimButton");
  EXPECT_EQ(claims, 1);
  ui.popupLevelUp->Show(levelUp);  // while the last one leaves
  screens.Play(1.5f);
  // The end of the first leaving must not close the window that was shown anew.
  EXPECT_TRUE(ui.popupLevelUp->isShowing);
  screens.Tap(*ui.popupLevelUp, "claimButton");
  screens.Play(1);
  EXPECT_EQ(claims, 2);
  EXPECT_FALSE(ui.popupLevelUp->object->IsActive());
}
