#pragma once
#include "core/startup/Manager.h"

// Recruits managers by chance.
class GachaManager : public Manager {
public:
  void Init() {}
  void InitializeFreeGachaTimer() {}

  bool IsFreeGoldGachaAvailable() const { return false; }
  bool IsFreeSilverGachaAvailable() const { return false; }
  void RollFreeGoldGacha() {}
  void RollFreeSilverGacha() {}
};
