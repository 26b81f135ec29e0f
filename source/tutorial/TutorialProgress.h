#pragma once
#include "engine/base/Record.h"

// The tutorial's record of older saves. It has a place in the save, but nothing is kept in it any more.
struct TutorialProgress {
  RECORD(TutorialProgress)
};
