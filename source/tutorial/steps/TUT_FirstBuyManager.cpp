#include "tutorial/TutorialSteps.h"

#include "core/ActivityManager.h"
#include "core/AnimationConfig.h"
#include "core/GameManager.h"
#include "framework/CopyEnum.h"
#include "ground/CameraController.h"
#include "ground/CounterItem.h"
#include "ground/CounterManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/UIManager.h"
#include "ui/UpgradeCounterPopupNew.h"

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
  Routine lead = Lead(game, {.mood = think2,
                             .text = CopyEnum::TUTORIAL_FIRST_HINT_COUNTER_MANAGER,
                             .station = {{300, 248}, {-72, 63}, {-72, 300}},
                             .panel = game.uiManager->popupUpgradeCounterNew,
                             .inPanel = {{300, 216}, {332, 396}, {332, 650}},
                             .isDone = [&game] { return game.counterManager->GetCounterItem(0).isAuto; }});
  co_await lead;
  game.tutorialManager->ClosePanel();
}
