/*
 * Buys the second world on the star map, waits for its build or pays to finish it, and checks what
 * that costs in money, stones and gems. SetUp gives the player enough and opens the page of that
 * world, so a test takes away what it wants to be missing. The path is unlockButton, then the
 * build, then firstOpenButton, with popupConfirm between when gems are to be spent on finishing.
 */
#include "core/GrownPort.h"
#include "core/time/TimeManager.h"
#include "core/worlds/WorldsManager.h"
#include "popups/worlds/PopupMap.h"
#include "ui/frame/PopupConfirm.h"

namespace {
// The page of the second world, which may be bought.
struct StarMap : GrownPort {
  void SetUp() override {
    GrownPort::SetUp();
    // With these values unlockButton starts the build at once, without an offer to pay in gems.
    player->GetWorldData(0)->airportLevelData->level = 11;
    player->redStone = player->greenStone = player->blueStone = player->yellowStone = 3;
    player->currentMoney = 250e9;
    game->uiManager->ShowMap();
    run.Play(0.5f);
    run.Click("selectors[1]/enterButtonFromPlanetImage");
  }
  PlayerWorldData& Mars() { return *player->GetWorldData(1); }
};
}  // namespace

TEST_F(StarMap, GemsPayForWhatIsMissingAndForTheBuild) {
  player->currentMoney = 1e9;
  player->yellowStone = 1;
  run.Click("unlockButton");
  EXPECT_FALSE(Mars().unlocked);
  EXPECT_EQ(player->redStone, 3);

  // One gem does not cover the gap, so accepting must change nothing.
  player->currentGems = 1;
  run.Click("buttonAcceptOffer");
  EXPECT_FALSE(Mars().unlocked);

  player->currentGems = 10'000;
  run.Play(3);
  // Read right before the purchase, because the port may earn during the three seconds of play.
  const double money = player->currentMoney;
  run.Click("unlockButton");
  run.Click("buttonAcceptOffer");
  EXPECT_TRUE(Mars().unlocked);
  EXPECT_TRUE(IsVisible("firstOpenButton"));
  EXPECT_LT(player->currentGems, 10'000);
  // The stones at hand are used up too, 3 + 3 + 3 + 1, and gems stand in for the missing ones.
  EXPECT_EQ(player->redStone + player->greenStone + player->blueStone + player->yellowStone, 0);
  EXPECT_LT(player->currentMoney, money);
}

TEST_F(StarMap, NothingIsReadyInAPortThatIsBeingBuilt) {
  // which stands in every port
  player->spaceportFacilityProgress->facilityProgress.emplace_back().buildState = BuildState::WaitingActivation;
  // Starts the build of world 1. The facility that waits at home must not count as its completion.
  run.Click("unlockButton");
  EXPECT_FALSE(game->worldManager->IsProgressCompleteOnWorld(1));
  run.Leave(86'400);
  run.Play(1);
  EXPECT_TRUE(game->worldManager->IsProgressCompleteOnWorld(1));
}

TEST_F(StarMap, ABuildThatEndsBehindTheQuestionCostsNoGems) {
  run.Click("unlockButton");
  EXPECT_TRUE(IsVisible("detailsPage/buildingPanel"));
  player->currentGems = 10'000;
  run.Click("buttonFinishBuild");
  const int gems = player->currentGems;
  EXPECT_TRUE(IsVisible("popupConfirm"));
  // A day outlasts the build, so it ends while the question is still open.
  run.Leave(86'400);
  run.Play(1);
  EXPECT_FALSE(IsVisible("popupConfirm"));
  EXPECT_EQ(player->currentGems, gems);
  EXPECT_TRUE(IsVisible("firstOpenButton"));
}

TEST_F(StarMap, WhoeverIsShortOfGemsIsAskedBeforeTheStoreOpens) {
  run.Click("unlockButton");
  player->currentGems = 0;
  run.Click("buttonFinishBuild");
  EXPECT_TRUE(IsVisible("popupConfirm"));
  EXPECT_FALSE(IsVisible("popupStore"));
  run.Click("popupConfirm/buttonConfirm");
  EXPECT_FALSE(IsVisible("popupConfirm"));
  EXPECT_TRUE(IsVisible("popupStore"));
  EXPECT_GT(Mars().buildTimer->remaining, 0);
}

TEST_F(StarMap, GemsFinishTheBuildOnce) {
  run.Click("unlockButton");
  player->currentGems = 10'000;
  run.Click("buttonFinishBuild");
  run.Click("popupConfirm/buttonConfirm");
  const int gems = player->currentGems;
  EXPECT_LT(gems, 10'000);
  EXPECT_TRUE(IsVisible("firstOpenButton"));
  // Closes the answered question a second time. That must not charge again, as the last check
  // shows.
  game->uiManager->popupConfirm->ClosePopup(true);
  run.Click("firstOpenButton");
  EXPECT_EQ(player->currentWorld, 1);
  EXPECT_FALSE(IsVisible("popupMap"));
  EXPECT_EQ(player->currentGems, gems);
}
