#pragma once
#include "engine/Record.h"

// The port of the event world: its money, candies and goals.
struct EventWorldData {
  RECORD(EventWorldData)
};
