/*
 * Leads the player from the event button on the HUD to the visit button in the event's detail. Run
 * speaks three lines, and each has its own end: a tap, the detail being open, and the start of a
 * change of world. Fulfilled keeps the step back until that button can be there to point at, and
 * OnStopped closes the detail.
 */
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "progression/event/EventWorldManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"

bool TUT_IntroHUDEvent::Fulfilled(const GameManager& game) const {
  const EventWorldManager& event = *game.eventWorldManager;
  return game.featureManager->IsFeatureUnlocked(Feature::EventWorld) && event.state == EventWorldState::Active &&
         event.IsShowEventHUD() && !game.IS_IN_EVENT_WORLD && !game.IS_ON_UI();
}

Routine TUT_IntroHUDEvent::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  HUDEvent& event = *game.uiManager->hud->hudEvent;
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, TutorialUI::GuideAction::normal);
  overlay.SetTutorialChat({-80, 680}, false, Say(CopyEnum::TUTORIAL_INTRO_EVENT_FROMWORLD_1));
  Routine tap = Tap(game, 0.3f);
  co_await tap;

  PointAt(game, *event.buttonEventShowDetail);
  overlay.ChangeTutorialChatText(Say(CopyEnum::TUTORIAL_INTRO_EVENT_FROMWORLD_2));
  // Waits on the state of the detail and not on a click, so it also goes on at once if the detail
  // is already open.
  Until opened{[&event] { return event.IsShowingEventDetail(); }};
  co_await opened;
  overlay.SetTutorialChat({-80, 1130}, false, Say(CopyEnum::TUTORIAL_INTRO_EVENT_FROMWORLD_3));  // above the panel
  overlay.ShowSpotlight(*event.buttonVisit);
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Left, *event.buttonVisit);
  // The step ends when the change of world begins; it does not wait for the arrival.
  Until visits{[&game] { return game.isChangingWorld; }};
  co_await visits;
}

void TUT_IntroHUDEvent::OnStopped(GameManager& game) { game.uiManager->hud->hudEvent->HideEventDetail(); }
