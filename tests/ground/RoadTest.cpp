/*
 * Runs a grown port by itself at several stages and watches the people in it. Port cuts a saved
 * game down to the wanted gates, train level and rockets, starts the game from it and speeds up
 * the stations where asked. The first test compares where people walk with the solid models and
 * the floor, and the second compares their number with the passengers the stations count and
 * checks that nobody stands still on a line for good.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>
#include <nlohmann/json.hpp>
#include <set>

#include "ContentFolder.h"
#include "RunningGame.h"
#include "Solids.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/scene/SceneObject.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/hall/CounterManager.h"
#include "progression/modifiers/BuffManager.h"

namespace {

// Gates and rockets are counts to which the grown save is cut down, so they cannot be more than it
// holds.
struct Stage {
  const char* name;
  World world;
  int gates, trainLevel, rockets;
  float speed = 1;  // of all stations
};

// The grown port of the play scripts at this stage, running by itself.
struct Port : RunningGame {
  explicit Port(const Stage& stage) {
    // The app goes before the save is written, so that the next Start meets the changed file and
    // no running game can write over it.
    app.reset();
    auto save = nlohmann::json::parse(std::ifstream(ContentFolder() / "../tests/play/grown_port/save.json"));
    auto& player = save["userData"]["gameplayData"];
    // A copy, not a reference, because the next line replaces the list it comes from.
    const auto grown = player["worldData"][0];
    player["worldData"] = {{{"worldName", "Earth"}}, {{"worldName", "Mars"}}, {{"worldName", "Event"}}};
    // The list has three places, so a world with a number above 2 goes to the last one, while its
    // id keeps the real number.
    auto& port = player["worldData"][std::min(int(stage.world), 2)];
    port = grown;
    port["id"] = player["currentWorld"] = int(stage.world);
    port["worldName"] = stage.world == World::Event ? "Event" : stage.world == World::Mars ? "Mars" : "Earth";
    // Five gates or more need the big hall. Four still fit the small one.
    port["counterStationProgress"]["isBigCounterStation"] = stage.gates > 4;
    port["transportStation"]["level"] = stage.trainLevel;
    // Keeps the first ones. The list must have at least this many, or the range to erase would be
    // invalid.
    const auto cut = [](auto& list, int count) { list.erase(list.begin() + count, list.end()); };
    cut(port["counters"], stage.gates);
    cut(port["rocketStation"]["rocketItems"], stage.rockets);
    std::ofstream(folder.path / "save.json") << save;
    Start();
    EXPECT_TRUE(IsReady());
    game = main->gameManager;
    if (stage.speed == 1) return;
    for (auto target : {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket}) {
      const Buff faster(Buff::Effect::MultiplySpeed, Buff::Scope::All, stage.speed, target, 0);
      // One hour in milliseconds, far longer than the one or two minutes a test runs, so the speed
      // stays the same throughout.
      const auto hour = std::make_shared<Timer>(3'600'000, *game->timeManager);
      // The number of the target in the name keeps the three buffs apart.
      game->buffManager->AddTemporaryBuff("faster " + std::to_string(int(target)), faster, hour, {}, false);
    }
  }
  const std::vector<Passenger*>& People() const { return game->passengerManager->activePassenger; }
  GameManager* game;
};

class RoadIn : public testing::TestWithParam<Stage> {};

// Where the last number is left out the speed is 1, and no buff is added.
constexpr Stage kStages[] = {{"FirstGate", World::Earth, 1, 1, 1},    {"SmallHall", World::Earth, 4, 3, 1},
                             {"SecondRocket", World::Earth, 4, 6, 2}, {"LargeHall", World::Earth, 5, 9, 3},
                             {"Grown", World::Earth, 8, 150, 4},      {"GrownAndBoosted", World::Earth, 8, 150, 4, 3},
                             {"Mars", World::Mars, 8, 17, 4},         {"Event", World::Event, 4, 21, 4, 2}};
// The names become part of the test names, so they must differ and have letters, digits or
// underscores only.
INSTANTIATE_TEST_SUITE_P(, RoadIn, testing::ValuesIn(kStages), [](auto& info) { return info.param.name; });

}  // namespace

TEST_P(RoadIn, LeadsThroughNothingSolidAndNeverOffTheFloor) {
  constexpr float kBody = 0.3f, kMiddle = 0.6f, kDoor = 2.2f;  // u
  Port port(GetParam());
  const Solids solids(port.app->engine.Port());
  std::set<std::string> faults;
  // The largest crowd seen. Without it, a port in which nobody appears would pass with no faults
  // at all.
  size_t most = 0;
  // 200 looks, 0.3 s apart, make one minute.
  for (int i = 0; i < 200; ++i) {
    port.Play(0.3f);
    most = std::max(most, port.People().size());
    for (Passenger* passenger : port.People()) {
      if (!passenger->isActive) continue;  // in the lounge, until it is his turn
      const LineWayPoints& line = *passenger->lineWayPoints;
      const vec3 at = passenger->Body().WorldPosition(), feet = at - vec3(0, kMiddle, 0);
      const bool boards = line.object->name.find("Door") != std::string::npos;
      if (boards && glm::distance(at, line.waypoints[0]) < kDoor) continue;  // has left the floor for the vehicle
      const auto [floor, inTheWay] = solids.Look(feet, kBody);
      // Whole numbers put people who fail at nearly the same spot into one entry of the set, so
      // the report stays short.
      const std::string where = " at " + std::to_string(int(feet.x)) + " " + std::to_string(int(feet.z));
      if (!inTheWay.empty()) faults.insert(line.object->name + " leads through " + inTheWay + where);
      // Where there is no floor at all, Look gives -99, which counts as leaving it too.
      if (std::abs(floor - feet.y) > 0.3f) faults.insert(line.object->name + " leaves the floor" + where);
    }
  }
  EXPECT_GT(most, 20u);
  EXPECT_EQ(faults, std::set<std::string>());
}

TEST(Road, HasPeopleForItsPassengersOnlyAndNobodyStaysOnIt) {
  for (float speed : {1.f, 3.f}) {
    Port port({"", World::Earth, 8, 150, 4, speed});
    auto& rockets = port.game->rocketStationManager->rocketStation->rocketItems;
    // Counted for a person on a line, so whoever moves on to another line begins anew.
    std::map<std::pair<Passenger*, LineWayPoints*>, int> stay;  // s
    int surplus = 0;                                            // s
    for (int second = 0; second < 120; ++second) {
      port.Play(1);
      int passengers = port.game->counterManager->GetTotalPassengerInCounterStation() +
                       port.game->transportStationManager->GetTotalPassengerInStation() +
                       port.game->rocketStationManager->GetPassengerInStation();
      for (auto& rocket : rockets) passengers += rocket->passengerInRocket;
      // Somebody who steps off a train may already have been called to a rocket, in another body.
      surplus = int(port.People().size()) > passengers + 5 ? surplus + 1 : 0;
      ASSERT_LT(surplus, 5) << port.People().size() << " people for " << passengers << " passengers";

      // Leaves stay empty and keeps the last counts aside. A pair that is gone for a second is
      // thereby forgotten, and a new one starts from 0.
      auto before = std::exchange(stay, {});
      for (Passenger* passenger : port.People()) {
        const auto place = std::pair(passenger, passenger->lineWayPoints);
        stay[place] = before[place] + 1;
        ASSERT_LT(stay[place], 60) << "on " << passenger->lineWayPoints->object->name;
      }
    }
  }
}
