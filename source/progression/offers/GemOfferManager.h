#pragma once
#include <cstdint>
#include <string>

#include "core/economy/Cost.h"
#include "core/startup/Manager.h"

// Offers to pay with gems what money, stones and time are missing.
class GemOfferManager : public Manager {
public:
  void Init() {}

  bool IsCrystalOfferFeatureUnlocked() const;  // before that nothing is offered
  // Gems for what is missing and for the time in seconds; -1 when they may not replace it.
  int GetCrystalPriceToFinishProcess(const Cost& missing, int64_t buildTime) const;
  double GetCoinWorthInSecond(double coin) const;  // the income of so many seconds; infinite without any
  // Takes what the player has of a cost whose missing part was paid with gems.
  void SpendOfferCostCurrency(const Cost& totalCost, const Cost& requiredCost, const std::string& source,
                              const std::string& sourceDetail);
};
