/*
 * Moves the clock and the player's gems to check when daily gifts and starter packs are due and
 * what claiming does. Each test starts the game from the same "store" save at a fixed time and
 * works on its managers directly or by clicks. Time passes through Pass, which skips the clock and
 * then plays half a second, so that the running game takes notice.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "progression/offers/StarterPackManager.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"

// A player who knows the store, on a Monday at 9 UTC.
struct Offers : testing::Test {
  RunningGame run{RunningGame::Later()};
  GameManager* game = nullptr;

  void SetUp() override {
    run.StartLike("store");
    ASSERT_TRUE(run.IsReady());
    game = run.main->gameManager;
  }
  PlayerData& Player() { return *run.main->userData->gameplayData; }
  void Pass(int64_t time) {
    run.app->engine.clock.Skip(time);
    run.Play(0.5f);
  }
};

TEST_F(Offers, OneGiftADayInTheirOrder) {
  DailyRewardManager& gifts = *game->dailyRewardManager;
  // Claims twice and adds up gems and red ores, so a second gift on the same day would show in the
  // difference.
  const auto claimed = [&] {
    const int before = Player().currentGems + Player().redStone;
    gifts.ClaimCurrentReward();
    gifts.ClaimCurrentReward();
    return Player().currentGems + Player().redStone - before;
  };
  EXPECT_EQ(claimed(), 10);
  // From 9:00 this leads to 23:59, and the next two minutes to 0:01. The gift is due with the new
  // day, not 24 hours after the last claim.
  Pass(15 * TimeUtil::hourMS - 60 * TimeUtil::secondMS);
  EXPECT_FALSE(gifts.HasFreeReward());
  Pass(2 * TimeUtil::minuteMS);
  EXPECT_TRUE(gifts.HasFreeReward());
  EXPECT_EQ(gifts.GetTodayReward().boosterType, BoosterType::MultiplyTrainCap);
  Pass(5 * TimeUtil::dayMS);  // one gift further, however long the player was away
  EXPECT_EQ(gifts.GetTodayReward().boosterPower, 3);
  EXPECT_EQ(gifts.GetTodayReward().GetDesc(true, 15), "3 min Time Warp");
  // Three separate days bring three gifts, where a single skip of three days would bring one.
  // Counting from 0, the gifts seen are 1 after midnight, 2 after the absence, 5 here and 20 after
  // fifteen more days, when the first one is back.
  for (int day = 0; day < 3; ++day) Pass(TimeUtil::dayMS);
  EXPECT_EQ(gifts.GetTodayReward().GetDesc(true, 15), "2 Red Ores");
  EXPECT_EQ(claimed(), 2);
  for (int day = 0; day < 15; ++day) Pass(TimeUtil::dayMS);
  EXPECT_EQ(claimed(), 10);  // from the beginning
}

TEST_F(Offers, NoGiftIsLostOnAPortThatEarnsNothingYet) {
  run.Play(3);
  // Without earnings a time warp would yield nothing, so the first click only asks; the gift is
  // used up by the confirmation.
  Player().currentWorldData->moneyPerSec = 0;
  Player().dailyRewardProgress->rewardList[0] = {RewardType::TimeWarp, 60};
  game->uiManager->popupStore->ShowPopup(false, false);
  run.Play(0.5f);
  run.Click("claimButton");
  EXPECT_TRUE(game->dailyRewardManager->HasFreeReward());
  run.Click("popupConfirm/buttonConfirm");
  EXPECT_FALSE(game->dailyRewardManager->HasFreeReward());
}

TEST_F(Offers, AGiftThatTheWorldDoesNotOfferEndsNothing) {
  for (BoosterConfigWrapper& world : run.main->gameConfig->boosterWorldConfigs) world.boosterList.clear();
  // Makes the manager take up the emptied lists, so that neither booster below is on offer.
  game->boosterManager->Reset();
  for (const RewardType type : {RewardType::MultiplyTrainCap, RewardType::TimeWarp}) {
    Player().dailyRewardProgress->rewardList[0] = {type, 60};
    game->dailyRewardManager->ClaimCurrentReward();
    EXPECT_FALSE(game->dailyRewardManager->HasFreeReward());
    // Forgets this claim, so that it doesn't hold back the next type on the same day.
    Player().dailyRewardProgress->lastClaimedTime = 0;
  }
}

TEST_F(Offers, TheLastCallComesWhenTheFirstPackIsGoneAndGemsAreShort) {
  StarterPackManager& packs = *game->packManager;
  // 50 gems are few enough, as 100 are further down, so it's the unexpired first pack that
  // prevents the offer.
  game->activityManager->SetGems(50);
  EXPECT_FALSE(packs.ShouldOfferStarterPack2());
  game->activityManager->SetGems(101);
  packs.StartPack2Countdown();
  // Stops a minute short of two days, which the half second in Pass can't make up; the next minute
  // completes them.
  Pass(2 * TimeUtil::dayMS - TimeUtil::minuteMS);
  EXPECT_FALSE(Player().isPack1Expired);
  Pass(TimeUtil::minuteMS);
  EXPECT_TRUE(Player().isPack1Expired);
  EXPECT_FALSE(packs.ShouldOfferStarterPack2());
  game->activityManager->SetGems(100);
  EXPECT_TRUE(packs.ShouldOfferStarterPack2());

  std::string offered;
  // Asking counts: every third call says yes, so the calls themselves move the state on.
  for (int i = 0; i < 6; ++i) offered += packs.ShouldShowPackPopupOffer() ? 'x' : '-';
  EXPECT_EQ(offered, "--x--x");
}
