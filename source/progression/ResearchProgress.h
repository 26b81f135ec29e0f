#pragma once
#include "engine/Record.h"

// What one world has researched.
struct ResearchProgress {
  RECORD(ResearchProgress)
};
