/*
 * Teaches sending the first train, from the text at the station to a ride along with the camera.
 * The train is prepared before its depart button is shown, and the player's tap is noticed through
 * the station's state. From then on the guide is hidden and the overlay is back up until the
 * camera move is reported done.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "departures/train/Transport.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

// Loading alone would not do: a train that has already gone over to Transporting must count as
// sent too.
static bool IsOnItsWay(const GameManager& game) {
  const TrainState state = game.transportStationManager->transportStation->state;
  return state == TrainState::Loading || state == TrainState::Transporting;
}

bool TUT_FirstLaunchTrain::SkipCondition(const GameManager& game) const { return IsOnItsWay(game); }

bool TUT_FirstLaunchTrain::Fulfilled(const GameManager& game) const {
  constexpr int kTrainload = 5;
  const int waiting = game.transportStationManager->transportStation->passengerInStation;
  // Five waiting passengers make the step due, four do not, unless the train is already on its
  // way; then the number no longer matters.
  return !game.IS_ON_UI() && (waiting >= kTrainload || IsOnItsWay(game));
}

Routine TUT_FirstLaunchTrain::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  TransportStationManager& trains = *game.transportStationManager;
  Routine look = Look(game, &CameraController::FocusOnTrainStation, AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  co_await look;
  Speak(game, normal, CopyEnum::TUTORIAL_FIRST_LAUNCH_TRAIN);
  trains.PrepareTransport(false, true);
  // Milliseconds turned into seconds, as the wait expects; the button must not show before the
  // train is ready.
  co_await Wait{AnimationConfig::TRAIN_PREPARE_TIME / 1000.f};

  trains.transportStationObject->currentTrain->ShowButtonDepart(true);
  trains.transportStationObject->ShowArrowTrain(true);
  overlay.LetTouch(*trains.transportStationObject->currentTrain->object);
  overlay.ShowBlockOverlay(false);
  Until sent{[&game] { return IsOnItsWay(game); }};
  co_await sent;
  overlay.HideGuide();
  overlay.ShowBlockOverlay(true);
  // The train stands still while it loads, so the camera starts to follow only when that state has
  // passed.
  Until leaving{[&trains] { return trains.transportStation->state != TrainState::Loading; }};
  co_await leaving;

  co_await Wait{0.5f};
  // The lambda refers to the overlay object itself and not to a local copy, so it stays valid if
  // the move ends after this coroutine. The wait that follows is a fixed time and does not depend
  // on the callback.
  game.camController->FollowTrain(AnimationConfig::TUTORIAL_CAM_SPEED_LONG,
                                  [&overlay] { overlay.ShowBlockOverlay(false); });
  co_await Wait{1.5f};
}
