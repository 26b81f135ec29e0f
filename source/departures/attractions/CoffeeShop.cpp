/*
 * Shows by particles whether coffee time runs and what paid for it, and opens the earning
 * multiplier popup on a tap. Init has to come first, since both the display and the tap work
 * through game.
 */
#include "departures/attractions/CoffeeShop.h"

#include "core/economy/EarningMultiplierManager.h"
#include "core/startup/GameManager.h"
#include "engine/motion/Effect.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(CoffeeShop, Component, particleAds, particleGems, arrowTutorial)

void CoffeeShop::Init(GameManager& newGame) {
  game = &newGame;
  arrowTutorial->SetActive(false);
}

void CoffeeShop::ActivateCoffee(bool isActive) {
  const bool isPaidWithGems = game->earningMultiplierManager->IsGemsMultiplierActive();
  // The two conditions exclude each other, so at most one effect plays and the other is stopped;
  // when inactive, both stop.
  isActive&& isPaidWithGems ? particleGems->Play() : particleGems->Stop();
  isActive && !isPaidWithGems ? particleAds->Play() : particleAds->Stop();
}

void CoffeeShop::OnPointerClick(const Touch&) {
  const TutorialManager& tutorial = *game->tutorialManager;
  // While a tutorial runs, taps count only in its coffee step.
  if (tutorial.running && tutorial.currTutorial != TutorialEvent::FirstCoffeeTime) return;
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_coffeeVideoBuilding);
  game->uiManager->ShowPopupEarningMultiplier();
  arrowTutorial->SetActive(false);
}
