#pragma once
#include "core/Manager.h"

// Keeps items until the player uses them.
class InventoryManager : public Manager {
public:
  void Init() {}
  void Reset() {}
};
