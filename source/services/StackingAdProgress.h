#pragma once
#include "engine/Record.h"

// What videos in a row have earned.
struct StackingAdProgress {
  RECORD(StackingAdProgress)
};
