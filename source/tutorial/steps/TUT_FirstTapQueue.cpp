/*
 * Teaches tapping the queue at the first counter, as soon as a passenger stands in it and no UI is
 * open. The counter itself is made unready for the length of the tap and ready again right after.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstTapQueue::Fulfilled(const GameManager& game) const {
  return game.counterManager->GetCounterObject(0).GetPassengerInQueue() > 0 && !game.IS_ON_UI();
}

// The opened gate has moved to the edge of the screen.
Routine TUT_FirstTapQueue::Run(GameManager& game) {
  Routine look = Look(game, &CameraController::FocusOnFirstCounter, AnimationConfig::TUTORIAL_CAM_SPEED_SHORT);
  co_await look;
  Speak(game, look_up, CopyEnum::TUTORIAL_FIRST_TAP_QUEUE);
  Counter& gate = game.counterManager->GetCounterObject(0);
  gate.ShowArrowLine();
  game.counterManager->isCounterReady = false;  // only the queue answers
  Routine tap = Tap(game, *gate.object);
  co_await tap;
  // Without this the counter would stay unready after the lesson.
  game.counterManager->isCounterReady = true;
}
