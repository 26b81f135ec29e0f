#pragma once
#include "engine/base/Record.h"

// What is saved of one tutorial step.
struct TutorialData {
  int flags = 0;            // 1: finished; 2: begun
  uint32_t hashString = 0;  // of the step's name

  RECORD(TutorialData, flags, hashString)
};
