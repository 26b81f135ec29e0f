/*
 * Introduces the VIP with a first gift of fixed size. The car is called before the camera moves to
 * it, and the player is pointed to it only when it is available. Opening the popup brings up a
 * special offer, whose claim comes back through a signal and leads straight to the gift.
 */
#include "core/data/AnimationConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/CameraController.h"
#include "popups/managers/PopupVIP.h"
#include "progression/offers/VIPCar.h"
#include "progression/offers/VIPManager.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstVIP::Fulfilled(const GameManager& game) const {
  return game.featureManager->IsFeatureUnlocked(Feature::VIP) && !game.IS_ON_UI();
}

// The first gift is always the same, and free.
static void GiveFirstGift(GameManager& game, int gems) {
  // The whole gift is given without a wait in between: the VIP is put away and the next one timed
  // before the gems are added and shown.
  game.vipManager->HideVIP();
  game.vipManager->SetNextVIPTimer();
  game.activityManager->AddGems(gems, "VIP");
  game.uiManager->ShowToastCrystal(gems, game.uiManager->popupVIP->GetParticlePosition());
  game.soundManager->playSFX(SoundManager::SFX::GetCrystal);
  game.uiManager->popupVIP->OnGiveRewardCallback();
}

Routine TUT_FirstVIP::Run(GameManager& game) {
  constexpr int kGems = 15;
  PopupVIP& offer = *game.uiManager->popupVIP;
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  game.vipManager->ShowVIP();
  Routine look = Look(game, &CameraController::FocusOnVIPCar, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  co_await Wait{1};
  Speak(game, happy2, CopyEnum::TUTORIAL_FIRST_VIP);
  // The text may show while the car is still coming, but the pointer has to wait until it can be
  // used.
  Until arrived{[&game] { return game.vipManager->vipCar->isAvailable; }};
  co_await arrived;
  PointInPort(game, *game.vipManager->vipCar->object);
  Routine opened = Opened(game, offer);
  co_await opened;

  Signal claimed;
  // The amount shown in the offer and the amount paid below are the same constant, so they cannot
  // drift apart.
  offer.ShowTutorialOffer(kGems, claimed);
  game.uiManager->tutorialUI->HideAll();
  co_await claimed;
  GiveFirstGift(game, kGems);  // the step ends with it: a kill in between must not pay twice
}

// The popup may still show the tutorial offer when the step is stopped before the claim, so it is
// closed here.
void TUT_FirstVIP::OnStopped(GameManager& game) { game.uiManager->popupVIP->ClosePopup(); }
