#include "progression/event/EventWorldManager.h"

#include "core/data/GameConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/worlds/World.h"

// Only whose first port runs by itself hears of the event.
bool EventWorldManager::IsShowEventHUD() const {
  if (!game->main->gameConfig->eventWorldConfig.showHUD) return false;
  if (state != EventWorldState::Countdown && state != EventWorldState::Active) return false;
  return !game->IsIn(World::Earth) || game->IsSystemComplete();
}

bool EventWorldManager::IsSystemComplete() const { return game->IS_IN_EVENT_WORLD && game->IsSystemComplete(); }

int EventWorldManager::GetTotalTransportedPassenger() const {
  const PlayerWorldData* world = game->userData->gameplayData->GetWorldData(int(World::Event));
  return world ? world->eventData->totalTransportedPassenger : 0;
}

float EventWorldManager::GetVisualMilestoneProgress() const {
  return game->userData->gameplayData->eventMilestoneProgressValue;
}
