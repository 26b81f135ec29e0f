#pragma once
#include "engine/Record.h"

// Whether the hall has been expanded.
struct CounterStationProgress {
  RECORD(CounterStationProgress)
};
