/*
 * Leads the player to the HR station and through a first, free recruitment. Run switches the
 * station and its popup to the tutorial offer, shows the building, waits for the popup and then
 * for the gacha result. Both places share the offer, so OfferFirstManagers sets them together. The
 * offer is taken back at the end of Run and again in OnStopped.
 */
#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "ground/facilities/HRStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/managers/PopupGachaResult.h"
#include "popups/managers/PopupHrd.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_IntroRecruitment::Fulfilled(const GameManager& game) const {
  return game.featureManager->IsFeatureUnlocked(Feature::SpecialManager) && !game.IS_IN_EVENT_WORLD && !game.IS_ON_UI();
}

// The first recruitment is free, wherever the player begins it.
static void OfferFirstManagers(GameManager& game, bool isFree) {
  game.airportStation->hrStation->SetToTutorial(isFree);
  game.uiManager->popupHrd->SetToTutorial(isFree);
}

// A save may have been written after the recruitment and before the end of this step.
Routine TUT_IntroRecruitment::Run(GameManager& game) {
  // One first manager still locked is enough to run the whole step; it is passed over only when
  // all of them are unlocked.
  const bool isHired = std::ranges::all_of(GachaManager::kFirstManagers, [&game](const char* id) {
    return game.staffManager->GetStaffData(id)->Unlocked();
  });
  if (isHired) co_return;

  // Set before the camera moves, so the offer already stands when the player can reach the popup.
  OfferFirstManagers(game, true);
  Routine look = Look(game, &CameraController::FocusOnHRStation, AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  co_await look;
  game.airportStation->ShowHRStation(true);
  game.airportStation->hrStation->ShowBuilding(true);
  Speak(game, look_up, CopyEnum::TUTORIAL_INTRO_RECRUITMENT);
  PointInPort(game, *game.airportStation->hrStation->sight);
  Routine opened = Opened(game, *game.uiManager->popupHrd);
  co_await opened;

  game.uiManager->tutorialUI->HideGuide();
  PointAt(game, *game.uiManager->popupHrd->recruit.gold.button);
  // The result window marks the recruitment as made, and only then may the offer end.
  Until revealed{[&game] { return game.uiManager->popupGachaResult->isShow; }};
  co_await revealed;
  OfferFirstManagers(game, false);
}

// A Run that is dropped at one of its waits never reaches its last line, so the offer is withdrawn
// here too.
void TUT_IntroRecruitment::OnStopped(GameManager& game) { OfferFirstManagers(game, false); }
