#pragma once
#include <cstdint>
#include <vector>

#include "progression/modifiers/Buff.h"

// The boosts of the train line, or of one rocket: those that run for a while as powers for
// BuffManager::CalculateTempBuff, those that stay as factors.
struct StationBuffs {
  using Powers = std::vector<float>;
  Powers upgradePrice, reduceTime, multiplySpeed, addCapacity, multiplyCapacity;
  float permanentAddPassenger = 1, permanentReduceProcessTime = 1, permanentReduceUpgradePrice = 1;

  void ClearTemporary();
  void AddTemporary(const Buff& buff, Buff::Effect multipliesCapacity);
  void ClearPermanent();
  void AddPermanent(const Buff& buff);

  float GetPriceFactor() const;                        // of the temporary ones
  int64_t Shorten(int64_t ms) const;                   // by the temporary ones
  int64_t GetTime(int64_t ms, bool useBuff) const;     // of a phase that takes so long without any
  int GetCapacity(int seats, bool useBuff) const;      // of a vehicle that has so many without any
  static float GetSpeed(const Powers& multiplySpeed);  // a factor for times: 1 without any
};
