/*
 * Teaches starting a manager's skill, using the first manager at the first gate. The step waits
 * for the manager to stop being idle there, and explains the effect only if the skill has really
 * started.
 */
#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/scene/AirportStation.h"
#include "ground/staff/Staff.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstStaffSkill::Fulfilled(const GameManager& game) const {
  return FirstManager(game).IsPlaced() && !game.IS_ON_UI();
}

// Nothing to teach once the first manager has left the first gate, as at an event's end, or has been started without
// the guide.
Routine TUT_FirstStaffSkill::Run(GameManager& game) {
  const StaffData& manager = FirstManager(game);
  // Two things must hold: the manager is idle, and the gate's assigned manager is this very
  // object, compared by address. Another manager at the gate therefore ends the wait.
  const auto isWaiting = [&game, &manager] {
    return manager.SaveData->state == StaffState::Idle &&
           game.staffManager->GetAssigned(StationName::GateKeeper, 0) == &manager;
  };
  if (!isWaiting()) co_return;
  Routine look = Look(game, &CameraController::FocusOnCoffeeShop, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  Speak(game, happy2, CopyEnum::TUTORIAL_FIRST_ACTIVATE_STAFF_SKILL);
  PointInPort(game, *game.airportStation->GetStaff(StationName::GateKeeper, 0)->object);
  Until begun{[&isWaiting] { return !isWaiting(); }};
  co_await begun;
  // The wait is also over when the manager has been moved away or replaced, and then there is no
  // effect to explain.
  if (manager.SaveData->state != StaffState::SkillActive) co_return;

  TutorialUI& overlay = *game.uiManager->tutorialUI;
  // Only light and arrow go. The character stays, so that changing its text is enough to carry on.
  overlay.HideSpotlight();
  overlay.HideHintArrow();
  overlay.ChangeTutorialChatText(Say(CopyEnum::TUTORIAL_ACTIVATE_STAFF_SKILL_EFFECT));
  Routine tap = Tap(game, 0.3f);
  co_await tap;
}
