/*
 * Checks the layer that the guide lays over the game: which touches it stops, which pass through
 * its hole, and how its words come and go. Each test shows something, plays time forward because
 * openings and delays run on it, and asks the pointer what takes a touch at a place.
 */
#include "tutorial/TutorialUI.h"

#include <gtest/gtest.h>

#include "engine/screen/Text.h"
#include "framework/copy/CopyEnum.h"
#include "ui/Screens.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/hud/HUD.h"

struct TutorialUITest : Screens, testing::Test {
  bool IsOpenAt(vec2 place) {  // to what he points at
    // The overlay's own object counts as open too; any other taker, such as a cover, means closed.
    const Object* taker = engine.pointer.At(place).object;
    return !taker || taker == overlay.object;
  }
  bool IsShown(const char* field) { return Named(overlay, field)->IsActiveInTree(); }

  TutorialUI& overlay = *ui->tutorialUI;
  const vec2 middle{540, 960};
};

TEST_F(TutorialUITest, LetsTouchesThroughInsideTheHoleOnly) {
  // The hole is 200 x 100 around (-100, 300) from the middle, so it spans -200 to 0 across and 250
  // to 350 down. The points below lie one unit inside or outside these edges. It is still shut
  // after 0.4 seconds and open after 0.6.
  overlay.ShowSpotlight(*ui->popupConfirm->object, {200, 100}, {-100, 300});
  Play(0.4f);
  EXPECT_FALSE(IsOpenAt(middle + vec2(-100, 300)));
  Play(0.2f);
  for (vec2 corner : {vec2(-199, 251), vec2(-1, 349)}) EXPECT_TRUE(IsOpenAt(middle + corner));
  for (vec2 beside : {vec2(-201, 300), vec2(1, 300), vec2(-100, 249), vec2(-100, 351), vec2(530, -950)})
    EXPECT_FALSE(IsOpenAt(middle + beside));
}

TEST_F(TutorialUITest, KeepsTheHoleRoundWhatIsStillOnItsWay) {
  Widget& button = *Named(*ui->hud, "buttonSetting")->Get<Widget>();
  // A button under an inactive parent takes no touch, so the whole chain is switched on.
  for (Object* at = &button; at; at = at->Parent()) at->SetActive(true);
  overlay.ShowSpotlight(button);
  Play(0.6f);
  button.SetPosition(button.Position() + vec2(-200, -300));
  Play(0.1f);
  // Read after the move: the hole must have followed within 0.1 seconds.
  const Rect area = button.Area();
  for (vec2 corner : {area.low + 1.f, area.high - 1.f}) EXPECT_EQ(engine.pointer.At(corner).object, &button);
  for (vec2 beside : {area.low - 20.f, area.high + 20.f}) EXPECT_NE(engine.pointer.At(beside).object, &button);
}

TEST_F(TutorialUITest, BlocksTouchesBeforeItHasEverSpoken) {
  overlay.ShowBlockOverlay(true);
  EXPECT_FALSE(IsOpenAt(middle));
  overlay.ShowBlockOverlay(false);
  EXPECT_TRUE(IsOpenAt(middle));
}

TEST_F(TutorialUITest, NothingThatWasHiddenInTimeOpensLater) {
  overlay.ShowSpotlight(*ui->popupConfirm->object, {200, 100}, {0, 0});
  // Comes before the hole has opened, so the opening still pending has to be dropped.
  overlay.Hide();
  Play(1);
  EXPECT_FALSE(IsShown("spotlightCover"));
  EXPECT_TRUE(IsOpenAt(middle));
}

TEST_F(TutorialUITest, TakesOneTapAndNoneTooEarly) {
  int taps = 0;
  // The call at 0.5 seconds is too early and is lost; the first one at 0.8 counts and uses up the
  // click.
  overlay.SetOnCoverClick([&taps] { ++taps; }, 0.7f);
  Play(0.5f);
  overlay.OnCoverClick();
  EXPECT_EQ(taps, 0);
  Play(0.3f);
  overlay.OnCoverClick();
  overlay.OnCoverClick();
  EXPECT_EQ(taps, 1);
}

TEST_F(TutorialUITest, ItsLastWordsLetTouchesThroughToWhatTheyNameUnlessTheyHideIt) {
  Widget& button = *Named(*ui->hud, "buttonSetting")->Get<Widget>();
  for (Object* at = &button; at; at = at->Parent()) at->SetActive(true);
  const auto answers = [&](vec2 place) { return engine.pointer.At(place).object == &button; };
  overlay.SetTutorialChat({100, 150}, true, "Tap it");
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, TutorialUI::GuideAction::normal);
  overlay.LetTouch(button);
  overlay.SetOnCoverClick({}, 0.7f);
  Play(0.6f);
  EXPECT_FALSE(answers(button.Area().Middle()));
  Play(0.4f);
  EXPECT_TRUE(answers(button.Area().Middle()));
  const vec2 bubble = Named(overlay, "tutorialChatText")->Get<Widget>()->Area().Middle();
  // Puts the middle of the button under the middle of the bubble, where the words win.
  button.SetPosition(button.Position() + bubble - button.Area().Middle());
  EXPECT_FALSE(answers(bubble));
}

TEST_F(TutorialUITest, TheGuideStaysWhenCalledBackWhileLeaving) {
  overlay.SetTutorialChat({100, 150}, true, "Hello");
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, TutorialUI::GuideAction::normal);
  Play(1);
  EXPECT_TRUE(IsShown("tutorialChat"));
  overlay.Hide();
  // He is called back partway through leaving, and the rest of that leaving must not hide him.
  Play(0.2f);
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomRight, TutorialUI::GuideAction::happy);
  Play(1);
  EXPECT_TRUE(IsShown("guide") && IsShown("tutorialChat"));
  overlay.Hide();
  Play(0.5f);
  EXPECT_FALSE(IsShown("guide") || IsShown("tutorialChat"));
}

TEST_F(TutorialUITest, LeavesOpenQuestionsWithinReach) {
  ui->ShowConfirmDialog({"Leave the game?", "", [] {}});
  // The hole is 600 away from the dialog's middle, yet its close button must answer.
  overlay.ShowSpotlight(*ui->popupConfirm->object, {200, 100}, {0, 600});
  Play(1);
  Tap(*ui->popupConfirm, "buttonClose");
  EXPECT_FALSE(ui->popupConfirm->isShowing);
}

TEST_F(TutorialUITest, EveryTextFitsItsBubbleInBothLanguages) {
  const auto& bubble = dynamic_cast<const Text&>(*Named(overlay, "tutorialChatText"));
  for (LangSupport language : {LangSupport::EN, LangSupport::ID}) {
    copy.ChangeLanguage(language);
    // Relies on the tutorial texts standing in one unbroken run of CopyEnum.
    for (int id = int(CopyEnum::TUTORIAL_INTRO_1); id <= int(CopyEnum::TUTORIAL_EVENT_RESEARCH_4); ++id) {
      overlay.SetTutorialChat({100, 150}, true, copy.GetCopy(CopyEnum(id)));
      EXPECT_TRUE(bubble.Layout().IsWhole()) << bubble.GetText();
    }
  }
}
