#include "core/GrownPort.h"
#include "core/TimeManager.h"

namespace {
struct TimeAway : GrownPort {
  double PaidSeconds(const std::function<void()>& story) {
    const PlayerWorldData& earth = *player->GetWorldData(0);
    const double before = player->currentMoney;
    story();
    return (player->currentMoney - before) / earth.moneyPerSec;
  }
};
}  // namespace

TEST_F(TimeAway, OnTheWayToAnotherWorldIsPaidOnce) {
  player->GetWorldData(1)->firstTimeOpen = false;
  game->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  EXPECT_NEAR(PaidSeconds([this] {
                game->SwitchWorld(0);
                run.Play(0.1f);
                run.Leave(3600);
                EXPECT_TRUE(Arrives());
              }),
              3600, 10);
}

TEST_F(TimeAway, SinceTheLastVisitIsPaidToWhoQuitsOnTheWay) {
  player->GetWorldData(1)->firstTimeOpen = false;
  game->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  const double rate = player->GetWorldData(0)->moneyPerSec, money = player->currentMoney;
  run.Play(60);
  game->SwitchWorld(0);
  run.Play(0.1f);
  run.app->engine.Quit();
  const int64_t now = run.app->engine.clock.Now();
  run.Start();
  run.app->engine.clock.Skip(now - run.app->engine.clock.Now());
  EXPECT_TRUE(run.IsReady());
  EXPECT_NEAR((run.main->userData->gameplayData->currentMoney - money) / rate, 60, 10);
}

// The port goes on behind the question for a connection.
TEST_F(TimeAway, IsNotWhenOnlyTheConnectionWasLost) {
  const double usual = PaidSeconds([this] { run.Play(120); });
  EXPECT_NEAR(PaidSeconds([this] {
                run.main->OnInternetAvailabilityChanged("0");
                run.Play(120);
                run.main->OnInternetAvailabilityChanged("1");
                run.Click("reconnectButton");
              }),
              usual, 10);
}
