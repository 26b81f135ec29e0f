#pragma once
#include <vector>

#include "core/startup/Manager.h"
#include "departures/attractions/VendingMachineItemData.h"

struct VendingMachineConfig;

// Draws six prizes a day and hands out what the player has earned with a video.
class VendingMachineManager : public Manager {
public:
  static constexpr int kPrizes = 6;  // a day

  void Init() { Reset(); }
  void Reset();  // also for another save
  void ResetCycle();
  bool HasAvailableItem() const;
  void ClaimReward(int index);

  const VendingMachineConfig& config() const;

  std::vector<VendingMachineItemData> itemCycles;  // today's

private:
  void Save();
  void ShowAvailable();
  VendingMachineItemData GetNextItem();
  void GeneratePool(const VendingMachineConfig& prizes);
  void Give(const VendingMachineItemData& prize);

  std::vector<VendingMachineItemData> itemPool;  // those of the days to come, the next one first
};
