/*
 * Runs the window that offers an income multiplier for a while, against a video or gems. The
 * multiplier itself lives in EarningMultiplierManager: this code reads it for display and asks it
 * for more time after a purchase. Refresh redraws texts, offers and effects on opening, on
 * onMultiplierChange and when the stack count moves, while DoUpdate renews what drifts in between,
 * such as income, video state, countdown and bar. A callback held in onFreeCup turns the watch
 * button into a gift and hides the gem offer until it is taken or the window opens anew.
 */
#include "popups/boosts/PopupCoffeeShop.h"

#include <algorithm>

#include "core/data/EarningMultiplierConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/TweenUtil.h"

BIND(PopupCoffeeShop, Popup, multiplierText, durationText, cooldownText, watchDescText, watchHeaderText,
     watchButtonText, gemPriceText, gemButtonText, multiplierBlinkText, currentEarningAdsText, currentEarningGemsText,
     adsEarningResultText, gemsEarningResultText, watchButton, gemButton, closeButton, videoAvailable, videoLoading,
     iconWatchVideo, activeLayout, maxedLayout, gemMaxedLayout, gemReplacesNote, iconInstantCoffee, coffeeProgressBar,
     coffeeBorder, barItemPrefab, smokeEffect, sparklingEffect, multiplierEffect, useGemsBurstParticle,
     effectMultiplierAnimator, boothAnimator)

void PopupCoffeeShop::Init(UIManager& root) {
  Popup::Init(root);
  watchButton->onClick.Set({this, &PopupCoffeeShop::OnWatchClick});
  gemButton->onClick.Set({this, &PopupCoffeeShop::OnBuyWithGemsClick});
  closeButton->onClick.Set([this] { ClosePopup(); });
  // The subscription also fires while the window is closed; Refresh returns at once then, and
  // ShowPopup catches up by calling it.
  game->earningMultiplierManager->onMultiplierChange.Add({this, &PopupCoffeeShop::Refresh});
}

void PopupCoffeeShop::ShowPopup() {
  // A second call on an open window must stop here, or it would drop a free cup that is still on
  // offer.
  if (isShowing) return;
  Popup::ShowPopup();
  // Cleared before Refresh, because texts and offers both depend on it. OfferForFree therefore has
  // to follow ShowPopup: a callback set earlier is lost here.
  onFreeCup = {};
  Refresh();
  coffeeBar.Set(*coffeeProgressBar, *game->earningMultiplierManager);
  coffeeBar.ShowMarks(*barItemPrefab, game->earningMultiplierManager->GetMaxStack());
}

void PopupCoffeeShop::ClosePopup() {
  if (!isShowing) return;
  // Counts closings through this overload. Code that calls ClosePopup(true) directly, as the gem
  // purchase does on its way to the store, is not counted.
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_coffeeVideoClose);
  ClosePopup(true);
}

void PopupCoffeeShop::DoUpdate(float deltaTime) {
  // A running tutorial holds back all updates here, so the watch button stays as RefreshOffers set
  // it, even with no video loaded.
  if (!isShowing || game->tutorialManager->running) return;
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  // RefreshOffers stores the count it has drawn in shownStack, so the full redraw runs once per
  // change and not on every update.
  if (coffee.GetCurrentStack() != shownStack) Refresh();  // one cup is empty
  ShowIncome();
  const bool hasVideo = HasVideo(*game);
  watchButton->SetInteractable(hasVideo && coffee.IsMultiplierAvailable());
  // The endless punch begun in RefreshOffers rests while the button cannot be pressed.
  TweenUtil::Pause(*watchButton, !watchButton->IsInteractable());
  videoAvailable->SetActive(hasVideo);
  videoLoading->SetActive(!hasVideo);
  cooldownText->SetText(Say(CopyEnum::TIME_FOR, coffee.multiplierTimer->GetString()));
  coffeeBar.Move(*coffeeProgressBar, coffee, deltaTime);
}

