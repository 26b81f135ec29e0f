#pragma once
#include "engine/Record.h"

// The events that the player took part in.
struct EventWorldProgress {
  RECORD(EventWorldProgress)
};
