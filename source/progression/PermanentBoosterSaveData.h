#pragma once
#include "engine/Record.h"

// The level of one permanent booster.
struct PermanentBoosterSaveData {
  RECORD(PermanentBoosterSaveData)
};
