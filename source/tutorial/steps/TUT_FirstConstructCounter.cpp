/*
 * Explains the building of the counter at index 0 inside its upgrade popup, first while it is
 * under construction and again when it can be opened. Both waits also end when the popup is
 * closed, so the step cannot hang on a window that is gone.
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

bool TUT_FirstConstructCounter::Fulfilled(const GameManager& game) const {
  return game.tutorialManager->IsDone(TutorialEvent::FirstBuyCounter) &&
         game.IsUncovered(*game.uiManager->popupUpgradeCounterNew);
}

Routine TUT_FirstConstructCounter::Run(GameManager& game) {
  TutorialManager& tutorials = *game.tutorialManager;
  const auto isClosed = [&game] { return !game.uiManager->popupUpgradeCounterNew->isShowing; };
  // The begun mark, set after the first text, keeps the explanation from being repeated: a later
  // run finds it and returns at once.
  if (tutorials.IsBegun(TutorialEvent::FirstConstructCounter) || isClosed()) co_return;

  Explain(game, 0, CopyEnum::TUTORIAL_FIRST_CONSTRUCT_COUNTER);
  tutorials.SetBegun(TutorialEvent::FirstConstructCounter);
  // Any state other than Building ends this wait, so a counter that was finished before the check
  // passes straight through.
  Until built{[&] { return game.counterManager->GetCounterItem(0).buildState != BuildState::Building || isClosed(); }};
  co_await built;
  Explain(game, 0, CopyEnum::TUTORIAL_FIRST_COUNTER_READY);
  Until opened{[&] { return game.counterManager->GetCounterItem(0).isActive || isClosed(); }};
  co_await opened;
}
