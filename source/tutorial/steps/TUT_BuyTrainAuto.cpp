/*
 * Teaches the player to buy the automatic train. The camera moves to the station first, the
 * station's own button is shown, and the guide then leads through the upgrade window until
 * IsAutoEnabled turns true. The same question decides whether the step is skipped.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_BuyTrainAuto::SkipCondition(const GameManager& game) const {
  return game.transportStationManager->IsAutoEnabled();
}

// The tests run from left to right and stop at the first that fails: before FirstBuyManager is
// done, the money is not looked at.
bool TUT_BuyTrainAuto::Fulfilled(const GameManager& game) const {
  const TransportStationItem& trains = *game.transportStationManager->transportStation;
  return game.tutorialManager->IsDone(TutorialEvent::FirstBuyManager) &&
         game.activityManager->IsMoneySufficient(trains.managerPrice) && !game.IS_ON_UI();
}

Routine TUT_BuyTrainAuto::Run(GameManager& game) {
  Routine look = Look(game, &CameraController::FocusOnTrainStationAuto, AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  co_await look;
  // Has to come before Lead, which sends the player to this station: the button should be in sight
  // by the time the guide speaks of it.
  game.transportStationManager->transportStationObject->ShowAutoCheckInButton(true);
  Routine lead = Lead(game, {.mood = look_up3,
                             .text = CopyEnum::TUTORIAL_HINT_TRAIN_AUTO,
                             .station = game.transportStationManager->transportStationObject->sight,
                             .panel = game.uiManager->popupUpgradeTransportNew,
                             .inPanel = [&game] { return game.uiManager->popupUpgradeTransportNew->buttonBuyAuto; },
                             .isDone = [&game] { return game.transportStationManager->IsAutoEnabled(); }});
  // Only after the purchase does control pass this line, so the panel is not closed while the
  // player still needs it.
  co_await lead;
  game.tutorialManager->ClosePanel();
}
