#pragma once
#include "departures/RocketItem.h"

// The rocket station of one world.
struct RocketStationItem {
  std::vector<std::shared_ptr<RocketItem>> rocketItems;  // by id
  int stationCapacity = 0;
  int passengerInStation = 0;
  double moneyInStation = 0, moneyPerSec = 0;

  RECORD(RocketStationItem, rocketItems, stationCapacity, passengerInStation, moneyInStation, moneyPerSec)
};
