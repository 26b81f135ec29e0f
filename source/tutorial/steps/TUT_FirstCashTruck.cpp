#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/attractions/FlyingItemStation.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstCashTruck::SkipCondition(const GameManager& game) const {
  return GamePlayData(game).user_ui_taptruck > 0;
}

// Not before a truck is there: on the second world the next one may take minutes, and the guide would hold the player.
bool TUT_FirstCashTruck::Fulfilled(const GameManager& game) const {
  return game.flyingItemManager->IsReadyToCollect() && game.IsSystemComplete() && !game.IS_ON_UI();
}

// Taps on trucks are counted on the first world only; elsewhere the truck that leaves tells.
Routine TUT_FirstCashTruck::Run(GameManager& game) {
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  co_await Wait{AnimationConfig::TUTORIAL_START_DELAY};
  Routine look = Look(game, &CameraController::FocusOnCashTruck, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  Speak(game, look_up, CopyEnum::TUTORIAL_CASH_TRUCK);
  PointInPort(game, *game.flyingItemManager->flyingItemStationObject->object);
  int waiting = 0;
  Until claimed{[&game, &waiting] {
    const int before = std::exchange(waiting, game.flyingItemManager->GetUserHasItem());
    return waiting < before || GamePlayData(game).user_ui_taptruck > 0;
  }};
  co_await claimed;
}
