/*
 * Takes research trips from offer to claimed reward in a running game and checks timers, gems,
 * stones and the saved record on the way. A typical test asks for an offer, starts it, lets time
 * pass or skips it, then plays a fraction of a second so that the game can notice the end before
 * the claim. The fixture's tests share one manager and the player's saved record, which some of
 * them overwrite to imitate other saves. The last test starts a game of its own, since it travels
 * between worlds.
 */
#include <algorithm>
#include <map>
#include <numeric>

#include "core/GrownPort.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/screen/Text.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/research/ExplorationManager.h"

namespace {
struct Expedition : GrownPort {
  void SetUp() override {
    GrownPort::SetUp();
    expeditions = game->explorationManager.get();
  }
  // Looks the record up anew at each call, so it follows a test that replaces
  // player->explorationItem; a reference kept from before such a swap would not.
  ExplorationItem& Saved() { return *player->explorationItem; }
  Exploration Next(ExplorationLength length = ExplorationLength::Short) {
    return expeditions->GetNextExploration(length);
  }
  ExplorationManager* expeditions = nullptr;
};
}  // namespace

// Twelve draws that give twelve different pairs leave no room for a repeat: four colours times
// three shares. Asking for an offer does not move the cycle on, hence the AdvanceCycles call after
// each draw.
TEST_F(Expedition, EachCycleHoldsEveryColourWithEveryShareOnce) {
  std::map<std::pair<ExplorationElement, float>, int> seen;
  for (int i = 0; i < 12; ++i) {
    const Exploration next = Next(ExplorationLength::Long);
    ++seen[{next.boostedElement, next.boostAmmount}];
    expeditions->AdvanceCycles();
  }
  EXPECT_EQ(seen.size(), 12u);
}

TEST_F(Expedition, BringsStonesAndGemsOnce) {
  expeditions->StartExploration(Next());
  // A copy, because the limits and the boosted colour are still needed after the claim.
  const Exploration sent = *expeditions->GetCurrentExploration();
  EXPECT_EQ(sent.timer->duration, TimeUtil::hourMS);
  // A start while a rocket is away must be ignored, so the short trip stays.
  expeditions->StartExploration(Next(ExplorationLength::Long));
  EXPECT_EQ(expeditions->GetCurrentExploration()->length, ExplorationLength::Short);

  run.Leave(3600);
  run.Play(0.5f);
  ASSERT_TRUE(expeditions->HasFinishedExploration());
  const int gems = player->currentGems;
  // The reward is looked at first and claimed second: the claim must hand over the same stones,
  // not roll again.
  const std::vector<int> rolled = expeditions->GetReward(), claimed = expeditions->ClaimReward();
  EXPECT_EQ(rolled, claimed);
  const int count = std::accumulate(claimed.begin(), claimed.end(), 0);
  EXPECT_GE(count, sent.rewardMin);
  EXPECT_LE(count, sent.rewardMax);
  // The share is rounded down: half of 5 stones would promise at least 2 of the boosted colour.
  EXPECT_GE(claimed[int(sent.boostedElement)], int(sent.boostAmmount * float(count)));
  // The sum matches only because this player begins without stones.
  EXPECT_EQ(player->redStone + player->greenStone + player->blueStone + player->yellowStone, count);
  EXPECT_EQ(player->currentGems - gems, expeditions->lastCrystalReward);
  EXPECT_GT(expeditions->lastCrystalReward, 0);
  EXPECT_LT(expeditions->lastCrystalReward, sent.crystalMax);
  EXPECT_TRUE(expeditions->IsExplorationReady() || !expeditions->HasFinishedExploration());
  EXPECT_EQ(Saved().explorationIndex[0], 1);
}

TEST_F(Expedition, AVideoCutsAPartAndGemsTheRest) {
  expeditions->StartExploration(Next());
  const Timer& timer = *Saved().currentExploration->timer;
  expeditions->SkipTimeCurrentExploration(false);
  EXPECT_EQ(timer.remaining, 50 * TimeUtil::minuteMS);
  // The 3000 are the 50 minutes left, in seconds; the result of about 81.5 loses its fraction.
  EXPECT_EQ(expeditions->GetSkipCost(), 81);  // 0.85 * 3000 ^ 0.57
  expeditions->SkipTimeCurrentExploration(true);
  // The gem skip counts here as well: 10 minutes from the video and the remaining 50 make the full
  // hour.
  EXPECT_EQ(Saved().durationCutByAd, TimeUtil::hourMS);
  run.Play(0.2f);
  EXPECT_TRUE(expeditions->HasFinishedExploration());
}

TEST_F(Expedition, WhoCannotPayTheWayHomeWaits) {
  run.main->gameConfig->generalConfig.explorationSkipUseGems = true;
  expeditions->StartExploration(Next());
  game->uiManager->ShowExplorationResearch(false);
  run.Play(0.5f);
  // Nearly an hour is left, which costs about 90 gems by the formula above, so 50 are too few and
  // 500 are enough.
  player->currentGems = 50;
  run.Click("skipOngoingExplorationButton");
  EXPECT_EQ(player->currentGems, 50);
  EXPECT_TRUE(expeditions->GetCurrentExploration());
  player->currentGems = 500;
  // Read before the click, as the price depends on the time left and the click ends the trip.
  const int price = expeditions->GetSkipCost();
  run.Click("skipOngoingExplorationButton");
  EXPECT_EQ(player->currentGems, 500 - price);
  EXPECT_TRUE(IsVisible("explorationClaimButton"));
}

