#pragma once
#include "engine/base/Record.h"

// One milestone of the event.
struct EventMilestoneSaveData {
  std::string Id;
  bool Unlocked = false, Claimed = false;

  RECORD(EventMilestoneSaveData, Id, Unlocked, Claimed)
};
