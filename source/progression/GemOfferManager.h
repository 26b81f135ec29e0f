#pragma once
#include <cstdint>

#include "core/Cost.h"
#include "core/Manager.h"

// Offers to pay with gems what money is missing.
class GemOfferManager : public Manager {
public:
  void Init() {}

  bool IsCrystalOfferFeatureUnlocked() const;  // before that nothing is offered
  // Gems for what is missing and for the time in seconds; -1 when they may not replace it.
  int GetCrystalPriceToFinishProcess(const Cost& /*missing*/, int64_t /*buildTime*/) const { return -1; }
};
