#include "services/UsageCounts.h"

#include "core/GameManager.h"
#include "core/UserData.h"

int UsageCounts::World(const GameManager& game) { return game.userData->gameplayData->currentWorld; }
