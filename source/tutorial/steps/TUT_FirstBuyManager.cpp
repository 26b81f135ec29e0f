/*
 * Leads the player to hire the manager of the counter at index 0, once the money covers its price
 * and no UI is open. After a short pause and a camera move, Lead gets the counter, the popup and
 * the hire button as its targets, and the panel is closed when Lead ends.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstBuyManager::Fulfilled(const GameManager& game) const {
  return game.activityManager->IsMoneySufficient(game.counterManager->GetCounterItem(0).managerPrice) &&
         !game.IS_ON_UI();
}

Routine TUT_FirstBuyManager::Run(GameManager& game) {
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  co_await Wait{1};
  Routine look = Look(game, &CameraController::FocusOnFirstCounter, AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  co_await look;
  // The button is looked up inside a lambda, so the row is read when it is needed and not when the
  // step starts. The end test reads isAuto, so opening the popup alone is not enough.
  Routine lead = Lead(
      game, {.mood = think2,
             .text = CopyEnum::TUTORIAL_FIRST_HINT_COUNTER_MANAGER,
             .station = game.counterManager->GetCounterObject(0).object,
             .panel = game.uiManager->popupUpgradeCounterNew,
             .inPanel = [&game] { return game.uiManager->popupUpgradeCounterNew->GetCounterRow(0)->buttonBuyAuto; },
             .isDone = [&game] { return game.counterManager->GetCounterItem(0).isAuto; }});
  co_await lead;
  game.tutorialManager->ClosePanel();
}
