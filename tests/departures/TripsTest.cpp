/*
 * Plays trips from the train station to the rocket in a whole game and follows the passengers'
 * money until it is earned. The Trips fixture writes a save file, starts a game from it and runs
 * twice, once with taps by hand and once with both vehicles automatic. Kill can end that game at
 * any moment and start another from its save. The last test needs no fixture and follows a golden
 * ticket through two rockets.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "PlayedGame.h"
#include "core/save/PlayerData.h"
#include "core/save/PlayerWorldData.h"
#include "core/time/TimeManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "tutorial/TutorialManager.h"

// Fifteen people with a ticket of ten dollars each wait for a train that holds ten. Nobody else comes.
struct Trips : testing::TestWithParam<bool> {
  Trips() {
    UserData begun;
    begun.lastVersion = "1.4.0";
    begun.gameplayData->tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
    PlayerWorldData& earth = *begun.gameplayData->worldData.emplace_back(std::make_shared<PlayerWorldData>());
    earth.worldName = "Earth";
    earth.unlocked = earth.buildFinish = true;
    earth.counters.push_back(std::make_shared<CounterItem>());
    earth.counters[0]->level = 1;
    earth.counters[0]->isActive = true;
    earth.transportStation->level = 1;
    earth.transportStation->passengerInStation = 15;
    earth.transportStation->moneyInStation = 150;
    earth.rocketStation->rocketItems.push_back(std::make_shared<RocketItem>());
    earth.rocketStation->rocketItems[0]->isActive = true;
    earth.transportStation->isAuto = earth.rocketStation->rocketItems[0]->isAuto = GetParam();
    const Folder folder;
    // The stream is a temporary, so the save is complete and closed before the next line starts a
    // game from it.
    std::ofstream(folder.path / "save.json") << R"({"userData":)" << ToJson(begun) << '}';
    port = std::make_unique<PlayedGame>(folder.path, Script::kStart);
  }
  // Copies the folder and reads the clock while the old game still stands, because reset()
  // destroys the object that holds both. The new game starts 1000 later on the clock than the old
  // one ended.
  void Kill() {
    port->main->Save();
    const Folder left(port->folder.path);
    const int64_t now = port->app->engine.clock.Now() + 1000;
    port.reset();
    port = std::make_unique<PlayedGame>(left.path, now);
  }
  const TransportStationItem& Train() const { return *port->player->currentWorldData->transportStation; }
  const RocketStationItem& Station() const { return *port->player->currentWorldData->rocketStation; }
  const RocketItem& Rocket() const { return *Station().rocketItems[0]; }
  // A ticket's money lies in exactly one of these five places at a time, so the sum stays 150 from
  // the first wait to the payment.
  double TicketMoney() const {
    return Train().moneyInStation + Train().moneyInTransport + Station().moneyInStation + Rocket().moneyInTransport +
           port->player->lifetimeEarning;
  }

  std::unique_ptr<PlayedGame> port;
};

TEST_P(Trips, PayOnceForEverybodyThoughTheGameDiesInEachPhase) {
  std::set<TrainState> train;
  std::set<RocketItemState> rocket;
  for (int tenths = 0; tenths < 3000 && port->player->lifetimeEarning < 150; ++tenths) {
    port->game->transportStationManager->LoadPassenger();
    port->game->rocketStationManager->LoadPassenger(0);
    port->Play(0.1f);
    // A single | lets both insertions happen. With || a new phase of the train would leave the
    // rocket's phase unrecorded in that pass.
    const bool isNewPhase = train.insert(Train().state).second | rocket.insert(Rocket().state).second;
    if (isNewPhase) Kill();
    ASSERT_NEAR(TicketMoney(), 150, 0.001);
  }
  // Another minute shows that nothing is paid a second time.
  port->Play(60);
  EXPECT_NEAR(port->player->lifetimeEarning, 150, 0.001);
  EXPECT_EQ(port->player->currentMoney, port->player->lifetimeEarning);
  EXPECT_EQ(port->game->transportStationManager->GetTotalPassengerInStation(), 0);
  EXPECT_EQ(port->game->rocketStationManager->GetTotalPassenger(), 0);
  const size_t phases = GetParam() ? 4 : 5;  // who needs no taps never stands by
  EXPECT_EQ(train.size(), phases);
  EXPECT_EQ(rocket.size(), phases);
}

TEST_P(Trips, TellWhenTheNextTrainComesWhileTheOperatorHurries) {
  const TransportStationManager& line = *port->game->transportStationManager;
  port->game->buffManager->AddTemporaryBuff(
      "operator", {Buff::Effect::ReduceProcessTime, Buff::Scope::All, 40, Buff::Target::Train, 0},
      std::make_shared<Timer>(600'000, *port->game->timeManager), {}, false);
  ASSERT_TRUE(port->PlayUntil([&] {
    port->game->transportStationManager->LoadPassenger();
    return Train().state == TrainState::Transporting;
  }));
  const int told = std::stoi(line.GetRemainingTime(false));  // s
  // By hand the train comes back to Standby, by itself it goes straight on to Loading, so either
  // one ends the wait.
  int seconds = 0;
  while (Train().state != TrainState::Standby && Train().state != TrainState::Loading) port->Play(1), ++seconds;
  EXPECT_NEAR(seconds, told, 1);
}

TEST(GoldenTicket, BelongsToTheRocketThatTookIt) {
  PlayedGame port;
  RocketStationManager& rockets = *port.game->rocketStationManager;
  RocketItem &first = rockets.GetRocket(0), &second = rockets.GetRocket(1);
  first.state = second.state = RocketItemState::Standby;
  rockets.rocketStation->passengerInStation = 30;
  rockets.LoadPassenger(0);
  // This second puts the first rocket ahead, so that it leaves while the other is still loading
  // with the ticket.
  port.Play(1);
  port.player->currentGems = 1000;
  port.game->goldenPassManager->DebugShowTicket(GoldenPassTarget::Rocket);
  port.game->goldenPassManager->PayGem();
  rockets.LoadPassenger(1);
  EXPECT_EQ(rockets.GetPassengerInStation(), 0);
  ASSERT_TRUE(port.PlayUntil([&] { return first.state == RocketItemState::Transporting; }));
  EXPECT_EQ(second.state, RocketItemState::Loading);
  // The first departure must not use up the ticket of the second rocket, whose mark goes only when
  // it leaves itself.
  EXPECT_TRUE(second.didUseGoldenTicket);
  ASSERT_TRUE(port.PlayUntil([&] { return second.state == RocketItemState::Transporting; }));
  EXPECT_FALSE(second.didUseGoldenTicket);
}

INSTANTIATE_TEST_SUITE_P(, Trips, testing::Values(false, true),
                         [](auto& info) { return info.param ? "ByThemselves" : "ByHand"; });
