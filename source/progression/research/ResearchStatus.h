#pragma once
#include "engine/base/Record.h"

// Whether one research has been bought.
struct ResearchStatus {
  std::string id;
  bool unlocked = false;

  RECORD(ResearchStatus, id, unlocked)
};
