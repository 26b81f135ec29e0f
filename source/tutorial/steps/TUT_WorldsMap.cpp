/*
 * Takes the player from the port to the map and on to the unlock button of Mars. Run goes through
 * three places in turn: the map building, the Mars node on the map, and the details page. The map
 * is held still from the moment it opens until the last tap, and OnStopped releases it if the step
 * ends sooner.
 */
#include "core/data/AnimationConfig.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/camera/WorldMapObject.h"
#include "ground/scene/AirportStation.h"
#include "popups/worlds/MapNodeSelector.h"
#include "popups/worlds/PopupMap.h"
#include "popups/worlds/PopupPlanetDetail.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_WorldsMap::Fulfilled(const GameManager& game) const {
  return game.worldManager->IsRequirementsMet(int(World::Mars)) && !game.IS_IN_EVENT_WORLD && !game.IS_ON_UI();
}

Routine TUT_WorldsMap::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  PopupMap& map = *game.uiManager->popupMap;
  Routine look = Look(game, &CameraController::FocusOnWorldMapBuilding, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, look_up);
  // The first line of speech has the current airport level put into it.
  overlay.SetTutorialChat(
      {100, 150}, true, Say(CopyEnum::TUTORIAL_WORLD_MAP_1, game.airportLevelManager->CurrentAirportLevelData->level));
  PointInPort(game, *game.airportStation->worldMapObject->object);
  Routine opened = Opened(game, map);
  co_await opened;

  // Held before the pointer is set, so that the Mars node does not move away from under it.
  map.HoldStill(true);
  Speak(game, look_up, CopyEnum::TUTORIAL_WORLD_MAP_2);
  // The enum value of Mars is also its index among the map's selectors, so the two must keep the
  // same order.
  PointAt(game, *map.selectors[int(World::Mars)]->enterButtonFromPlanetImage);
  Until chosen{[&map] { return map.IsShowingDetails(); }};
  co_await chosen;

  overlay.HideAll();
  // Taps are blocked while the details come up, for one unit of Wait, and freed again before the
  // guide returns.
  overlay.ShowBlockOverlay(true);
  co_await Wait{1};
  overlay.ShowBlockOverlay(false);
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, normal);
  overlay.SetTutorialChat({-60, 610}, false, Say(CopyEnum::TUTORIAL_WORLD_MAP_3));
  Routine tap = Tap(game, *map.detailsPage->unlockButton);
  co_await tap;
  map.HoldStill(false);
}

// A Run dropped between the opening of the map and the last tap would leave the map held.
void TUT_WorldsMap::OnStopped(GameManager& game) { game.uiManager->popupMap->HoldStill(false); }
