/*
 * Points out the upgrade button in the planet progress window, and ends with a tap on that button.
 * It waits until ZentaraGoal is done.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_SpaceportLevel::Fulfilled(const GameManager& game) const {
  const Popup& window = *game.uiManager->popupPlanetProgress;
  // Showing is not enough: another window may lie over this one, and the hint must reach a button
  // that can be seen.
  return game.tutorialManager->IsDone(TutorialEvent::ZentaraGoal) && window.isShowing && game.IsUncovered(window);
}

// He leaves the button below free.
Routine TUT_SpaceportLevel::Run(GameManager& game) {
  game.uiManager->tutorialUI->ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, look_up);
  game.uiManager->tutorialUI->SetTutorialChat({-60, 650}, false, Say(CopyEnum::TUTORIAL_SPACEPORTLEVEL));
  Routine tap = Tap(game, *game.uiManager->popupPlanetProgress->buttonUpgrade);
  co_await tap;
}
