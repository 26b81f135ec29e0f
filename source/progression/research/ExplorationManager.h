#pragma once
#include "core/startup/Manager.h"

// Sends expeditions out for element stones.
class ExplorationManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void StopTimer() {}
  bool HasFinishedExploration() const { return false; }
  std::string GetNextExplorationDuration(ExplorationLength) const { return "any"; }
  void RefreshExplorationBuff() {}            // what permanent bonuses add to an expedition
  void PurchaseElementPack(int /*count*/) {}  // of so many stones
};
