/*
 * Checks the earnings per second that the game states against what a port really brings in. Open
 * turns a short description of a port into a save and starts a game from it. One test plays ports
 * for ten minutes and compares the money with the promise. The other buys its way up through the
 * port levels and checks after each purchase that the stated income has not fallen.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/EarningManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"
#include "progression/modifiers/BuffManager.h"
#include "tutorial/TutorialManager.h"

namespace {
// Levels by station. Only the first so many gates need no taps.
struct Port {
  std::vector<int> gates;
  int autoGates = 0, train = 1;
  std::vector<int> rockets;
  float researchedSeats = 0;  // % more of them in rockets
};

std::unique_ptr<PlayedGame> Open(const Port& port) {
  UserData begun;
  begun.lastVersion = "1.4.0";
  // Flags of 1 mark a tutorial as done, so none of them holds up the port.
  begun.gameplayData->tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
  PlayerWorldData& earth = *begun.gameplayData->worldData.emplace_back(std::make_shared<PlayerWorldData>());
  earth.worldName = "Earth";
  earth.unlocked = earth.buildFinish = earth.counterStationProgress->isBigCounterStation = true;
  for (int level : port.gates) {
    // The reference is to the item behind the shared pointer, so it stays good when the list
    // grows. The same goes for the rockets below.
    CounterItem& gate = *earth.counters.emplace_back(std::make_shared<CounterItem>());
    gate.id = int(earth.counters.size()) - 1;
    gate.level = level;
    gate.isActive = true;
    // Ids start at 0, so with 3 automatic gates the ids 0, 1 and 2 work by themselves.
    gate.isAuto = gate.id < port.autoGates;
  }
  earth.transportStation->level = port.train;
  earth.transportStation->isAuto = true;
  for (int level : port.rockets) {
    RocketItem& rocket = *earth.rocketStation->rocketItems.emplace_back(std::make_shared<RocketItem>());
    rocket.id = int(earth.rocketStation->rocketItems.size()) - 1;
    rocket.level = level;
    rocket.isActive = rocket.isAuto = true;
  }
  const Folder folder;
  // The stream is a temporary that closes at the end of this statement, so the save is complete on
  // disk before the game below reads it. The folder lasts until that game is built, not while it
  // is played.
  std::ofstream(folder.path / "save.json") << R"({"userData":)" << ToJson(begun) << '}';
  return std::make_unique<PlayedGame>(folder.path, Script::kStart);
}
}  // namespace

TEST(Income, IsWhatAPortBringsByItself) {
  // Each port has its bottleneck in another place, because the slowest part sets the income. The
  // second and third differ in nothing but the 20 % more seats.
  const std::pair<const char*, Port> ports[] = {
      {"the train is the slowest", {{40, 40, 25, 10}, 4, 4, {4, 1}}},
      {"the rockets are", {{75, 75, 70, 60, 40, 10}, 6, 8, {8, 5}}},
      {"they have more seats", {{75, 75, 70, 60, 40, 10}, 6, 8, {8, 5}, 20}},
      {"the gates are, as two wait for a finger", {{60, 60, 50, 40, 10}, 3, 6, {6, 3}}},
  };
  for (auto& [name, port] : ports) {
    const auto played = Open(port);
    // Ports without research get the buff too, with a power of 0.
    played->game->buffManager->AddPermanentBuff(
        "seats", {Buff::Effect::AddPassenger, Buff::Scope::All, port.researchedSeats, Buff::Target::Rocket, 0});
    played->Play(120);  // until its halls have filled
    // Both are read at the same moment, after the filling, so neither the slow beginning nor a
    // later change of the rate enters the comparison.
    const double before = played->player->lifetimeEarning,
                 promised = played->game->earningManager->GetEarningPerSecond();
    played->Play(600);
    // The ratio may be off by a tenth. With 50 a second promised, 600 s should bring 30000, and
    // 27000 to 33000 passes.
    EXPECT_NEAR((played->player->lifetimeEarning - before) / 600 / promised, 1, 0.1) << name;
  }
}

TEST(Income, FallsWithNoPurchase) {
  const auto played = Open({.gates = {1}, .rockets = {1}});
  GameManager& game = *played->game;
  CounterManager& hall = *game.counterManager;
  TransportStationManager& line = *game.transportStationManager;
  RocketStationManager& rockets = *game.rocketStationManager;
  const AirportLevelManager& port = *game.airportLevelManager;
  // This is read anew at each call, as the current level changes when the port is upgraded.
  const auto level = [&] { return port.CurrentAirportLevelData->level; };
  double income = 0;
  // Buys one thing if it is for sale and holds the new income against the one before. Equal is
  // allowed, since a part that is not the bottleneck need not raise it. What it costs and whether
  // there is money for it play no part here.
  const auto buy = [&](bool isForSale, const std::string& what, auto get) {
    if (!isForSale) return;
    get();
    const double now = game.earningManager->GetEarningPerSecond();
    EXPECT_GE(now, income) << what << " at port level " << level();
    income = now;
  };

  // The limit of 200 rounds ends the loop if the port gets stuck. The check at the end then fails,
  // as level 15 was not reached.
  for (int round = 0; round < 200 && level() < 15; ++round) {
    for (auto& gate : hall.GetAllCounterItem()) {
      const std::string name = "gate " + std::to_string(gate->id + 1);
      // An inactive gate is asked about as level 0, so the first purchase is the one that opens
      // it.
      buy(!port.IsCounterStationLocked(gate->id, gate->isActive ? gate->level : 0), name,
          [&] { hall.UpgradeCounter(*gate); });
      // The condition is read after the upgrade above, so a gate that has just opened can get its
      // robot in the same round.
      buy(gate->isActive && !gate->isAuto, "a robot at " + name, [&] { hall.AssignAutoCollect(*gate); });
    }
    buy(!port.IsTrainStationLocked(line.transportStation->level), "a train part", [&] { line.UpgradeStation(); });
    for (auto& rocket : rockets.rocketStation->rocketItems) {
      const std::string name = "rocket " + std::to_string(rocket->id + 1);
      buy(!port.IsRocketStationLocked(rocket->id, rocket->isActive ? rocket->level : 0), name,
          [&] { rockets.UpgradeStation(rocket->id); });
      buy(rocket->isActive && !rocket->isAuto, "a controller for " + name,
          [&] { rockets.AssignAutoCollect(rocket->id); });
    }
    // The port level goes last, once this round's purchases are made. It unlocks more for the next
    // round.
    if (port.IsAirportLevelEligibleToPurchase()) game.airportLevelManager->PurchaseAirportLevelAutoFinish();
  }
  EXPECT_EQ(level(), 15);
}
