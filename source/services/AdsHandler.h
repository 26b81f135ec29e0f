#pragma once
#include "core/Manager.h"
#include "framework/AdsType.h"

// Shows videos that players watch for a reward.
class AdsHandler : public Manager {
public:
  void Init() {}

  bool IsAdsAvailable(AdsType) const { return false; }
};
