#pragma once
#include "engine/Record.h"

// The boosters that run in one world.
struct BoosterProgress {
  RECORD(BoosterProgress)
};
