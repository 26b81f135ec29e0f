#include "core/GrownPort.h"
#include "core/time/TimeManager.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/screen/Text.h"
#include "popups/worlds/PopupMap.h"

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
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  EXPECT_NEAR(PaidSeconds([this] {
                game->worldSwitch->SwitchWorld(0);
                run.Play(0.1f);
                run.Leave(3600);
                EXPECT_TRUE(Arrives());
              }),
              3600, 10);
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

// The map counts the time of the other worlds, whenever there is more money.
TEST_F(TimeAway, IsToldRightlyWithTheMapOpen) {
  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  mars.lastClaimedTime = game->timeManager->now - 5'000'000;
  game->uiManager->ShowMap();
  run.Leave(600);
  run.Play(1);
  game->uiManager->popupMap->ClosePopup();
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  const auto& told = dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), "popupOfflineEarning/descText"));
  EXPECT_NE(told.PlainText().find("10m"), std::string::npos) << told.PlainText();
}
