/*
 * Leads the player from the expedition station in the port into its window and on to the medium
 * trip, and ends when an expedition is under way. The guide is set up twice, once for the building
 * and once for the entry in the window, with the opening of the window awaited in between.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Widget.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/facilities/ExplorationStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/research/ExplorationEntry.h"
#include "popups/research/ExplorationPage.h"
#include "popups/research/PopupExplorationResearch.h"
#include "progression/research/ExplorationLength.h"
#include "progression/research/ExplorationManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

// The tracked count of started expeditions tells whether the player has sent one before: 0 leaves
// the lesson open, 1 or more makes it needless.
bool TUT_FirstExploration::SkipCondition(const GameManager& game) const {
  return game.main->gameSupport->trackingHandler->trackingData->expedtitionStartOrder > 0;
}

bool TUT_FirstExploration::Fulfilled(const GameManager& game) const {
  return game.featureManager->IsFeatureUnlocked(Feature::Exploration) && !game.IS_IN_EVENT_WORLD && !game.IS_ON_UI();
}

// The window offers the short first trip in the middle while this step runs.
Routine TUT_FirstExploration::Run(GameManager& game) {
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  co_await Wait{AnimationConfig::TUTORIAL_START_DELAY};
  Routine look = Look(game, &CameraController::FocusOnExpeditionStation, AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  co_await look;
  Speak(game, look_up, CopyEnum::TUTORIAL_EXPEDITION_INTRO);
  PointInPort(game, *game.airportStation->explorationStation->sight);
  const PopupExplorationResearch& window = *game.uiManager->popupExplorationResearch;
  Routine opened = Opened(game, window);
  co_await opened;

  // The guide for the building would otherwise still be up when the entry in the window is pointed
  // at.
  game.uiManager->tutorialUI->HideGuide();
  // The entry is picked by the numeric value of the enum, so the page must keep its entries in the
  // order of ExplorationLength.
  PointAt(game, *window.explorationPage->entries[int(ExplorationLength::Medium)]->object->Get<Widget>());
  // The length is not checked: a trip other than the medium one ends the step as well.
  Until sent{[&game] { return game.explorationManager->GetCurrentExploration() != nullptr; }};
  co_await sent;
}
