#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_SpaceportLevel::Fulfilled(const GameManager& game) const {
  const Popup& window = *game.uiManager->popupPlanetProgress;
  return game.tutorialManager->IsDone(TutorialEvent::ZentaraGoal) && window.isShowing && game.IsUncovered(window);
}

Routine TUT_SpaceportLevel::Run(GameManager& game) {
  Speak(game, look_up, CopyEnum::TUTORIAL_SPACEPORTLEVEL);
  Routine tap = Tap(game, *game.uiManager->popupPlanetProgress->buttonUpgrade);
  co_await tap;
}
