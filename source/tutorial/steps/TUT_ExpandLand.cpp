/*
 * Takes the player to two places in turn, first the expand-land button and then the expedition
 * station, with a line of text and a tap at each. Each camera move is awaited before its text
 * appears, and each tap before the next move. No purchase is checked here: the taps alone carry
 * the step forward.
 */
#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_ExpandLand::Fulfilled(const GameManager& game) const {
  return game.counterManager->isAbleToExpandStation() &&
         game.activityManager->IsMoneySufficient(game.counterManager->expandBuildCost.moneyCost) && !game.IS_ON_UI();
}

Routine TUT_ExpandLand::Run(GameManager& game) {
  constexpr float kMove = AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM;
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  co_await Wait{AnimationConfig::TUTORIAL_START_DELAY};
  Routine lookAtWing = Look(game, &CameraController::FocusOnExpandLandButton, kMove);
  co_await lookAtWing;
  Speak(game, look_up, CopyEnum::TUTORIAL_EXPAND_LAND);
  Routine tap = Tap(game);
  co_await tap;

  // The guide of the first stop is taken down before the camera leaves, so its text does not hang
  // over the second move.
  game.uiManager->tutorialUI->HideGuide();
  Routine lookAtTower = Look(game, &CameraController::FocusOnExpeditionStation, kMove);
  co_await lookAtTower;
  Speak(game, look_up, CopyEnum::TUTORIAL_EXPAND_LAND_2);
  Routine lastTap = Tap(game);
  co_await lastTap;
}
