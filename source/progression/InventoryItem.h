#pragma once
#include "engine/Record.h"

// A kept item and how many of it there are.
struct InventoryItem {
  RECORD(InventoryItem)
};
