/*
 * Has the player tap the queue at counter 0: due once a passenger waits there and IS_ON_UI() is
 * false, and over after one tap.
 */
#include "tutorial/TutorialSteps.h"

#include "core/GameManager.h"
#include "framework/CopyEnum.h"
#include "ground/Counter.h"
#include "ground/CounterManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstTapQueue::Fulfilled(const GameManager& game) const {
  return game.counterManager->GetCounterObject(0).GetPassengerInQueue() > 0 && !game.IS_ON_UI();
}

Routine TUT_FirstTapQueue::Run(GameManager& game) {
  Speak(game, look_up, CopyEnum::TUTORIAL_FIRST_TAP_QUEUE);
  game.counterManager->GetCounterObject(0).ShowArrowLine();
  Routine tap = Tap(game);
  co_await tap;
}
