/*
 * The buff refreshes of the hall, whose bodies do nothing.
 */
#include "core/Timer.h"
#include "ground/CounterManager.h"
#include "progression/BuffTimer.h"

void CounterManager::RefreshBuffEffect(const std::vector<BuffTimer>&) {}
void CounterManager::RefreshPermanentBuffEffect(const std::vector<Buff>&) {}
