/*
 * Leads the player to buy the second gate as soon as the money is enough for its price. Run moves
 * the camera and then hands the station, the panel, the row and the test for the purchase to Lead,
 * which is awaited to the end.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using enum TutorialUI::GuideAction;

// A gate under construction has been paid for already, so there is nothing left to teach.
bool TUT_OpenNewGate::SkipCondition(const GameManager& game) const {
  return SecondGate(game).level > 1 || SecondGate(game).buildState == BuildState::Building;
}

bool TUT_OpenNewGate::Fulfilled(const GameManager& game) const {
  return game.activityManager->IsMoneySufficient(SecondGate(game).GetBaseData().upgradePrice) && !game.IS_ON_UI();
}

Routine TUT_OpenNewGate::Run(GameManager& game) {
  // Counts as bought from the moment the build state leaves None, so the step does not wait for
  // the building to end.
  const auto isBought = [&game] {
    return SecondGate(game).isActive || SecondGate(game).buildState != BuildState::None;
  };
  if (isBought()) co_return;
  Routine look = Look(game, &CameraController::FocusOnFirstCounter, AnimationConfig::TUTORIAL_CAM_SPEED_SHORT);
  co_await look;
  // Index 1 picks the same gate in the hall and in the panel. The row is given as a function, so
  // it is looked up when it is asked for and not when the step starts.
  Routine lead = Lead(
      game, {.mood = normal,
             .text = CopyEnum::TUTORIAL_OPEN_NEW_GATE,
             .station = game.counterManager->GetCounterObject(1).object,
             .panel = game.uiManager->popupUpgradeCounterNew,
             .inPanel = [&game] { return game.uiManager->popupUpgradeCounterNew->GetCounterRow(1)->rectTransform; },
             .isDone = isBought});
  co_await lead;
}
