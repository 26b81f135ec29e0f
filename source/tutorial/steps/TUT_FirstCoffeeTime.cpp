/*
 * Introduces the coffee shop once free coffee is unlocked and no UI is open. The player is first
 * led to open the popup, which then gets a free offer and a second guide laid over it. The offer
 * reports back through a signal, and only after that signal is the multiplier time added.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/AnimationConfig.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "departures/attractions/CoffeeShop.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/scene/AirportStation.h"
#include "popups/boosts/PopupCoffeeShop.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using enum TutorialUI::GuideAction;

bool TUT_FirstCoffeeTime::Fulfilled(const GameManager& game) const {
  return game.featureManager->IsFeatureUnlocked(Feature::FreeCoffee) && !game.IS_ON_UI();
}

Routine TUT_FirstCoffeeTime::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  PopupCoffeeShop& coffee = *game.uiManager->popupCoffeeShop;
  overlay.ShowBlockOverlay(true);
  co_await Wait{2};
  Routine look = Look(game, &CameraController::FocusOnCoffeeShop, AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM);
  co_await look;
  Speak(game, happy, CopyEnum::TUTORIAL_COFFEE_TIME);
  PointInPort(game, *game.airportStation->coffeeShop->object);
  Routine opened = Opened(game, coffee);
  co_await opened;

  // The signal lives in the coroutine's frame and so survives the waits below, which it must,
  // since the popup is given a reference to it.
  Signal taken;
  coffee.OfferForFree(taken);
  // The guide still points at the shop in the port; it goes before the watch button inside the
  // popup is pointed at.
  overlay.HideGuide();
  PointAt(game, *coffee.watchButton);
  co_await Wait{0.5f};
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, happy);
  overlay.SetTutorialChat({-80, 900}, false, Say(CopyEnum::TUTORIAL_COFFEE_TIME_2));
  overlay.ShowBlockOverlay(false);
  game.uiManager->hud->buttonCoffee->SetActive(true);
  co_await taken;
  game.earningMultiplierManager->AddMultiplierDuration();
}
