/*
 * Leads the player to place the first manager at the first gate. Run ends at once if the manager
 * is already placed; otherwise it moves the camera, shows the outlines of the staff places and
 * lets Lead guide from the place to the picker. OnFinished then refreshes the features, closes the
 * picker and starts the timer for free recruitment.
 */
#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "ground/staff/Staff.h"
#include "popups/managers/PopupStaffPicker.h"
#include "popups/managers/StaffSelectorItem.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

// Not before the place at the first gate can be taken: the guide points at it.
bool TUT_FirstStaffManager::Fulfilled(const GameManager& game) const {
  // The manager must be unlocked and the first counter must already run on its own, which is what
  // TUT_FirstBuyManager waits for.
  return FirstManager(game).Unlocked() && game.counterManager->GetCounterItem(0).isAuto && !game.IS_ON_UI();
}

Routine TUT_FirstStaffManager::Run(GameManager& game) {
  const auto isPlaced = [&game] { return FirstManager(game).IsPlaced(); };
  if (isPlaced()) co_return;
  Routine look = Look(game, &CameraController::FocusOnCoffeeShop, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  // The outlines come before the guide, which is aimed at one of these places.
  game.airportStation->ShowAllStaffSilhouette(true);
  // The same test that allowed the early return also ends the guide. The first item of the list is
  // looked up inside the lambda, so the list has to be filled only by the time it is called.
  Routine lead =
      Lead(game, {.mood = happy2,
                  .text = CopyEnum::TUTORIAL_ASSIGN_STAFF,
                  .station = game.airportStation->GetStaff(StationName::GateKeeper, 0)->object,
                  .panel = game.uiManager->popupStaffPicker,
                  .inPanel = [&game] { return game.uiManager->popupStaffPicker->ItemList[0]->object->Get<Widget>(); },
                  .isDone = isPlaced});
  co_await lead;
}

// From now on free recruitments are announced.
void TUT_FirstStaffManager::OnFinished(GameManager& game) {
  game.uiManager->RefreshFeature();
  game.uiManager->popupStaffPicker->ClosePopup(true);
  game.gachaManager->InitializeFreeGachaTimer();
}
