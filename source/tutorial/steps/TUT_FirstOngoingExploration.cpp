/*
 * Takes the player from an expedition under way to its reward, all inside the exploration window.
 * While a trip is running the skip button is lit up; once a trip has finished the claim button
 * takes its place, and the reward popup follows. A trip that is already over when the step starts
 * goes straight to the claim.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "popups/research/ExplorationPage.h"
#include "popups/research/PopupElement.h"
#include "popups/research/PopupExplorationResearch.h"
#include "progression/research/ExplorationManager.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstOngoingExploration::SkipCondition(const GameManager& game) const {
  return game.main->gameSupport->trackingHandler->trackingData->expeditionClaimOrder > 0;
}

// It points at the expedition's page, wherever the player has opened the window.
bool TUT_FirstOngoingExploration::Fulfilled(const GameManager& game) const {
  const PopupExplorationResearch& window = *game.uiManager->popupExplorationResearch;
  const ExplorationManager& expeditions = *game.explorationManager;
  // The page must be in view, and there must be a trip to speak of, running or finished; otherwise
  // the buttons lit up below would have no use.
  return game.tutorialManager->IsDone(TutorialEvent::FirstExploration) && window.isShowing &&
         window.IsOnExplorationPage() && (expeditions.GetCurrentExploration() || expeditions.HasFinishedExploration());
}

// The window cuts the way home for free while this step runs.
Routine TUT_FirstOngoingExploration::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  const ExplorationManager& expeditions = *game.explorationManager;
  const ExplorationPage& page = *game.uiManager->popupExplorationResearch->explorationPage;
  if (expeditions.GetCurrentExploration()) {
    // The spotlight is set around the button, and an arrow left from elsewhere is hidden, since
    // this part makes do with the light and the text.
    overlay.ShowSpotlight(*page.skipOngoingExplorationButton->Around());
    overlay.HideHintArrow();
    overlay.ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, normal);
    overlay.SetTutorialChat({-127, 700}, false, Say(CopyEnum::TUTORIAL_EXPEDITION_CUTDURATION));
    // It does not matter how the trip ends: cutting it short and letting the time run out both
    // satisfy this.
    Until arrived{[&expeditions] { return expeditions.HasFinishedExploration(); }};
    co_await arrived;
  }
  overlay.HideGuide();
  overlay.ShowSpotlight(*page.explorationClaimButton->Around());
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Right, *page.explorationClaimButton);
  // The claim itself is not watched. The reward popup opening is taken as the sign that the button
  // was pressed.
  Routine claimed = Opened(game, *game.uiManager->popupElement);
  co_await claimed;

  constexpr float kReveal = 2.5f;  // s
  overlay.HideHintArrow();
  overlay.HideSpotlight();
  // The overlay is up for the 2.5 seconds before the text about the ores, which leaves the popup
  // that time to itself.
  overlay.ShowBlockOverlay(true);
  co_await Wait{kReveal};
  Speak(game, normal, CopyEnum::TUTORIAL_EXPEDITION_ORES);
  Routine tap = Tap(game, *game.uiManager->popupElement->claimButton);
  co_await tap;
}
