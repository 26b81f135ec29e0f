/*
 * Answers as if no multiplier were running: the timer and duration calls change nothing, and the
 * stack is 0 of at most 4. The factor is 1 for every world, so earnings multiplied by it stay the
 * same.
 */
#include "core/EarningMultiplierManager.h"

void EarningMultiplierManager::Init() { Reset(); }
void EarningMultiplierManager::Reset() {}
void EarningMultiplierManager::ResumeMultiplierTimer() {}
void EarningMultiplierManager::StopMultiplierTime() {}
void EarningMultiplierManager::AddDurationWithAds() {}
void EarningMultiplierManager::AddMultiplierDuration() {}
void EarningMultiplierManager::AddDurationWithGems() {}
void EarningMultiplierManager::FinishMultiplier() {}
bool EarningMultiplierManager::IsGemsMultiplierActive() const { return false; }
bool EarningMultiplierManager::IsMultiplierAvailable() const { return true; }
int EarningMultiplierManager::GetMaxStack() const { return 4; }
int EarningMultiplierManager::GetCurrentStack() const { return 0; }
float EarningMultiplierManager::GetMultiplierForWorld(int, bool) const { return 1; }
