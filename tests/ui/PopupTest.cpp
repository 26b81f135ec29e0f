#include "ui/Popup.h"

#include <gtest/gtest.h>

#include "popups/PopupMap.h"
#include "services/PopupSetting.h"
#include "ui/PopupConfirm.h"
#include "ui/Screens.h"

TEST(Popup, OpensAgainWhileItLeaves) {
  Screens screens;
  Popup& map = *screens.ui->popupMap;
  map.ShowPopup();
  screens.Play(0.1f);
  map.ClosePopup(true);  // while it opens
  EXPECT_FALSE(screens.game->IS_ON_UI());
  screens.Play(0.1f);
  EXPECT_TRUE(map.object->IsActive());
  map.ShowPopup();
  screens.Play(1);
  EXPECT_TRUE(map.object->IsActive());
  EXPECT_TRUE(screens.game->IS_ON_UI());
  map.ClosePopup(true);
  map.ClosePopup(true);
  screens.Play(1);
  EXPECT_FALSE(map.object->IsActive());
}

TEST(Popup, BackKeyClosesTheLastWindowAndThenAsksToLeave) {
  Screens screens;
  Popup &map = *screens.ui->popupMap, &setting = *screens.ui->popupSetting;
  setting.ShowPopup();
  map.ShowPopup();
  screens.game->OnBackButtonPressed();
  EXPECT_FALSE(map.isShowing);
  EXPECT_TRUE(setting.isShowing);
  screens.game->OnBackButtonPressed();
  EXPECT_FALSE(setting.isShowing);
  screens.game->OnBackButtonPressed();
  EXPECT_TRUE(screens.ui->popupConfirm->isShowing);
}

// ---- the question

class Question : public testing::Test {
public:
  Screens screens;
  UIManager& ui = *screens.ui;
  PopupConfirm& dialog = *ui.popupConfirm;
  int paid = 0;
  Callback<> pay = [this] { ++paid; };
};

TEST_F(Question, IsAnsweredOnce) {
  ui.ShowConfirmDialog("Pay?", "image_exit", pay);
  screens.Play(0.5f);
  screens.Tap(dialog, "buttonConfirm");
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_EQ(paid, 1);
  screens.Play(1);
  EXPECT_FALSE(dialog.object->IsActive());

  ui.ShowConfirmDialog("Pay?", "image_exit", pay);
  screens.Play(0.5f);
  screens.Press(dialog, "buttonConfirm");
  screens.game->OnBackButtonPressed();
  screens.Release();
  EXPECT_EQ(paid, 1);
}

TEST_F(Question, MayAskTheNextOne) {
  ui.ShowConfirmDialog("Finish?", "", [this] { ui.ShowConfirmDialog("Please Rate Us!", "image_rate", pay); });
  screens.Play(0.5f);
  screens.Tap(dialog, "buttonConfirm");
  screens.Play(1);
  EXPECT_TRUE(dialog.isShowing);
  EXPECT_EQ(paid, 0);
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_EQ(paid, 1);
  EXPECT_FALSE(dialog.isShowing);
}

TEST_F(Question, WithoutAnActionCanOnlyBeClosed) {
  int updates = 0;
  ui.ShowConfirmDialog("Too late", "", {}, "", "YES", true, false, [&updates] { ++updates; });
  screens.Play(0.5f);
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_TRUE(dialog.isShowing);
  dialog.DoUpdate(0);
  screens.Tap(dialog, "buttonClose");
  EXPECT_FALSE(dialog.isShowing);
  dialog.DoUpdate(0);
  EXPECT_EQ(updates, 1);
}
