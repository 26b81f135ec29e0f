/*
 * Congratulates the player once the system is complete and no UI is open, then waits for a tap.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"

using enum TutorialUI::GuideAction;

bool TUT_SystemComplete::Fulfilled(const GameManager& game) const {
  return game.IsSystemComplete() && !game.IS_ON_UI();
}

Routine TUT_SystemComplete::Run(GameManager& game) {
  Speak(game, happy, CopyEnum::TUTORIAL_SYSTEM_COMPLETE);
  Routine tap = Tap(game);
  co_await tap;
}
