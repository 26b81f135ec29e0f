/*
 * Reaches the shared gameplay counters and the current world through GameManager; All returns a
 * reference, so callers write to the counters themselves.
 */
#include "services/UsageCounts.h"

#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "core/UserData.h"
#include "services/TrackingHandler.h"

TrackingDataGamePlay& UsageCounts::All(GameManager& game) {
  return *game.main->gameSupport->trackingHandler->trackingData->gamePlayData;
}

int UsageCounts::World(const GameManager& game) { return game.userData->gameplayData->currentWorld; }
