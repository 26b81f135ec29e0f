/*
 * Checks that time away from the game is paid once, told rightly and kept through a kill. The
 * tests leave or kill a running, grown game, then compare the money gained with what Earth earns
 * per second, or read the texts of the welcome window. That window waits while another one is
 * open, so tests that open the map or the store close it before they look for the welcome. After a
 * kill, game and player point into a new game, and references taken earlier must not be used
 * again.
 */
#include "core/GrownPort.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/time/TimeManager.h"
#include "core/util/Util.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Text.h"
#include "popups/worlds/PopupMap.h"
#include "services/store/PopupStore.h"

namespace {
struct TimeAway : GrownPort {
  // Turns the money gained during the story into seconds of Earth's income: 7200 more at 2 per
  // second is 3600. The story must not call Kill, since earth refers to the data of the present
  // game.
  double PaidSeconds(const std::function<void()>& story) {
    const PlayerWorldData& earth = *player->GetWorldData(0);
    const double before = player->currentMoney;
    story();
    return (player->currentMoney - before) / earth.moneyPerSec;
  }
  void Kill(int64_t later = 0) {  // ms
    const int64_t now = run.app->engine.clock.Now();
    run.Start();
    // The new clock starts at its own time, so the skip is measured from there; later is the time
    // that passes while the game is off.
    run.app->engine.clock.Skip(now + later - run.app->engine.clock.Now());
    ASSERT_TRUE(run.IsReady());
    game = run.main->gameManager;
    player = game->userData->gameplayData.get();
  }
  std::string Told(const char* text) {
    // The text has to be visible by now, so callers wait for the window first.
    return dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), text)).PlainText();
  }
};
}  // namespace

TEST_F(TimeAway, OnTheWayToAnotherWorldIsPaidOnce) {
  player->GetWorldData(1)->firstTimeOpen = false;
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  EXPECT_NEAR(PaidSeconds([this] {
                game->worldSwitch->SwitchWorld(0);
                // A tenth of a second in, the switch is still under way when the game is left.
                // Paying for both the absence and the arrival would give about 7200.
                run.Play(0.1f);
                run.Leave(3600);
                EXPECT_TRUE(Arrives());
              }),
              3600, 10);
}

// The port goes on behind the question for a connection.
TEST_F(TimeAway, IsNotWhenOnlyTheConnectionWasLost) {
  // Two minutes of ordinary play are the measure, because passengers bring money in uneven
  // portions.
  const double usual = PaidSeconds([this] { run.Play(120); });
  EXPECT_NEAR(PaidSeconds([this] {
                run.main->OnInternetAvailabilityChanged("0");
                run.Play(120);
                run.main->OnInternetAvailabilityChanged("1");
                run.Click("reconnectButton");
              }),
              usual, 10);
}

// The map counts the time of the other worlds, whenever there is more money.
TEST_F(TimeAway, IsToldRightlyWithTheMapOpen) {
  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  // Mars has 5000 s to claim, about 1h 23m, while the absence is 600 s; the window must tell of
  // the absence.
  mars.lastClaimedTime = game->timeManager->now - 5'000'000;
  game->uiManager->ShowMap();
  run.Leave(600);
  run.Play(1);
  game->uiManager->popupMap->ClosePopup();
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  EXPECT_NE(Told("popupOfflineEarning/descText").find("10m"), std::string::npos);
}

// The video doubles what the window shows: a second absence must not take the place of the first.
TEST_F(TimeAway, AddsUpUntilTheWelcomeIsAnswered) {
  const double perSecond = player->GetWorldData(0)->moneyPerSec;
  const auto shows = [&](double seconds) {
    run.Play(0.1f);
    EXPECT_EQ(Told("popupOfflineEarning/doubleEarnText"),
              Util::CurrencyToString(Util::Round(2 * seconds * perSecond, 2)));
  };
  game->uiManager->ShowMap();
  run.Leave(40);
  // The welcome for the first 40 s is still waiting behind the map, so both absences make 3640 s.
  run.Leave(3600);
  game->uiManager->popupMap->ClosePopup();
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  shows(3640);
  EXPECT_NE(Told("popupOfflineEarning/descText").find("1h"), std::string::npos);
  run.Leave(7200);  // longer than the vault lasts in all
  shows(3640 + 7200);
  run.Click("popupOfflineEarning/closeButton");

  run.Play(2);
  run.Leave(600);  // and is forgotten then
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  shows(600);
}

// Whichever way the welcome goes.
TEST_F(TimeAway, IsOnTheDisplayInTheEnd) {
  double shown = 0;
  // Keeps the last amount sent to the display, which may lag behind the money the player owns.
  game->activityManager->onUpdateVisualMoney.Add([&shown](double money) { shown = money; });
  const double perSecond = player->GetWorldData(0)->moneyPerSec;
  run.Leave(3600);
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  run.Play(20);  // rockets land
  // While the welcome is open, the display holds back the hour it tells of, though the player owns
  // it already.
  EXPECT_NEAR((player->currentMoney - shown) / perSecond, 3600, 1);
  game->CloseWindows();
  EXPECT_EQ(shown, Util::Round(player->currentMoney, 2));

  run.Play(1);
  game->uiManager->ShowMap();
  run.Leave(3600);
  run.Play(20);  // the welcome has to wait, but all of it can be spent
  EXPECT_EQ(shown, Util::Round(player->currentMoney, 2));
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(shown, Util::Round(player->currentMoney, 2));
}

TEST_F(TimeAway, IsNotWhatANewVaultPays) {
  game->uiManager->ShowStore(false);
  // 36000 s are the 10h in the text below.
  player->offlineEarningDurationCap = 36'000;
  game->earningManager->GetUpgradedOfflineEarning();
  game->uiManager->popupStore->ClosePopup();
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  EXPECT_EQ(Told("popupOfflineEarning/titleText"), "BIGGER VAULT");
  EXPECT_EQ(Told("popupOfflineEarning/upgradedDescText"), "10h of night shift, paid out right now");
}

// Else the next start would pay one vault for all that time.
TEST_F(TimeAway, IsPaidForGoodEvenWhenTheGameIsKilledAtOnce) {
  run.Leave(7200);
  const double money = player->currentMoney;
  Kill();
  // Leave has paid two hours, and the restart has to find them in the save.
  EXPECT_GE(player->currentMoney, money);

  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  mars.moneyPerSec = 1e6;
  mars.lastClaimedTime = game->timeManager->now - 3'600'000;
  game->worldManager->ClaimOfflineEarningOnWorld(1, {540, 960});
  const double claimed = player->currentMoney;
  Kill();
  EXPECT_GE(player->currentMoney, claimed);
  // The time of the claim has to be saved together with the money, or the same hour could be
  // claimed again after the restart.
  EXPECT_EQ(game->worldManager->GetWorldOfflineEarning(1), 0);
}

TEST_F(TimeAway, DrinksEachCoffeeOnceEvenWhenTheGameIsKilledAtOnce) {
  constexpr float kHour = 3600;  // s
  const double perSecond = player->GetWorldData(0)->moneyPerSec;
  game->earningMultiplierManager->AddMultiplierDuration();  // an hour's
  run.Leave(kHour);
  const double money = player->currentMoney;
  // The multiplier's hour went by during the first absence, so this second hour has to be paid at
  // the plain rate, 3600 seconds' worth.
  Kill(int64_t(kHour * 1000));
  EXPECT_NEAR((player->currentMoney - money) / perSecond, kHour, 10);
}
