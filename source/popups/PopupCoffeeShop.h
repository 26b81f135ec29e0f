/*
 * Declares a popup that consists of pointers to its texts, buttons, layouts and effects. They are
 * private and start as null, and Bind is the one method that the class overrides.
 */
#pragma once
#include "ui/Popup.h"

// Pointers need no more than these declarations, which keeps the engine's headers out of whoever
// includes this one. Widget and Popup come with ui/Popup.h.
class Animator;
class Bar;
class Button;
class EffectParticle;
class Image;
class Text;

// Coffee time: all income counts more for a while.
class PopupCoffeeShop : public Popup {
private:
  // Defined through BIND in the source file, where the list of names must keep step with the
  // fields below.
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* descText = nullptr;
  Text* multiplierText = nullptr;
  Text* durationText = nullptr;
  Text* activeText = nullptr;
  Text* cooldownText = nullptr;
  Text* watchDescText = nullptr;
  Text* watchHeaderText = nullptr;
  Text* watchButtonText = nullptr;
  Text* videoLoadingText = nullptr;
  Text* videoLoadingDescText = nullptr;
  Text* gemPriceText = nullptr;
  Text* gemButtonText = nullptr;
  Text* gemMaxText = nullptr;
  Text* multiplierBlinkText = nullptr;
  // The texts for earnings come in pairs, one for ads and one for gems.
  Text* currentEarningAdsText = nullptr;
  Text* currentEarningGemsText = nullptr;
  Text* adsEarningResultText = nullptr;
  Text* gemsEarningResultText = nullptr;
  Button* watchButton = nullptr;
  Button* gemButton = nullptr;
  Button* closeButton = nullptr;
  Widget* videoAvailable = nullptr;
  Widget* videoLoading = nullptr;
  Widget* iconWatchVideo = nullptr;
  Widget* activeLayout = nullptr;
  Widget* maxedLayout = nullptr;
  Widget* gemMaxedLayout = nullptr;
  Widget* iconInstantCoffee = nullptr;
  Widget* customer = nullptr;
  Widget* coffeeImage = nullptr;
  Bar* coffeeProgressBar = nullptr;
  Image* coffeeBorder = nullptr;
  Image* barItemPrefab = nullptr;
  EffectParticle* smokeEffect = nullptr;
  EffectParticle* sparklingEffect = nullptr;
  EffectParticle* multiplierEffect = nullptr;
  EffectParticle* useGemsBurstParticle = nullptr;
  Animator* effectMultiplierAnimator = nullptr;
  Animator* boothAnimator = nullptr;
};
