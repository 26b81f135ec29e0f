#pragma once
#include "engine/Record.h"

// What is saved of one tutorial step.
struct TutorialData {
  RECORD(TutorialData)
};
