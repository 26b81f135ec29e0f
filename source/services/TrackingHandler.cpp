/*
 * Gives callers the one shared gamePlayData by reference, so their changes count directly.
 */
#include "services/TrackingHandler.h"

#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"

TrackingDataGamePlay& GamePlayData(const GameManager& game) {
  return *game.main->gameSupport->trackingHandler->trackingData->gamePlayData;
}