TEST_F(Expedition, PermanentBonusesShortenTheWayAndAddStones) {
  game->buffManager->AddPermanentBuff(
      "time", {Buff::Effect::ReduceProcessTime, Buff::Scope::All, 10, Buff::Target::Exploration, 0});
  game->buffManager->AddPermanentBuff(
      "ores", {Buff::Effect::IncreaseExplorationReward, Buff::Scope::All, 20, Buff::Target::Exploration, 0});
  // 10 % off the hour of a short trip leaves 54 minutes.
  EXPECT_EQ(expeditions->GetDuration(Next()), 54 * TimeUtil::minuteMS);
  const auto [lowest, highest] = expeditions->GetExplorationReward(Next());
  EXPECT_EQ(lowest, 4);
  EXPECT_EQ(highest, 6);
}

TEST_F(Expedition, BringsWhatItPromisesWithABonus) {
  game->buffManager->AddPermanentBuff(
      "ores", {Buff::Effect::IncreaseExplorationReward, Buff::Scope::All, 50, Buff::Target::Exploration, 0});
  for (int stones : {3, 4, 5}) {
    Exploration trip = Next();
    // Equal limits take chance out of the count. With 50 % more, 3 stones become 4.5 and 5 become
    // 7.5, so the claim and the promise must round alike.
    trip.rewardMin = trip.rewardMax = stones;
    expeditions->StartExploration(trip);
    expeditions->SkipTimeCurrentExploration(true);
    run.Play(0.2f);
    const std::vector<int> claimed = expeditions->ClaimReward();
    EXPECT_EQ(std::accumulate(claimed.begin(), claimed.end(), 0), expeditions->GetExplorationReward(trip).highest);
  }
}

TEST_F(Expedition, RecordsOfOtherTimesBeginAnew) {
  Saved() = {};
  Saved().explorationIndex[0] = 5;
  Saved().currentExploration->Initialized = true;
  // The trip passes for a started one, but 77 is far beyond the stone colours. Reset must drop it
  // and still find an offer for each length, despite the index of 5.
  Saved().currentExploration->boostedElement = ExplorationElement(77);
  expeditions->Reset();
  EXPECT_FALSE(expeditions->GetCurrentExploration());
  for (auto length : {ExplorationLength::Short, ExplorationLength::Medium, ExplorationLength::Long})
    EXPECT_EQ(Next(length).length, length);
}

TEST_F(Expedition, AnotherSaveWaitsForItsOwnRocket) {
  const Exploration far = Next(ExplorationLength::Long);
  expeditions->StartExploration(Next());
  player->explorationItem = std::make_shared<ExplorationItem>();
  Saved().currentExploration = std::make_shared<Exploration>(far);
  Saved().currentExploration->timer = std::make_shared<Timer>(far.duration, *game->timeManager);
  // The short trip's timer is still running and must not end the long trip that has taken its
  // place in the record.
  expeditions->StopTimer();
  expeditions->Reset();
  // 4000 seconds would finish the short trip of 3600 but not the long one; the further 30,000 are
  // enough for that.
  run.Leave(4000);
  run.Play(0.5f);
  EXPECT_FALSE(expeditions->HasFinishedExploration());
  run.Leave(30'000);
  run.Play(0.5f);
  EXPECT_TRUE(expeditions->HasFinishedExploration());
}

TEST_F(Expedition, AStonePackCountsInTheOpenWindow) {
  player->currentGems = 10'000;
  game->uiManager->ShowExplorationResearch(true);
  run.Play(0.5f);
  const ElementPackConfig& pack = run.main->gameConfig->elementPackConfigs.at(0);
  game->activityManager->OnBuyElementPack(pack, false);
  EXPECT_EQ(player->redStone + player->greenStone + player->blueStone + player->yellowStone, pack.rewardCount);
  EXPECT_EQ(player->currentGems, 10'000 - pack.price);
  run.Play(0.5f);
  auto* shown = dynamic_cast<Text*>(Names::FindVisible(run.app->engine.Root(), "redStoneCounter"));
  EXPECT_EQ(shown->GetText(), std::to_string(player->redStone));
  EXPECT_TRUE(IsVisible("popupElement"));
  // The back button must leave this window open.
  game->OnBackButtonPressed();
  run.Play(0.5f);
  EXPECT_TRUE(IsVisible("popupElement"));
}

TEST_F(Expedition, MidnightBringsOtherOffersAndAFreeChange) {
  Next(ExplorationLength::Medium);
  expeditions->FlagHasReset();
  // A whole day passes midnight whatever the hour at the start. The used change is then free
  // again, and the medium offers, at index 1, have moved on by one.
  run.Leave(86'400);
  run.Play(0.5f);
  EXPECT_FALSE(Saved().hasReseted);
  EXPECT_EQ(Saved().explorationIndex[1], 1);
}

TEST(ExpeditionTower, KnowsThatItsRocketIsAwayAfterTheEvent) {
  RunningGame run;
  run.StartLike("ores");
  ASSERT_TRUE(run.IsReady());
  GameManager& game = *run.main->gameManager;
  PlayerWorldData& event = *game.userData->gameplayData->GetWorldData(int(World::Event));
  event.unlocked = event.eventData->hasShownIntro = true;
  game.explorationManager->StartExploration(game.explorationManager->GetNextExploration(ExplorationLength::Short));
  for (World world : {World::Event, World::Earth}) {
    game.worldSwitch->SwitchWorld(int(world));
    ASSERT_TRUE(run.PlayUntil([&game] { return !game.isChangingWorld; }));
    run.Play(1);
    // The waiting text must be missing in the event world and be back on Earth, although the tower
    // was left and entered again meanwhile.
    EXPECT_EQ(Names::FindVisible(run.app->engine.Root(), "waitingTimerText") != nullptr, world == World::Earth);
  }
}
