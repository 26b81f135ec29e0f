#pragma once
#include "engine/Record.h"

// The hired managers.
struct StaffProgress {
  RECORD(StaffProgress)
};
