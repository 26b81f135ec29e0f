/*
 * Sends crowds of passengers along the way points of a living port and looks at the result after
 * some seconds of play. One test wants all 80 through a single door in time, the other wants ten
 * from the same spot to end up apart.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "LivingPort.h"

TEST(Crowd, GetsThroughOneDoorBeforeTheTrainLeaves) {
  LivingPort port;
  // A fixed seed gives the same starting spots in each run.
  port.engine.random.Seed(4);
  auto& people = *port.game->passengerManager;
  people.Init();
  port.game->waypointsManager->Init();
  LineWayPoints& door = *port.game->waypointsManager->trainDoorWaypoints[0];
  // Hands the passenger back to the manager, which is how activePassenger can fall to 0; true lets
  // the walker leave the line.
  door.onCustomerExit = [&](auto& customer) {
    people.PutPassenger(*customer.tr->template Get<Passenger>());
    return true;
  };
  for (int i = 0; i < 80; ++i) {
    Passenger& passenger = people.GetFreePassenger();
    const vec2 spot{port.engine.random.Between(22, 34), port.engine.random.Between(-74, -63)};
    passenger.Body().SetWorldPosition({spot.x, 2.1f, spot.y});
    passenger.Show();
    passenger.WalkOn(door);
  }
  port.Play(5);
  EXPECT_EQ(people.activePassenger.size(), 0u);
}

TEST(Crowd, InAQueueStandsOneBehindTheOther) {
  LivingPort port;
  auto& people = *port.game->passengerManager;
  people.Init();
  for (int i = 0; i < 10; ++i) {  // all from one escalator
    Passenger& passenger = people.GetFreePassenger();
    // All ten start at distance 0, so the gaps checked below can only come from their walking.
    passenger.Body().SetWorldPosition({26.5f, 2.1f, -75.4f});
    passenger.Show();
    passenger.WalkOn(*port.game->waypointsManager->trainQueueWaypoints[0]);
  }
  port.game->waypointsManager->Init();
  port.Play(20);
  for (Passenger* one : people.activePassenger)
    for (Passenger* other : people.activePassenger)
      if (one != other) {
        EXPECT_GT(glm::distance(one->Body().WorldPosition(), other->Body().WorldPosition()), 0.9f);
      }
}
