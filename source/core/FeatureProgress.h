#pragma once
#include "engine/Record.h"

// The features that are open.
struct FeatureProgress {
  RECORD(FeatureProgress)
};
