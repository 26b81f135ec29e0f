/*
 * Routes taps on the building's click part to the map; Init must come first, as the handler reads
 * the game it stores.
 */
#include "ground/camera/WorldMapObject.h"

#include "core/startup/GameManager.h"
#include "engine/tree/Binder.h"
#include "ground/camera/WorldObjectClick.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(WorldMapObject, Component, worldMapClick)

void WorldMapObject::Init(GameManager& newGame) {
  game = &newGame;
  worldMapClick->SetOnClick({this, &WorldMapObject::OnClickWorldMap});
}

void WorldMapObject::OnClickWorldMap() {
  const TutorialEvent step = game->tutorialManager->currTutorial;
  // In the tutorial the map opens only at these two steps, yet the tap is counted either way.
  if (!game->IS_ON_TUTORIAL() || step == TutorialEvent::WorldMap || step == TutorialEvent::ZentaraGoal)
    game->uiManager->ShowMap();
  ++GamePlayData(*game).user_ui_mapBuilding;
}
