/*
 * Follows a VIP guest from her arrival through the offer and the video to the gift, and checks how
 * often she comes and what she pays. The fixture is itself the running game: Comes plays until she
 * is there, Take accepts her gift, and Leave stands for time away. Her progress belongs to world 0
 * and is shared with the game, so a test can read her counts and rewrite her cycle of gifts.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "engine/screen/Text.h"
#include "popups/managers/PopupVIP.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/offers/VIPCar.h"
#include "progression/offers/VIPManager.h"
#include "progression/offers/VIPProgress.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

namespace {
// In a port that runs by itself.
struct GuestOfHonour : testing::Test, RunningGame {
  GuestOfHonour() : RunningGame(Later()) {
    StartLike("attractions");
    IsReady();
    game = main->gameManager;
    game->featureManager->UnlockFeature(Feature::VIP);
    // Set up after the feature has been unlocked, so that the timer starts with the VIP allowed to
    // come.
    game->vipManager->SetupTimer();
    visits = game->userData->gameplayData->worldData[0]->vipProgress;
  }
  bool Comes() {
    // Stops in the second she arrives; false therefore means that 250 seconds have passed without
    // her.
    for (int second = 0; second < 250 && !game->vipManager->vipCar->isAvailable; ++second) Play(1);
    return game->vipManager->vipCar->isAvailable;
  }
  void Take() {
    game->tutorialManager->running = true;  // then it costs no video
    game->uiManager->ShowPopupVIP("VIP Character");
    Play(1);
    Click("watchButton");
    game->tutorialManager->running = false;
    game->uiManager->popupVIP->OnBackButton();  // she has had her answer
    Play(3);
  }

  GameManager* game;
  std::shared_ptr<VIPProgress> visits;
};
}  // namespace

TEST_F(GuestOfHonour, BringsThreeGiftsASessionAndSixADay) {
  for (int gifts = 1; gifts <= 6; ++gifts) {
    ASSERT_TRUE(Comes()) << gifts;
    Take();
    EXPECT_EQ(visits->vipClaimedToday, gifts);
    // The third gift uses up the session, and a minute away begins a new one. After the sixth a
    // new session no longer helps, only the next day does.
    if (gifts == 3) {
      EXPECT_FALSE(Comes());
      Leave(60);
    }
  }
  Leave(60);
  EXPECT_FALSE(Comes());
  Leave(24 * 3600);
  EXPECT_TRUE(Comes());
}

TEST_F(GuestOfHonour, KeepsTheGiftWhenSheIsSentAwayAsTheVideoBegins) {
  ASSERT_TRUE(Comes());
  visits->vipCycle.resize(1);
  const int gems = game->userData->gameplayData->currentGems;
  // The claim begins the video and the refusal follows while it runs. Closing the video afterwards
  // must neither count a gift nor pay gems.
  game->vipManager->ClaimReward({});
  game->vipManager->DeclineOffer();
  Play(6);
  Click("SheetVideo/closeButton");
  EXPECT_EQ(visits->vipClaimedToday, 0);
  EXPECT_EQ(game->userData->gameplayData->currentGems, gems);
}

TEST_F(GuestOfHonour, DoesNotComeSoonerForTimeAway) {
  Play(10);
  // Eight hours away but only about four seconds of play: if absence counted towards her waiting
  // time, she would be there.
  for (int i = 0; i < 8; ++i) {
    Leave(3600);
    Play(0.52f);
    EXPECT_FALSE(game->vipManager->vipCar->object->IsActive());
  }
}

TEST_F(GuestOfHonour, PaysTheMoneyThatHerOpenWindowShows) {
  const auto shown = [this] {
    return dynamic_cast<Text&>(*Names::FindVisible(app->engine.Root(), "popupVIP/rewardText")).PlainText();
  };
  const auto boost = [this](int64_t ms) {
    game->boosterManager->UseFreeBooster(game->boosterManager->GetBooster(BoosterType::IncreaseAllTicketPrice), ms);
    Play(0.1f);
  };
  ASSERT_TRUE(Comes());
  constexpr float kMinutes = 10'000;  // the launches meanwhile don't matter beside them
  // A cycle of one cash gift fixes what she offers, whichever gift would have been next.
  visits->vipCycle = {{.rewardType = VIPItem::RewardType::Cash, .rewardValue = kMinutes}};
  game->uiManager->ShowPopupVIP("VIP Character");
  Play(1);
  const std::string plain = shown();
  boost(2000);
  EXPECT_NE(shown(), plain);
  // With the 0.1 seconds inside boost this makes 2.1, just past the 2 seconds of the boost, so the
  // window must have gone back.
  Play(2);
  EXPECT_EQ(shown(), plain);

  boost(2000);
  const PlayerData& player = *game->userData->gameplayData;
  // Worked out while the boost runs. The video outlasts it, so the payment has to keep the amount
  // of the moment of the click.
  const double promised = game->vipManager->GetCash(kMinutes), before = player.currentMoney;
  Click("popupVIP/watchButton");
  Play(6);  // longer than the boost
  Click("SheetVideo/closeButton");
  // A ratio within one percent leaves room for what the port earns during the video.
  EXPECT_NEAR((player.currentMoney - before) / promised, 1, 0.01);
}
