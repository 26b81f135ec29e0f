#pragma once
#include "engine/Record.h"

// The missions of the day and how far they are.
struct MissionProgress {
  RECORD(MissionProgress)
};
