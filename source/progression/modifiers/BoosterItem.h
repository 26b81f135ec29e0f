#pragma once
#include "core/time/Timer.h"

// A booster, offered or running.
struct BoosterItem {
  std::string id;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();

  RECORD(BoosterItem, id, timer)
};
