#pragma once
#include "core/Manager.h"

// Sends expeditions out for element stones.
class ExplorationManager : public Manager {
public:
  void Init() {}

  void PurchaseElementPack(int /*count*/) {}  // of so many stones
};
