/*
 * Loads a rocket while its 150 passengers are still walking from the train, and expects the lounge
 * to end up empty.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "core/save/PlayerData.h"
#include "core/save/PlayerWorldData.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"

TEST(Lounge, IsEmptyAfterARocketHasTakenThoseWhoWereStillOnTheirWay) {
  PlayedGame port;
  RocketStation& lounge = *port.game->rocketStationManager->rocketStationObject;
  lounge.MovePassengerFromTrain({150});
  port.player->currentWorldData->rocketStation->rocketItems[0]->passengerInRocket = 150;  // more than are ever shown
  // No time has passed since they left the train, so nobody has reached the lounge yet.
  lounge.LoadPassenger(0);
  port.Play(40);
  EXPECT_EQ(lounge.listPassenger.size(), 0u);
  EXPECT_EQ(lounge.passengerInLounge, 0);
}
