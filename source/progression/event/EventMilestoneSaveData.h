#pragma once
#include "engine/Record.h"

// One milestone of the event.
struct EventMilestoneSaveData {
  std::string Id;
  bool Unlocked = false, Claimed = false;

  RECORD(EventMilestoneSaveData, Id, Unlocked, Claimed)
};