// ---- what it shows

void PopupCoffeeShop::Refresh() {
  if (!isShowing) return;
  RefreshTexts();
  RefreshOffers();
  ShowPower();
}

void PopupCoffeeShop::RefreshTexts() {
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  const EarningMultiplierConfig& config = coffee.Config();
  const std::string video = TimeUtil::TimeToString(config.durationPerVideo, TimeUtil::kWordsApart);
  const std::string longest = TimeUtil::TimeToString(config.maxDuration, TimeUtil::kWordsApart);
  // The cast drops a fraction, so 2.5 would read as 2. Both multiplier texts take this string, and
  // ShowPower decides which of them is seen.
  const std::string running = Say(CopyEnum::EARNING_MULTIPLIER_ACTIVE, int(coffee.currentMultiplier));
  multiplierText->SetText(coffee.IsMultiplierActive() ? running : Say(CopyEnum::EARNING_MULTIPLIER_NONE));
  multiplierBlinkText->SetText(running);
  durationText->SetText(Say(CopyEnum::EARNING_MULTIPLIER_DURATION_MAX, longest));
  // The order matters: a free cup wins over the stack count, so the header says so even while
  // earlier cups still run.
  watchHeaderText->SetText(Say(onFreeCup                      ? CopyEnum::FREE
                               : coffee.GetCurrentStack() > 0 ? CopyEnum::EARNING_MULTIPLIER_BUTTON_ADS_HEADER_2
                                                              : CopyEnum::EARNING_MULTIPLIER_BUTTON_ADS_HEADER));
  watchButtonText->SetText(Say(CopyEnum::EARNING_MULTIPLIER_BUTTON_TEXT, config.adsMultiplierValue, video));
  gemPriceText->SetText(TextUtil::GemFormatter(config.gemsMultiplierPrice));
  gemButtonText->SetText(Say(CopyEnum::EARNING_MULTIPLIER_BUTTON_TEXT, config.gemsMultiplierValue, longest));
  ShowIncome();
}

void PopupCoffeeShop::ShowIncome() {
  const EarningMultiplierConfig& config = game->earningMultiplierManager->Config();
  const float running = game->earningMultiplierManager->currentMultiplier;
  // Income per second times 60, before any factor; perMinute applies the factor.
  const double plain = game->earningManager->GetEarningPerSecond() * 60;
  const auto perMinute = [plain](float factor) { return Format("{0}/min", Util::CurrencyToString(plain * factor)); };
  // With 50 a second, 2 running and an offer of 3, now is made from 50 * 60 * 2 = 6000 and next
  // from 9000. With 3 running and an offer of 2, max holds next at 9000, the same as now, and it
  // is hidden.
  const auto show = [&](Text& now, Text& next, float factor) {
    now.SetText(perMinute(running));
    next.SetText(perMinute(std::max(factor, running)));
    next.SetActive(factor > running);  // else it only lasts longer
  };
  show(*currentEarningAdsText, *adsEarningResultText, config.adsMultiplierValue);
  show(*currentEarningGemsText, *gemsEarningResultText, config.gemsMultiplierValue);
}

