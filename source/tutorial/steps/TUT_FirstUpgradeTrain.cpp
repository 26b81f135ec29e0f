/*
 * Teaches the first train upgrade in two parts: a look at the waiting crowd with a tap to go on,
 * then a guided way from the station into the upgrade popup. It is due when the money covers the
 * upgrade price, and a train line above level 1 needs no lesson.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstUpgradeTrain::SkipCondition(const GameManager& game) const { return TrainLine(game).level > 1; }

bool TUT_FirstUpgradeTrain::Fulfilled(const GameManager& game) const {
  return game.activityManager->IsMoneySufficient(TrainLine(game).GetUpgradePrice(true)) && !game.IS_ON_UI();
}

Routine TUT_FirstUpgradeTrain::Run(GameManager& game) {
  constexpr float kMove = AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM;
  Routine lookAtCrowd = Look(game, &CameraController::FocusOnTrainStationQueue, kMove);
  co_await lookAtCrowd;
  Speak(game, think, CopyEnum::TUTORIAL_UPGRADE_TRAIN_0);
  Routine tap = Tap(game);
  co_await tap;

  Routine lookAtStation = Look(game, &CameraController::FocusOnTrainStationAuto, kMove);
  co_await lookAtStation;
  // The end test accepts an upgrade that has begun as well as one that is done. At level 1 with
  // building under way the guide already ends, and at level 2 it ends even if the building state
  // is back at None.
  Routine lead =
      Lead(game,
           {.mood = normal,
            .text = CopyEnum::TUTORIAL_UPGRADE_TRAIN,
            .station = game.transportStationManager->transportStationObject->sight,
            .panel = game.uiManager->popupUpgradeTransportNew,
            .inPanel = [&game] { return game.uiManager->popupUpgradeTransportNew->sparepartContent; },
            .isDone = [&game] { return TrainLine(game).buildState != BuildState::None || TrainLine(game).level > 1; }});
  co_await lead;
  co_await Wait{1};
}
