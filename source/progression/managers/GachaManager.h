#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/managers/ChanceRate.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/ManagerRarity.h"

class HRStation;
struct ManagerConfig;
struct StaffData;
struct Timer;

// Recruits managers by chance. Those drawn wait in the save until the player has seen them, and are hired then.
class GachaManager : public Manager {
public:
  void Init();

  // Paid in gems, unless it is free; a reroll takes the place of the last result.
  void RollGacha(GachaType type, bool isReroll, bool freeReward);
  void RollGachaTutorial();     // the first three, always the same
  void AssignGachaQueueData();  // hires the managers who were drawn
  int GetGachaPrice(GachaType type, bool isReroll) const;
  int GetGachaCount(GachaType type) const;  // of managers
  ManagerRarity GetManagerRarity(ChanceRate rate) const;

  // Now and then a video pays for a roll.
  void InitializeFreeGachaTimer();  // for another world or save
  void RegisterFreeGoldGachaTimer() { RestartFreeTimer(GachaType::Gold); }
  void RegisterFreeSilverGachaTimer() { RestartFreeTimer(GachaType::Silver); }
  bool IsFreeGachaAvailable(GachaType type) const;
  int64_t GetFreeGachaTimer() const;  // ms left of the player's common timer; -1: none runs
  void RollFreeGacha(GachaType type);
  bool IsFreeGoldGachaAvailable() const { return IsFreeGachaAvailable(GachaType::Gold); }
  bool IsFreeSilverGachaAvailable() const { return IsFreeGachaAvailable(GachaType::Silver); }
  void RollFreeGoldGacha() { RollFreeGacha(GachaType::Gold); }
  void RollFreeSilverGacha() { RollFreeGacha(GachaType::Silver); }

  void DEBUG_ONLY_AssignGachaOverride(const std::vector<std::string>& /*ids*/) {}  // chance decides all the same

  bool isLastGachaPity = false;  // the last roll's last manager was sure to be super

  static constexpr const char* kFirstManagers[] = {"m001", "m017", "m026"};

private:
  const ManagerConfig& Config() const;
  bool PurchaseGacha(GachaType type, bool isReroll);
  void OnGachaSuccess(GachaType type, bool isReroll, bool isFromAds);
  std::vector<StaffData*> Draw(GachaType type, bool isReroll);
  StaffData* SelectStaffRandomlyFromList(const std::vector<StaffData*>& candidates, ManagerRarity wanted) const;

  void RestartFreeTimer(GachaType type);
  void AwaitFreeGacha(GachaType type);
  HRStation& Office() const;
  void ShowFreeGacha(GachaType type);
  void OnFreeGacha(GachaType type);

  StaffData* lastFreeGachaData = nullptr;  // a free reroll brings somebody else
  std::shared_ptr<Timer> awaited[3];       // of the free rolls to come, by GachaType
};
