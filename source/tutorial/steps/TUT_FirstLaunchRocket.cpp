#include "tutorial/TutorialSteps.h"

#include "core/AnimationConfig.h"
#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "departures/RocketItem.h"
#include "departures/RocketStation.h"
#include "departures/RocketStationManager.h"
#include "framework/CopyEnum.h"
#include "ground/CameraController.h"
#include "services/TrackingHandler.h"
#include "ui/UIManager.h"

using enum TutorialUI::GuideAction;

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
  Signal arrived;
  game.camController->FocusOnRocketStation(0, AnimationConfig::TUTORIAL_CAM_SPEED_SHORT, arrived);
  co_await arrived;
  rockets.PrepareRocket(0, false, true);
  Speak(game, look_up2, CopyEnum::TUTORIAL_FIRST_LAUNCH_ROCKET);
  co_await Wait{AnimationConfig::ROCKET_PREPARE_TIME / 1000.f};

  rockets.rocketStationObject->ShowLaunchButton(0);
  rockets.rocketStationObject->ShowArrowRocket(true);
  game.uiManager->tutorialUI->ShowBlockOverlay(false);
  Until launched{[&game] { return State(game) == RocketItemState::Loading; }};
  co_await launched;
  game.main->gameSupport->trackingHandler->TrackUnlockFirstRocket(rockets.GetRocket(0));
  rockets.rocketStationObject->CheckBuyButton();
}
