/*
 * Gives neutral answers about earnings: the calculations return 0, the requests for offline
 * earnings do nothing, and the offline multiplier is put at 1, which leaves an amount unchanged
 * when multiplied.
 */
#include "core/EarningManager.h"

void EarningManager::Init() { RefreshOfflineEarningMultiplier(); }
void EarningManager::RefreshOfflineEarningMultiplier() { offlineEarningMultiplier = 1; }
void EarningManager::GetOfflineEarning() {}
void EarningManager::GetOfflinePlanetEarning() {}
void EarningManager::GetOfflineEventWorldEarning() {}
void EarningManager::GetUpgradedOfflineEarning() {}
double EarningManager::CalculateOfflineEarning() { return 0; }
double EarningManager::CalculateOfflineEarningIf(const PlayerWorldData&, int64_t) { return 0; }
double EarningManager::CalculateOfflineEarningIf(int, int64_t) { return 0; }
double EarningManager::GetEarningPerSecond() const { return 0; }
