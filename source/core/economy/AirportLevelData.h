#pragma once
#include "engine/base/Record.h"

// The level of one world's spaceport.
struct AirportLevelData {
  int level = 1;
  bool isFirstStationMaxed = false;  // reported once a level

  RECORD(AirportLevelData, level, isFirstStationMaxed)
};
