/*
 * The calls that build, upgrade and expand the hall; their bodies are empty, so
 * SkipWaitingConstruction does not run its callback either.
 */
#include "ground/CounterManager.h"

void CounterManager::StartBuildCounter(CounterItem&) {}
void CounterManager::StartBuildCounterAutoFinish(CounterItem&) {}
void CounterManager::SkipWaitingConstruction(CounterItem&, Callback<>) {}
void CounterManager::UpgradeCounter(CounterItem&) {}
void CounterManager::AssignAutoCollect(CounterItem&) {}
void CounterManager::StartExpandCounterStation() {}
void CounterManager::SkipWaitExpandCounterStation() {}
void CounterManager::ExpandCounterStation() {}
