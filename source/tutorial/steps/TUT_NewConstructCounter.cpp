/*
 * Explains the instant finish while the second gate is being built, then tells that the gate is
 * ready. It follows OpenNewGate and plays inside the counter panel, so closing the panel or
 * activating the gate ends it at any wait.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_NewConstructCounter::SkipCondition(const GameManager& game) const { return SecondGate(game).level > 1; }

bool TUT_NewConstructCounter::Fulfilled(const GameManager& game) const {
  // An active gate is let in as well, though Run then returns at once through isOver.
  return game.tutorialManager->IsDone(TutorialEvent::OpenNewGate) &&
         (SecondGate(game).isActive || SecondGate(game).buildState == BuildState::Building) &&
         game.IsUncovered(*game.uiManager->popupUpgradeCounterNew);
}

Routine TUT_NewConstructCounter::Run(GameManager& game) {
  TutorialManager& tutorials = *game.tutorialManager;
  const auto isOver = [&game] {
    return SecondGate(game).isActive || !game.uiManager->popupUpgradeCounterNew->isShowing;
  };
  if (tutorials.IsBegun(TutorialEvent::NewConstructCounter) || isOver()) co_return;
  Explain(game, 1, CopyEnum::TUTORIAL_INSTANT_FINISH);
  // Marked after the first speech is up: a later Run sees the mark and does not explain again.
  tutorials.SetBegun(TutorialEvent::NewConstructCounter);
  // Closing the panel also ends this wait, so isOver is asked again before the gate is called
  // ready.
  Until built{[&] { return SecondGate(game).buildState != BuildState::Building || isOver(); }};
  co_await built;
  if (isOver()) co_return;
  Explain(game, 1, CopyEnum::TUTORIAL_FIRST_COUNTER_READY);
  Until over{isOver};
  co_await over;
}
