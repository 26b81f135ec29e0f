#pragma once
#include "engine/Record.h"

// The cash truck.
struct FlyingItemData {
  RECORD(FlyingItemData)
};
