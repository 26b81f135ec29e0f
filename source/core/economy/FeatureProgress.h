#pragma once
#include "core/economy/Feature.h"
#include "engine/base/Record.h"

struct FeatureStatus {
  Feature::Type feature = Feature::FreeCoffee;
  bool isUnlocked = false;  // its rule held when the game was saved

  RECORD(FeatureStatus, feature, isUnlocked)
};

// The features that are open.
struct FeatureProgress {
  std::vector<FeatureStatus> featureStatus;   // in the order of their table
  std::vector<Feature::Type> activeFeatures;  // as they opened

  RECORD(FeatureProgress, featureStatus, activeFeatures)
};
