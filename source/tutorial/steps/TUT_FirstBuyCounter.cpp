/*
 * Leads the player to buy the counter at index 0, after the intro is done and while no UI is open.
 * Run first restores two settings and returns early when there is nothing left to teach. Otherwise
 * it moves the camera and hands the rest to Lead, with the same purchase test as the end
 * condition.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstBuyCounter::Fulfilled(const GameManager& game) const {
  return game.tutorialManager->IsDone(TutorialEvent::Intro) && !game.IS_ON_UI();
}

// A save may have been written after the purchase and before the end of this step.
Routine TUT_FirstBuyCounter::Run(GameManager& game) {
  // Building counts as bought: buildState has left None while isActive may still be false, so the
  // step need not wait for the counter to open.
  const auto isBought = [&game] {
    const CounterItem& gate = game.counterManager->GetCounterItem(0);
    return gate.isActive || gate.buildState != BuildState::None;
  };
  // Both settings come before the early return, so a resumed game gets them too; TUT_Intro has
  // switched the settings button off.
  game.uiManager->hud->ToggleButtonSetting(true);
  game.counterManager->isCounterReady = true;
  if (isBought() || game.counterManager->GetCounterItem(1).isActive) co_return;

  Routine look = Look(game, &CameraController::FocusOnFirstCounter, AnimationConfig::TUTORIAL_CAM_SPEED_SHORT);
  co_await look;
  Routine lead = Lead(
      game, {.mood = look_up,
             .text = CopyEnum::TUTORIAL_FIRST_HINT_COUNTER,
             .station = game.counterManager->GetCounterObject(0).object,
             .panel = game.uiManager->popupUpgradeCounterNew,
             .inPanel = [&game] { return game.uiManager->popupUpgradeCounterNew->GetCounterRow(0)->rectTransform; },
             .isDone = isBought});
  co_await lead;
}
