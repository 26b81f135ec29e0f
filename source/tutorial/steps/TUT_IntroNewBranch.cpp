/*
 * Speaks one line on Mars while no UI is open, and ends when the player taps.
 */
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "framework/copy/CopyEnum.h"
#include "tutorial/TutorialSteps.h"

bool TUT_IntroNewBranch::Fulfilled(const GameManager& game) const { return game.IsIn(World::Mars) && !game.IS_ON_UI(); }

Routine TUT_IntroNewBranch::Run(GameManager& game) {
  Speak(game, TutorialUI::GuideAction::normal, CopyEnum::TUTORIAL_INTRO_NEW_BRANCH);
  Routine tap = Tap(game, 0.3f);
  co_await tap;
}
