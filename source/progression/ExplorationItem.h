#pragma once
#include "engine/Record.h"

// The running expedition, its rewards, and those to choose from.
struct ExplorationItem {
  RECORD(ExplorationItem)
};
