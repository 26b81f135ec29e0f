/*
 * Introduces research once the feature is unlocked, outside the event world and with no UI open.
 * The player is led to the research building and into the window it shares with the expeditions,
 * where a second text explains the research page and a tap on that page ends the step.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/facilities/ResearchStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/research/PopupExplorationResearch.h"
#include "popups/research/ResearchPage.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstResearch::Fulfilled(const GameManager& game) const {
  return game.featureManager->IsFeatureUnlocked(Feature::Research) && !game.IS_IN_EVENT_WORLD && !game.IS_ON_UI();
}

Routine TUT_FirstResearch::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  Routine look = Look(game, &CameraController::FocusOnResearchBuilding, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  Speak(game, look_up, CopyEnum::TUTORIAL_RESEARCH_1);
  PointInPort(game, *game.airportStation->researchStation->sight);
  Routine opened = Opened(game, *game.uiManager->popupExplorationResearch);
  co_await opened;

  // Light and arrow were aimed at the building in the port, which no longer matters with the
  // window open. The second text then replaces the first.
  overlay.HideSpotlight();
  overlay.HideHintArrow();
  Speak(game, normal, CopyEnum::TUTORIAL_RESEARCH_2);
  Routine tap = Tap(game, *game.uiManager->popupExplorationResearch->researchPage->object);
  co_await tap;
}
