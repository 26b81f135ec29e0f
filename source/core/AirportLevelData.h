#pragma once
#include "engine/Record.h"

// The level of one world's spaceport.
struct AirportLevelData {
  RECORD(AirportLevelData)
};
