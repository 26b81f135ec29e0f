#pragma once
#include <array>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "progression/modifiers/PermanentBoosterType.h"

struct PermanentBoosterData;
struct PermanentBoosterSaveData;

// Improvements for gems that never end. Each kind rises level by level, for all worlds.
class PermanentBoosterManager : public Manager {
public:
  PermanentBoosterManager();
  ~PermanentBoosterManager();

  void Init() { Reset(); }
  void Reset();  // puts to work what the player owns

  const std::vector<PermanentBoosterData>& GetPermanentBoosterDbDataListPerType(PermanentBoosterType type) const;
  const PermanentBoosterData* GetPermanentBoosterDbData(PermanentBoosterType type, int upgradeLevel) const;
  const PermanentBoosterSaveData& GetPermanentBoosterSaveData(PermanentBoosterType type) const;
  const PermanentBoosterData* GetNextLevel(PermanentBoosterType type) const;  // nothing at the last one
  float GetPower(PermanentBoosterType type) const;  // percent of the level that the player owns; 0: none
  static std::string GetPermanentBoosterNameString(PermanentBoosterType type);

  bool IsPermanentBoosterItemLocked(PermanentBoosterType type) const;
  bool IsAnyUpgradePurchasable() const;
  void PurchasePermanentBooster(PermanentBoosterType type, Callback<> onSuccess);  // the next level
  void DebugResetAllPermanentUpgrade();

private:
  static constexpr size_t kKinds = size_t(PermanentBoosterType::COUNT);

  void NormaliseSave();
  void Apply(PermanentBoosterType type);
  void Buy(PermanentBoosterType type, Callback<> onSuccess);

  std::array<std::vector<PermanentBoosterData>, kKinds> dbData;
};
