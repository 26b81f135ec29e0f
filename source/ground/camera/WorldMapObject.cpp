#include "ground/WorldMapObject.h"

#include "core/GameManager.h"
#include "engine/Binder.h"
#include "ground/WorldObjectClick.h"
#include "services/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/UIManager.h"

BIND(WorldMapObject, Component, worldMapClick)

void WorldMapObject::Init(GameManager& newGame) {
  game = &newGame;
  worldMapClick->SetOnClick({this, &WorldMapObject::OnClickWorldMap});
}

void WorldMapObject::OnClickWorldMap() {
  const TutorialEvent step = game->tutorialManager->currTutorial;
  if (!game->IS_ON_TUTORIAL() || step == TutorialEvent::WorldMap || step == TutorialEvent::ZentaraGoal)
    game->uiManager->ShowMap();
  ++GamePlayData(*game).user_ui_mapBuilding;
}
