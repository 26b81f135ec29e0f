#pragma once
#include "engine/Record.h"

// The rocket station with its rockets.
struct RocketStationItem {
  RECORD(RocketStationItem)
};
