/*
 * Looks up the current world's number in the saved game data.
 */
#include "services/analytics/UsageCounts.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"

int UsageCounts::World(const GameManager& game) { return game.userData->gameplayData->currentWorld; }
