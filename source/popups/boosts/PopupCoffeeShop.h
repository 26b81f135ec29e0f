#pragma once
#include "ui/frame/Popup.h"
#include "ui/panels/CoffeeBar.h"

class Animator;
class Bar;
class Button;
class EffectParticle;
class Image;
class Text;

// Coffee time: all income counts more for a while. A video buys a part of it, gems the whole, and stronger.
class PopupCoffeeShop : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;
  void ShowPopup() override;
  using Popup::ClosePopup;
  void ClosePopup() override;

  void Refresh();
  void OnWatchClick();
  void OfferForFree(Callback<> onTake);  // the next cup, and nothing else, until the window opens again

  Button* watchButton = nullptr;

private:
  void Bind(Binder&) override;
  void RefreshTexts();
  void ShowIncome();
  void RefreshOffers();
  void ShowPower();  // of what runs: steam, lights and customers
  void OnBuyWithGemsClick();

  CoffeeBar coffeeBar;
  int shownStack = 0;  // in videos
  Callback<> onFreeCup;

  Text *multiplierText = nullptr, *durationText = nullptr, *cooldownText = nullptr, *watchDescText = nullptr,
       *watchHeaderText = nullptr, *watchButtonText = nullptr, *gemPriceText = nullptr, *gemButtonText = nullptr,
       *multiplierBlinkText = nullptr, *currentEarningAdsText = nullptr, *currentEarningGemsText = nullptr,
       *adsEarningResultText = nullptr, *gemsEarningResultText = nullptr;
  Button *gemButton = nullptr, *closeButton = nullptr;
  Widget *videoAvailable = nullptr, *videoLoading = nullptr, *iconWatchVideo = nullptr, *activeLayout = nullptr,
         *maxedLayout = nullptr, *gemMaxedLayout = nullptr, *gemReplacesNote = nullptr, *iconInstantCoffee = nullptr;
  Bar* coffeeProgressBar = nullptr;
  Image *coffeeBorder = nullptr, *barItemPrefab = nullptr;
  EffectParticle *smokeEffect = nullptr, *sparklingEffect = nullptr, *multiplierEffect = nullptr,
                 *useGemsBurstParticle = nullptr;
  Animator *effectMultiplierAnimator = nullptr, *boothAnimator = nullptr;
};
