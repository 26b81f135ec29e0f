#pragma once
#include "engine/Record.h"

// Today's free gift.
struct DailyRewardProgress {
  RECORD(DailyRewardProgress)
};
