#pragma once
#include "engine/Record.h"

// The train line.
struct TransportStationItem {
  RECORD(TransportStationItem)
};
