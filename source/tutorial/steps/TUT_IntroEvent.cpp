/*
 * Welcomes the player to the event world with three texts: a greeting, a pointer to the milestone
 * button, and the goal, told inside the milestone popup. The first and last go on with a tap, the
 * middle one when the popup opens. One character stays up throughout and only its text changes.
 */
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "popups/missions/PopupEventMilestone.h"
#include "progression/event/EventWorldManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"

Routine TUT_IntroEvent::Run(GameManager& game) {
  constexpr float kArrival = 2;  // s
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowBlockOverlay(true);
  co_await Wait{kArrival};

  overlay.ShowBlockOverlay(false);
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, TutorialUI::GuideAction::normal);
  overlay.SetTutorialChat({100, 150}, true, Say(CopyEnum::TUTORIAL_INTRO_EVENT_1));
  Routine greeted = Tap(game, 0.3f);
  co_await greeted;

  Button& prizes = *game.uiManager->hud->hudEvent->buttonEventMilestone;
  overlay.ShowSpotlight(prizes);
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Left, prizes);
  overlay.ChangeTutorialChatText(Say(CopyEnum::TUTORIAL_INTRO_EVENT_2));
  Routine opened = Opened(game, *game.uiManager->popupEventMilestone);
  co_await opened;

  // The popup has a character of its own, which would stand beside the guide's.
  game.uiManager->popupEventMilestone->HideCharacter();
  overlay.HideSpotlight();
  overlay.HideHintArrow();
  // The passenger target is read from the event at this moment and put into the text as a
  // formatted number, so the text follows the event's own goal.
  overlay.ChangeTutorialChatText(Say(CopyEnum::TUTORIAL_INTRO_EVENT_3,
                                     Util::CountToString(game.eventWorldManager->GetTargetTransportedPassenger())));
  Routine told = Tap(game, 0.3f);
  co_await told;
}
