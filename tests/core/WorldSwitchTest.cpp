/*
 * Sends a running port from world to world and checks what the journey does to earnings, windows,
 * timers and memory. SwitchWorld only begins a journey: the player's world data changes at once,
 * while the picture follows when the loading window covers it. So most checks wait for Arrives()
 * first. Time away is mostly made by moving lastClaimedTime or the start of a timer into the past,
 * which leaves the game's clock alone.
 */
#include <malloc.h>

#include "core/GrownPort.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TriggerQueue.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "ground/hall/CounterManager.h"
#include "progression/research/ExplorationManager.h"
#include "ui/hud/HUD.h"

namespace {
// By a player who owns Mars, too.
struct Journey : GrownPort {
  // Not owned: both point into the player's data and are set once the base class has loaded it.
  PlayerWorldData *earth = nullptr, *mars = nullptr;

  void SetUp() override {
    GrownPort::SetUp();
    earth = player->GetWorldData(0);
    mars = player->GetWorldData(1);
    mars->unlocked = mars->buildFinish = true;
    // Otherwise the opening window would hold up the first journey to Mars until it is clicked
    // away.
    mars->firstTimeOpen = false;
  }
  const std::string& Shown() { return run.app->engine.models.World(); }
};
}  // namespace

TEST_F(Journey, LeadsToAnotherWorldAndBackToItsEarnings) {
  const int64_t left = game->timeManager->now;
  game->worldSwitch->SwitchWorld(1);
  EXPECT_EQ(player->currentWorldData.get(), mars);
  // Leaving stamps the old world with the current time, from which its offline earnings are
  // counted later.
  EXPECT_EQ(earth->lastClaimedTime, left);
  EXPECT_TRUE(game->triggerQueue->GetLockStatus(TriggerLock::OnSwitchWorld));
  EXPECT_TRUE(game->uiManager->popupLoadingSwitchWorld->isShowing);
  EXPECT_EQ(Shown(), "0");            // until it is covered
  // The lock of the first journey has to swallow this tap; world 1 is still where the player
  // arrives.
  game->worldSwitch->SwitchWorld(0);  // a second tap
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(Shown(), "1");
  EXPECT_EQ(player->currentWorld, 1);
  EXPECT_FALSE(game->triggerQueue->GetLockStatus(TriggerLock::OnSwitchWorld));

  constexpr int64_t kHour = 3'600'000;  // ms
  const double earned = earth->moneyPerSec * 3600;
  // Makes the stay on Mars an hour longer for Earth, which then owes moneyPerSec * 3600.
  earth->lastClaimedTime -= kHour;
  const double money = player->currentMoney;
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(Shown(), "0");
  EXPECT_GT(earned, 0);
  EXPECT_GE(player->currentMoney - money, earned);
  EXPECT_LT(player->currentMoney - money, earned * 1.1);  // the port has begun to earn again
  // The claim has to move the stamp forward, or the same hour would be paid again on the next
  // arrival.
  EXPECT_GE(earth->lastClaimedTime, left + 1000);
}

TEST_F(Journey, GreetsThePlayerInANewPort) {
  mars->firstTimeOpen = true;
  game->worldSwitch->SwitchWorld(1);
  // Arrives() has no place here yet, as the journey waits for the key in the opening window.
  run.Play(2);
  EXPECT_TRUE(IsVisible("popupSpacePortOpening"));
  EXPECT_FALSE(IsVisible("popupLoadingSwitchWorld"));
  run.Click("popupSpacePortOpening/key");
  EXPECT_TRUE(IsVisible("popupLoadingSwitchWorld"));
  EXPECT_TRUE(Arrives());
  EXPECT_FALSE(IsVisible("popupSpacePortOpening"));
  EXPECT_FALSE(mars->firstTimeOpen);
}

TEST_F(Journey, RemembersWhereTheEventWorldWasEnteredFrom) {
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  for (int i = 0; i < 2; ++i) {  // the second time it is there already
    game->worldSwitch->SwitchToEventWorld();
    EXPECT_TRUE(Arrives());
    // In the second round the player is in the event world already. Storing the current world
    // again would make Event its own way back.
    EXPECT_EQ(player->GetWorldData(99)->eventData->lastWorld, World::Mars);
  }
  EXPECT_TRUE(game->IS_IN_EVENT_WORLD);
  EXPECT_FALSE(IsVisible("carContainer"));
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  EXPECT_FALSE(game->IS_IN_EVENT_WORLD);
  EXPECT_TRUE(IsVisible("carContainer"));
}

// Leaving the event world stamps it as paid when the game goes into the background, but not the world on the way to.
TEST_F(Journey, OutOfTheEventWorldLosesNoEarningsInTheBackground) {
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_TRUE(Arrives());
  constexpr int64_t kHour = 3'600'000;  // ms
  // The hour Earth owes when the journey begins.
  earth->lastClaimedTime -= kHour;
  const double money = player->currentMoney;
  game->worldSwitch->SwitchWorld(0);
  // Goes into the background before the arrival. If Earth were stamped as paid now, its hour would
  // be lost without having been added.
  run.Leave(1);
  EXPECT_TRUE(Arrives());
  EXPECT_GE(player->currentMoney - money, earth->moneyPerSec * 3600);
}

