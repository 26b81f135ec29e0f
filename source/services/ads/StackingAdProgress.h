#pragma once
#include "engine/base/Record.h"

enum class StackingAdState { Available, Active, Claimed };

// What videos in a row have earned.
struct StackingAdProgress {
  int currentStackingAdNumber = 0;
  std::vector<StackingAdState> stackingAdStates;

  RECORD(StackingAdProgress, currentStackingAdNumber, stackingAdStates)
};
