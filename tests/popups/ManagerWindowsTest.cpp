/*
 * Plays a running game through its manager windows: the quick picker, the gallery, the draw of new
 * managers and the window for duplicates. Scenes are set by calling the game's managers directly,
 * buttons are pressed by name, and run.Play gives windows the time to open or close before the
 * next check. The tests about draws follow gachaQueue, which holds the ids of the drawn managers
 * until the player has taken them in.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/UserData.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/PopupStaffPicker.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"

namespace {
// A port where every manager is hired and some have a post.
struct ManagerWindows : testing::Test {
  RunningGame run{RunningGame::Later()};
  GameManager* game = nullptr;

  void SetUp() override {
    run.StartLike("recruitment");
    // gtest skips the body of a test whose SetUp failed fatally, so no test goes on with game
    // still null.
    ASSERT_TRUE(run.IsReady());
    run.Play(2);
    game = run.main->gameManager;
  }
  // A reference into the live save, so a test can also write a post through it.
  StaffSaveData& Saved(const char* id) { return *game->staffManager->GetStaffData(id)->SaveData; }
  void OpenGallery() {
    game->uiManager->ShowHrd();
    run.Play(0.5f);
  }
  void Press(const char* button) { Find<Button>(button).onClick(); }  // and no time passes
  template <class T>
  T& Find(const char* name) {
    // The name must be visible now, since the result is dereferenced unchecked. A component of
    // another type makes the cast throw std::bad_cast, which fails the test.
    return dynamic_cast<T&>(*Names::FindVisible(run.app->engine.Root(), name));
  }
};
}  // namespace

TEST_F(ManagerWindows, AQuickChoiceIsForTheStationThatWasTapped) {
  game->uiManager->popupStaffPicker->ShowTicketingStaffPicker(0);
  run.Play(0.5f);
  // Station 3 is tapped and a manager chosen with no frame in between. The choice must go to 3,
  // not to 0, for which the picker was opened.
  Press("OtherStationItemPrefab#3/ButtonSelect");
  Press("ItemPrefab/ButtonSelect");
  run.Play(0.5f);
  EXPECT_EQ(Saved("m001").assignId, 0);
  EXPECT_EQ(Saved("m009").assignId, 3);
}

TEST_F(ManagerWindows, AGatesCardSaysWhatItsPanelSaysWhileBoostsComeAndGo) {
  game->uiManager->ShowUpgradeCounterPopup(0);
  game->uiManager->panelAssignManager->ShowPopup(*game->staffManager->GetStaffData("m001"));
  run.Play(1);
  // Both windows are open and compared straight after a change, so they have to agree before the
  // next frame.
  const auto expectSame = [this] {
    const auto text = [this](const char* name) { return Find<Text>(name).PlainText(); };
    EXPECT_EQ(text("PickerItemPrefab/StationTicketText"), text("rowTemplate/ticketText"));
    EXPECT_EQ(text("PickerItemPrefab/StationPassengerText"), text("rowTemplate/paxText"));
    // The card leaves out the unit that the panel writes.
    EXPECT_EQ(text("PickerItemPrefab/StationProcessText") + "s", text("rowTemplate/timeText"));
  };
  game->earningMultiplierManager->AddMultiplierDuration();
  expectSame();
  game->boosterManager->UseBooster(game->boosterManager->GetBooster(BoosterType::MultiplySpeedGate));
  expectSame();
  game->earningMultiplierManager->FinishMultiplier();
  expectSame();
}

TEST_F(ManagerWindows, TheBackKeyKeepsAManagerFromBeingCarriedOff) {
  OpenGallery();
  run.Click("childItem#1/ButtonOpenDetail");
  Press("popupHrdItemDetail/ButtonAssign");
  run.Play(0.3f);
  game->OnBackButtonPressed();
  run.Play(2);
  EXPECT_FALSE(game->IS_ON_UI());
}

TEST_F(ManagerWindows, TheBackKeyHiresTheNewTeamAndLeavesTheOfficeBehindItOpen) {
  OpenGallery();
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  // Held by reference, so that the loop sees the queue shrink. A reveal that hangs fails the test
  // after 100 presses, 50 s of game time, instead of blocking it.
  const auto& drawn = game->userData->gameplayData->gachaQueue;
  for (int i = 0; i < 100 && !drawn.empty(); ++i) {
    game->OnBackButtonPressed();
    run.Play(0.5f);
  }
  EXPECT_TRUE(drawn.empty());
  EXPECT_TRUE(game->IsUncovered(*game->uiManager->popupHrd));
  game->OnBackButtonPressed();
  EXPECT_FALSE(game->IS_ON_UI());
}

TEST_F(ManagerWindows, ACopyFromTheCloudEndsTheRevealOfAnotherSave) {
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  run.Play(3);
  // Comes three seconds into the reveal. Nothing of it may stay open, nor keep the second draw
  // from showing.
  game->uiManager->Reset(false);
  run.Play(0.5f);
  EXPECT_FALSE(game->IS_ON_UI());
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  run.Play(0.5f);
  EXPECT_TRUE(game->IS_ON_UI());
}

TEST_F(ManagerWindows, AFreeManagerIsSwappedOnceForAVideo) {
  game->gachaManager->RollGacha(GachaType::Free, false, true);
  // Copied, because the swap replaces this entry of the queue.
  const std::string first = game->userData->gameplayData->gachaQueue.at(0);
  run.Play(6);
  run.Click("ButtonRerollAds");
  run.Play(6);
  run.Click("SheetVideo/closeButton");
  EXPECT_NE(game->userData->gameplayData->gachaQueue.at(0), first);
  run.Play(6);
  EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "ButtonRerollAds"));
}

TEST_F(ManagerWindows, WithoutGemsTheDrawnManagersStay) {
  game->gachaManager->RollGacha(GachaType::Silver, false, true);
  game->userData->gameplayData->currentGems = 0;
  // A copy, since the live queue compared with itself would prove nothing.
  const auto drawn = game->userData->gameplayData->gachaQueue;
  run.Play(10);
  run.Click("ButtonRerollGem");
  EXPECT_EQ(game->userData->gameplayData->gachaQueue, drawn);
  game->uiManager->popupStore->ClosePopup();  // which offers some
  run.Click("popupGachaResult/ButtonClose");
  EXPECT_TRUE(run.PlayUntil([this] {  // who gains a level takes longer
    // The window for a duplicate has to be closed before the queue can empty, so it is pressed
    // away whenever it appears.
    if (Names::FindVisible(run.app->engine.Root(), "popupDuplicateManager/ButtonClose"))
      Press("popupDuplicateManager/ButtonClose");
    return game->userData->gameplayData->gachaQueue.empty();
  }));
}

TEST_F(ManagerWindows, ANewCopyIsShownWithTheSkillThatItBrings) {
  // Every manager is owned at level 1, so whoever is drawn is a duplicate and rises to level 2.
  for (auto& manager : game->staffManager->staffData) *manager->SaveData = {.id = manager->ID(), .level = 1};
  game->gachaManager->RollGacha(GachaType::Free, false, true);
  const StaffData& drawn = *game->staffManager->GetStaffData(game->userData->gameplayData->gachaQueue.at(0));
  const auto facts = [this](const std::string& window) {
    return Find<Text>((window + "/ManagerLevelLabel").c_str()).GetText() + ", " +
           Find<Text>((window + "/ManagerEffect1Desc").c_str()).GetText();
  };
  run.Play(10);
  const std::string promised = facts("popupGachaResult");
  run.Click("popupGachaResult/ButtonClose");
  run.Play(5);
  EXPECT_EQ(facts("popupDuplicateManager"), promised);
  run.Click("popupDuplicateManager/ButtonClose");
  // The description is asked for after the rise, so the first window must have shown the skill of
  // level 2 in advance.
  EXPECT_EQ("lv 2, " + drawn.GetEffectDesc1(), promised);
}

TEST_F(ManagerWindows, APostInAnotherWorldShowsThatWorldsStation) {
  PlayerData& player = *game->userData->gameplayData;
  player.GetWorldData(1)->transportStation->level = 1;
  // The posts are moved in the save while the player stays where he is, so the gallery must look
  // at the stations of world 1 and not at those around him.
  Saved("m024").assignWorldId = 1;
  Saved("m034").assignWorldId = 1;  // at a rocket that Mars does not have
  OpenGallery();
  run.Click("buttonTabTrain");
  EXPECT_EQ(Find<Image>("childItem#7/StationIcon").Picture(), "train_01_head");
  run.Click("buttonTabRocket");
  EXPECT_EQ(Find<Image>("childItem#8/StationIcon").Picture(), "");
}