// With a free cup, the watch button is the one offer. Otherwise the video side shows its maxed
// layout when no room is left, and the gem side when the gem multiplier runs. Turning off useAds
// or useGems hides that button without putting a layout in its place.
void PopupCoffeeShop::RefreshOffers() {
  constexpr int kForever = -1;
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  const bool isFree = bool(onFreeCup), isStrong = coffee.IsGemsMultiplierActive();
  const bool hasRoom = coffee.IsMultiplierAvailable();
  shownStack = coffee.GetCurrentStack();
  // With a maximum of 6 and 2 in use, the hint names 4.
  watchDescText->SetText(hasRoom ? Say(CopyEnum::EARNING_MULTIPLIER_HINT, coffee.GetMaxStack() - shownStack)
                                 : Say(CopyEnum::EARNING_MULTIPLIER_HINT_MAX));
  maxedLayout->SetActive(!isFree && !hasRoom);
  iconWatchVideo->SetActive(!isFree);
  watchButton->SetActive(isFree || (coffee.Config().useAds && hasRoom));
  // An earlier DoUpdate may have disabled the button for want of a video, which a free cup does
  // not need.
  if (isFree) watchButton->SetInteractable(true);
  gemMaxedLayout->SetActive(!isFree && isStrong);
  gemButton->SetActive(!isFree && coffee.Config().useGems && !isStrong);
  // Asks the button itself, so this must come after the SetActive above.
  gemReplacesNote->SetActive(gemButton->IsActive() && coffee.IsMultiplierActive());
  for (Button* button : {watchButton, gemButton})
    if (button->IsActive()) TweenUtil::PopPunch(*button, {}, 0, kForever);
}

void PopupCoffeeShop::ShowPower() {
  constexpr Color kGlow{255, 225, 77};
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  const bool isActive = coffee.IsMultiplierActive(), isStrong = coffee.IsGemsMultiplierActive();
  activeLayout->SetActive(isActive);
  multiplierText->SetActive(!isStrong);
  multiplierBlinkText->SetActive(isStrong);
  iconInstantCoffee->SetActive(isStrong);
  const std::pair<EffectParticle*, bool> effects[] = {
      {smokeEffect, isActive}, {multiplierEffect, isActive}, {sparklingEffect, isStrong}};
  // Show is called on a change alone, so a Refresh in the middle of a running effect leaves it as
  // it is.
  for (auto [effect, on] : effects)
    if (effect->isShowing() != on) effect->Show(on);
  // The gem case is asked first, since isActive alone cannot tell it from a multiplier earned by
  // videos.
  effectMultiplierAnimator->SetTrigger(isStrong ? "GemsMultiplier" : isActive ? "AdsMultiplier" : "None");
  boothAnimator->SetTrigger(isActive ? "Active" : "Idle");
  if (isActive)
    TweenUtil::BlinkColor(*coffeeBorder, kGlow, -1);
  else
    TweenUtil::Kill(*coffeeBorder, true);
}

// ---- buying

void PopupCoffeeShop::OfferForFree(Callback<> onTake) {
  onFreeCup = std::move(onTake);
  // RefreshOffers is about to hide this button and starts tweens on visible buttons without ending
  // old ones, so the punch is ended here.
  TweenUtil::Kill(*gemButton);
  Refresh();
}

void PopupCoffeeShop::OnWatchClick() {
  // Empties the member before the call, so a cup is taken once, and onTake may offer another
  // without having it wiped afterwards.
  const auto onTake = std::exchange(onFreeCup, {});
  // No Refresh on this path: the redraw is left to onMultiplierChange and the stack check in
  // DoUpdate.
  if (!onTake) return game->earningMultiplierManager->AddDurationWithAds();
  onTake();
  Refresh();
}

void PopupCoffeeShop::OnBuyWithGemsClick() {
  constexpr float kBurst = 1.1f;  // s
  EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  const int price = coffee.Config().gemsMultiplierPrice;
  // Stands before the payment, so gems are not spent twice on a multiplier that already runs.
  if (coffee.IsGemsMultiplierActive()) return;
  if (!game->activityManager->IsGemsSufficient(price)) {
    ClosePopup(true);
    return GemSkip::ShowStore(*game);
  }
  // Payment comes first; if it fails, no time is added and no burst is shown.
  if (!game->activityManager->BuyWithGems(price, "Multiplier Video")) return;
  coffee.AddDurationWithGems();
  useGemsBurstParticle->Show(true);
  // The delayed call captures this, so the popup object must still exist 1.1 s later, whether open
  // or closed.
  GetEngine().tweens.Call(kBurst, [this] { useGemsBurstParticle->Show(false); });
}
