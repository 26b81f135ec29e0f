#pragma once
#include "engine/Record.h"

// Which of the port's buildings stand.
struct SpaceportFacilityProgress {
  RECORD(SpaceportFacilityProgress)
};
