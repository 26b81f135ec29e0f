#pragma once
#include "engine/base/Record.h"

// A rocket: a row of the table "RocketStation".
struct RocketData {
  int id = 0;
  int stationCapacity = 0;    // places that it adds to the lounge
  int transportCapacity = 0;  // at level 1
  int64_t transportTime = 0;  // ms for the way back
  double upgradePrice = 0, managerPrice = 0;
  int redElementPrice = 0, greenElementPrice = 0, blueElementPrice = 0, yellowElementPrice = 0;

  RECORD(RocketData, id, stationCapacity, transportCapacity, transportTime, upgradePrice, managerPrice, redElementPrice,
         greenElementPrice, blueElementPrice, yellowElementPrice)
};
