/*
 * Teaches the first launch with the rocket at index 0, once at least one passenger waits at the
 * station. The camera arrives first, then the rocket is prepared while the text shows, and only
 * after the preparation time do the launch button and the arrow appear. The launch is noticed by
 * polling the rocket's state, after which it is tracked and the buy button is checked again.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/crowd/PassengerManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

// The skip test and the wait for the launch both go through this, so they agree on what counts as
// launched.
static RocketItemState State(const GameManager& game) { return game.rocketStationManager->GetRocket(0).state; }

bool TUT_FirstLaunchRocket::SkipCondition(const GameManager& game) const {
  return State(game) == RocketItemState::Loading;
}

bool TUT_FirstLaunchRocket::Fulfilled(const GameManager& game) const {
  return game.rocketStationManager->GetPassengerInStation() > 0 && !game.IS_ON_UI();
}

Routine TUT_FirstLaunchRocket::Run(GameManager& game) {
  RocketStationManager& rockets = *game.rocketStationManager;
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  // The camera is called directly here because this focus also takes a rocket index; the signal
  // stands in for the end of the move and has to outlive the wait.
  Signal arrived;
  game.camController->FocusOnRocketStation(0, AnimationConfig::TUTORIAL_CAM_SPEED_SHORT, arrived);
  co_await arrived;
  rockets.PrepareRocket(0, false, true);
  Speak(game, look_up2, CopyEnum::TUTORIAL_FIRST_LAUNCH_ROCKET);
  // The constant is in milliseconds and the wait in seconds. Dividing by a float keeps the
  // fraction: 1500 would give 1.5, where whole numbers would give 1.
  co_await Wait{AnimationConfig::ROCKET_PREPARE_TIME / 1000.f};

  rockets.rocketStationObject->ShowLaunchButton(0);
  rockets.rocketStationObject->ShowArrowRocket(true);
  game.uiManager->tutorialUI->LetTouch(*rockets.rocketStationObject->object);
  game.uiManager->tutorialUI->ShowBlockOverlay(false);
  Until launched{[&game] { return State(game) == RocketItemState::Loading; }};
  co_await launched;
  game.main->gameSupport->trackingHandler->TrackUnlockFirstRocket(rockets.GetRocket(0));
  rockets.rocketStationObject->CheckBuyButton();
}

// From now on the port takes more people.
void TUT_FirstLaunchRocket::OnFinished(GameManager& game) { game.passengerManager->UpdateInfo(); }
