#pragma once
#include "engine/Record.h"

// When the guest of honour comes and what he brings.
struct VIPProgress {
  RECORD(VIPProgress)
};
