/*
 * A feature is open exactly when the active list contains its type.
 */
#include "core/FeatureManager.h"

#include <algorithm>

bool FeatureManager::IsFeatureUnlocked(Feature::Type type) const {
  return std::ranges::find(listActiveFeature, type) != listActiveFeature.end();
}

void FeatureManager::CheckUnlock() {}
