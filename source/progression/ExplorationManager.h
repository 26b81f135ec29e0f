#pragma once
#include "core/Manager.h"

// Sends expeditions out for element stones.
class ExplorationManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void StopTimer() {}
  bool HasFinishedExploration() const { return false; }
  void PurchaseElementPack(int /*count*/) {}  // of so many stones
};
