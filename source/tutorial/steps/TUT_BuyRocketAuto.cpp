/*
 * Teaches the player to buy the automatic launch of the first rocket. The camera goes to the
 * station, then the guide leads from the pad to the buy button in the upgrade window, and the step
 * ends by closing what it left open. The flag isAuto of rocket 0 both marks the goal and makes the
 * step needless.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeRocketPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_BuyRocketAuto::SkipCondition(const GameManager& game) const {
  return game.rocketStationManager->GetRocket(0).isAuto;
}

// The price is that of rocket 0, the one Run points at. Without the money the player would be led
// to a button he cannot use.
bool TUT_BuyRocketAuto::Fulfilled(const GameManager& game) const {
  return game.tutorialManager->IsDone(TutorialEvent::BuyTrainAuto) &&
         game.activityManager->IsMoneySufficient(game.rocketStationManager->GetRocket(0).managerPrice) &&
         !game.IS_ON_UI();
}

Routine TUT_BuyRocketAuto::Run(GameManager& game) {
  Routine look = Look(game, &CameraController::FocusOnRocketStationAuto, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  // Button and goal are passed as functions, so they are read when Lead calls them, not when this
  // list is built. They capture game by reference, which holds because this routine waits for
  // Lead.
  Routine lead = Lead(game, {.mood = look_up3,
                             .text = CopyEnum::TUTORIAL_HINT_ROCKET_AUTO,
                             .station = &game.rocketStationManager->rocketStationObject->GetPad(0),
                             .panel = game.uiManager->popupUpgradeRocketNew,
                             .inPanel = [&game] { return game.uiManager->popupUpgradeRocketNew->buttonBuyAuto; },
                             .isDone = [&game] { return game.rocketStationManager->GetRocket(0).isAuto; }});
  co_await lead;
  game.tutorialManager->ClosePanel();
}
