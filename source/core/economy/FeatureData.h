#pragma once
#include "core/economy/Feature.h"
#include "engine/base/Record.h"

// When one feature opens: a row of the table "Feature".
struct FeatureData {
  Feature::Type feature = Feature::FreeCoffee;
  Feature::UnlockMode unlockMode = Feature::UnlockMode::LifetimeEarning;
  int value = 0;

  RECORD(FeatureData, feature, unlockMode, value)
};
