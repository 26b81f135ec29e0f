/*
 * Sends the player to the map once the system is complete, and speaks two more lines there. Run
 * first waits out a start delay, then moves the camera, points at the map building and goes on
 * when the map is open.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/camera/WorldMapObject.h"
#include "ground/scene/AirportStation.h"
#include "popups/worlds/PopupMap.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_ZentaraGoal::Fulfilled(const GameManager& game) const { return game.IsSystemComplete() && !game.IS_ON_UI(); }

Routine TUT_ZentaraGoal::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  // Goes up before the delay, so that the player cannot wander off while nothing is shown yet.
  overlay.ShowBlockOverlay(true);
  co_await Wait{AnimationConfig::TUTORIAL_START_DELAY};
  Routine look = Look(game, &CameraController::FocusOnWorldMapBuilding, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  Speak(game, look_up, CopyEnum::TUTORIAL_ZENTARAGOAL_1);
  PointInPort(game, *game.airportStation->worldMapObject->object);
  Routine opened = Opened(game, *game.uiManager->popupMap);
  co_await opened;

  // The hints belonged to the building in the port; the guide and the chat stay, as the loop below
  // only changes them.
  overlay.HideSpotlight();
  overlay.HideHintArrow();
  // Each pair is a mood and its text: normal with the second line, then look_up with the third. A
  // new Tap is made for each, so every line needs its own tap.
  for (const auto& [mood, text] :
       {std::pair(normal, CopyEnum::TUTORIAL_ZENTARAGOAL_2), std::pair(look_up, CopyEnum::TUTORIAL_ZENTARAGOAL_3)}) {
    overlay.ChangeGuideAction(mood);
    overlay.ChangeTutorialChatText(Say(text));
    Routine tap = Tap(game);
    co_await tap;
  }
}
