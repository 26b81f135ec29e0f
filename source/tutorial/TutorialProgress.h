#pragma once
#include "engine/Record.h"

// How far the tutorial has come.
struct TutorialProgress {
  RECORD(TutorialProgress)
};
