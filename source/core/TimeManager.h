#pragma once
#include <cstdint>

#include "core/Manager.h"

// The game's clock: the server's time, carried on by the frames.
class TimeManager : public Manager {
public:
  void Init() {}

  int64_t now = 0;  // ms since 1970
};
