/*
 * Opens and closes windows on the screens that Screens builds and checks which of them shows, is
 * active and lies in front. The tests drive them directly, with the back key or by pressing named
 * buttons. isShowing changes as soon as a window is told to close, while its object stays active
 * until the leaving has played out, so the order of calls and the time played between them are
 * what is tested.
 */
#include "ui/frame/Popup.h"

#include <gtest/gtest.h>

#include "services/account/PopupLoadDataConfirmation.h"
#include "services/account/PopupSetting.h"
#include "tutorial/TutorialUI.h"
#include "ui/Screens.h"
#include "ui/frame/PopupConfirm.h"

TEST(Popup, OpensAgainWhileItLeaves) {
  Screens screens;
  Popup& window = *screens.ui->popupLoadDataConfirmation;
  window.ShowPopup();
  screens.Play(0.1f);
  window.ClosePopup(true);  // while it opens
  EXPECT_FALSE(screens.game->IS_ON_UI());
  // Too short for the window to leave: it is still active, though the game has stopped counting it
  // as open.
  screens.Play(0.1f);
  EXPECT_TRUE(window.object->IsActive());
  window.ShowPopup();
  // Outlasts the interrupted closing, whose end must not switch off the window that was opened
  // again meanwhile.
  screens.Play(1);
  EXPECT_TRUE(window.object->IsActive());
  EXPECT_TRUE(screens.game->IS_ON_UI());
  window.ClosePopup(true);
  window.ClosePopup(true);
  screens.Play(1);
  EXPECT_FALSE(window.object->IsActive());
}

TEST(Popup, BackKeyClosesTheLastWindowAndThenAsksToLeave) {
  Screens screens;
  Popup &window = *screens.ui->popupLoadDataConfirmation, &setting = *screens.ui->popupSetting;
  setting.ShowPopup();
  window.ShowPopup();
  screens.game->OnBackButtonPressed();
  EXPECT_FALSE(window.isShowing);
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
  ui.ShowConfirmDialog({"Pay?", "image_exit", pay});
  screens.Play(1);
  screens.Tap(dialog, "buttonConfirm");
  // Arrives while the dialog is leaving and must not pay a second time.
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_EQ(paid, 1);
  screens.Play(1);
  EXPECT_FALSE(dialog.object->IsActive());

  ui.ShowConfirmDialog({"Pay?", "image_exit", pay});
  screens.Play(1);
  // The finger goes down on the button, the back key closes the dialog, and only then is the
  // finger lifted. That release is no answer, so paid stays at 1 from the first half.
  screens.Press(dialog, "buttonConfirm");
  screens.game->OnBackButtonPressed();
  screens.Release();
  EXPECT_EQ(paid, 1);
}

TEST_F(Question, MayAskTheNextOne) {
  const PopupConfirm::Question next{"Please Rate Us!", "image_rate", pay};
  // The answer opens the next question in the same dialog that is just closing, so the closing
  // must not take the new question with it.
  ui.ShowConfirmDialog({"Finish?", "image_exit", [this, next] { ui.ShowConfirmDialog(next); }});
  screens.Play(1);
  screens.Tap(dialog, "buttonConfirm");
  screens.Tap(dialog, "buttonConfirm");  // a double one
  screens.Play(1);
  EXPECT_TRUE(dialog.isShowing);
  EXPECT_EQ(paid, 0);
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_EQ(paid, 1);
  EXPECT_FALSE(dialog.isShowing);
}

TEST_F(Question, WithoutAnActionCanOnlyBeClosed) {
  int updates = 0;
  ui.ShowConfirmDialog({.message = "Too late", .onUpdate = [&updates] { ++updates; }});
  screens.Play(1);
  screens.Tap(dialog, "buttonConfirm");
  EXPECT_TRUE(dialog.isShowing);
  // DoUpdate is called by hand, once while the dialog is open and once after it has closed. A
  // count of 1 means that only the first call reached onUpdate.
  dialog.DoUpdate(0);
  screens.Tap(dialog, "buttonClose");
  EXPECT_FALSE(dialog.isShowing);
  dialog.DoUpdate(0);
  EXPECT_EQ(updates, 1);
}

TEST(Popup, LiesInFrontOfThoseThatWereOpenBefore) {
  Screens screens;
  const auto isInFront = [&screens](const Component& window) {
    const Hit hit = screens.engine.pointer.At({540, 1900});
    return hit.object && hit.object->IsBelow(*window.object);
  };
  Popup &first = *screens.ui->popupSetting, &second = *screens.ui->popupLoadDataConfirmation;
  // The window opened last has to cover the one still open beneath it.
  for (Popup* window : {&second, &first}) {
    window->ShowPopup();
    EXPECT_TRUE(isInFront(*window));
  }
  first.ClosePopup();
  screens.game->SetOnTutorial(true);
  screens.ui->tutorialUI->ComeToFront();
  screens.ui->tutorialUI->ShowBlockOverlay(true);
  EXPECT_TRUE(isInFront(*screens.ui->tutorialUI));
  first.ShowPopup();
  EXPECT_TRUE(isInFront(first));
  screens.ui->ShowConfirmDialog({"Leave?", "", [] {}});
  EXPECT_TRUE(isInFront(*screens.ui->popupConfirm));
}

TEST(Popup, ThatHasComeOverTheGuideGoesWithTheBackKey) {
  Screens screens;
  Popup &his = *screens.ui->popupSetting, &foreign = *screens.ui->popupLoadDataConfirmation;
  his.ShowPopup();
  screens.game->SetOnTutorial(true);
  screens.ui->tutorialUI->ComeToFront();
  foreign.ShowPopup();
  screens.game->OnBackButtonPressed();
  EXPECT_FALSE(foreign.isShowing);
  // The guide lies over his window, so the key no longer reaches that one: it opens the question,
  // closes it and opens it again.
  for (bool asks : {true, false, true}) {  // whether to leave
    screens.game->OnBackButtonPressed();
    EXPECT_EQ(screens.ui->popupConfirm->isShowing, asks);
  }
  EXPECT_TRUE(his.isShowing);
}
