#pragma once
#include <vector>

#include "core/economy/Feature.h"
#include "core/startup/Manager.h"

struct FeatureData;

// Opens the game's features one after the other, by the rules of their table. What is open stays open.
class FeatureManager : public Manager {
public:
  FeatureManager();
  ~FeatureManager();

  void Init();
  void Reset();  // after a world switch or a cloud load

  bool IsFeatureUnlocked(Feature::Type type) const;
  const std::vector<Feature::Type>& GetListActiveFeature() const { return listActiveFeature; }  // as they opened
  const FeatureData* GetFeature(Feature::Type type) const;

  bool IsMet(const FeatureData& rule) const;  // in the current world
  void CheckUnlock();                         // after anything that can meet a rule
  void UnlockFeature(Feature::Type type);
  void UnlockAllFeature();
  void Save();

  bool isInit = false;

private:
  void Welcome(Feature::Type type);
  void IssueMissions();

  std::vector<FeatureData> listFeature;
  std::vector<Feature::Type> listActiveFeature;
  bool isCashTruckUnlocked = false;  // the first truck has been sent
  bool isAllFeatureUnlocked = false;
};
