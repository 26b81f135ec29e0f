#pragma once
#include "engine/Record.h"

// How long earnings are still multiplied.
struct EarningMultiplierProgress {
  RECORD(EarningMultiplierProgress)
};
