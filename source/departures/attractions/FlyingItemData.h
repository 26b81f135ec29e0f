#pragma once
#include "core/time/Timer.h"

// The cash trucks of one world.
struct FlyingItemData {
  int lastHasItem = 0;                                       // that wait
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();  // of the next one

  RECORD(FlyingItemData, lastHasItem, timer)
};
