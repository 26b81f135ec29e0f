#pragma once
#include "engine/base/Record.h"

// The train line: the row of the table "TrainStation".
struct TransportStationData {
  int stationCapacity = 0;    // places for each car
  int transportCapacity = 0;  // at level 1
  int64_t transportTime = 0;  // ms for the way back
  double upgradePrice = 0, managerPrice = 0;

  RECORD(TransportStationData, stationCapacity, transportCapacity, transportTime, upgradePrice, managerPrice)
};