TEST_F(Journey, LeavesNothingBehind) {
  const auto thereAndBack = [this] {
    for (int world : {1, 0}) {
      game->worldSwitch->SwitchWorld(world);
      EXPECT_TRUE(Arrives());
      run.Play(3);
    }
    return run.app->engine.Root().GetAll<Object>().size();
  };
  // A first round may create things that are kept for good, so it is not measured.
  thereAndBack();
  // The variables are initialised from left to right, so the memory is read after the round has
  // ended.
  const size_t objects = thereAndBack(), memory = mallinfo2().uordblks;
  for (int i = 0; i < 8; ++i) EXPECT_LE(thereAndBack(), objects);
  // Allows for some noise: one megabyte over eight rounds, or about 125 kB each.
  EXPECT_LT(mallinfo2().uordblks, memory + 1'000'000);
}

// A timer that goes on would finish something in the other world.
TEST_F(Journey, StopsEveryTimerOfThePort) {
  CounterManager& hall = *game->counterManager;
  // A hall that is already big has nothing to expand, and the test needs a timer that is running.
  earth->counterStationProgress->isBigCounterStation = false;
  hall.StartExpandCounterStation();
  game->worldSwitch->SwitchWorld(1);
  game->activityManager->AddMoney(1, true);  // something new is for sale on the way
  EXPECT_TRUE(Arrives());
  run.Play(1);
  Holders left;
  left.Value(*earth);
  // "imer" matches both "Timer" and "timer" at the end of a name. A use count above 1 means that
  // something besides the world data still holds the timer.
  for (auto& [place, record] : left.records)
    if (place.ends_with("imer") && record.use_count() > 1) ADD_FAILURE() << place << " is still waited for";
}

// ---- building and claims

TEST_F(Journey, ANewWorldIsBuiltOnceEvenWhileTheGameIsClosed) {
  mars->unlocked = mars->buildFinish = false;
  WorldsManager& worlds = *game->worldManager;
  earth->airportLevelData->level = 10;
  EXPECT_FALSE(worlds.IsRequirementsMet(1));
  // Level 11 is the first that will do; 10 is one short.
  earth->airportLevelData->level = 11;
  EXPECT_TRUE(worlds.IsRequirementsMet(1));
  EXPECT_EQ(worlds.GetAvailableWorldCount(), 2);
  worlds.UnlockWorld(1);
  EXPECT_TRUE(mars->unlocked);
  EXPECT_EQ(mars->buildTimer->remaining, 86'400'000);

  // Moves the start back by the full 24 hours, so the timer has run out without the clock being
  // touched.
  mars->buildTimer->start -= 86'400'000;  // a day later
  worlds.ResumeWorldBuildTimers();        // on an arrival, just before the schedule looks
  // Holding a reference keeps this object alive, so that no later timer can get the same address
  // and pass for it in the comparison below.
  const std::shared_ptr<Timer> none = mars->buildTimer;
  EXPECT_EQ(none->duration, 0);
  run.Play(0.2f);
  EXPECT_EQ(mars->buildTimer, none);  // not emptied, and counted, again
}

// Otherwise each claim would count the same minutes of coffee time again.
TEST_F(Journey, AClaimFromTheMapUsesUpItsMultiplier) {
  constexpr int64_t kHour = 3'600'000;  // ms
  const TimeManager& clock = *game->timeManager;
  mars->moneyPerSec = 10;
  mars->lastClaimedTime = clock.now - kHour;
  // The multiplier lasts exactly the hour that is owed, and the next line moves it back over that
  // hour.
  mars->earningMultiplierProgress->multiplierTimer->Set(kHour, clock.now, clock);
  mars->earningMultiplierProgress->multiplierTimer->start -= kHour;  // since the player left
  const double money = player->currentMoney;
  game->worldManager->ClaimOfflineEarningOnWorld(1, {540, 960});
  // 10 a second for 3600 seconds is 36000, doubled by the multiplier.
  EXPECT_EQ(player->currentMoney - money, 72000);
  mars->lastClaimedTime -= kHour;
  // Another hour is owed, but the multiplier is used up, so it counts once: 36000.
  EXPECT_EQ(game->worldManager->GetWorldOfflineEarning(1), 36000);
}

TEST_F(Journey, HidesThePacksOnOfferOnlyForItsTime) {
  game->featureManager->UnlockFeature(Feature::IapPack);
  EXPECT_TRUE(IsVisible("iapPackNotification"));
  const auto thereAndBack = [this] {
    game->worldSwitch->SwitchWorld(1);
    EXPECT_TRUE(Arrives());
    EXPECT_FALSE(IsVisible("iapPackNotification"));
    game->worldSwitch->SwitchWorld(0);
    EXPECT_TRUE(Arrives());
  };
  thereAndBack();
  EXPECT_TRUE(IsVisible("iapPackNotification"));
  // Hidden by choice this time. The return must restore what was there before the journey and not
  // simply show the notification.
  game->uiManager->hud->ShowIAPPackNotification(false);  // sent away
  thereAndBack();
  EXPECT_FALSE(IsVisible("iapPackNotification"));
}

TEST_F(Journey, LeavesTheExpeditionsRocketAtHome) {
  game->featureManager->UnlockFeature(Feature::Exploration);
  game->explorationManager->StartExploration(game->explorationManager->GetNextExploration(ExplorationLength::Short));
  run.Leave(3600);
  run.Play(2);
  EXPECT_TRUE(IsVisible("buttonExplorationNotif"));
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_TRUE(Arrives());
  // A refresh must not bring the button back while the player is in the event world.
  game->uiManager->RefreshFeature();
  run.Play(2);
  EXPECT_FALSE(IsVisible("buttonExplorationNotif"));
}
