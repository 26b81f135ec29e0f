/*
 * Presents the offline earnings in one of two layouts, offers a video that adds to them and a
 * purchase that raises the time cap. ShowPopup works out the three amounts, writes them to both
 * layouts and picks the visible one; DoUpdate then picks again each frame and keeps the video and
 * shop buttons in step with what is available. The amounts stay in fields until ClosePopup zeroes
 * them, so the video reward and the close button read them before they close. Only the video's
 * bonus is paid out here.
 */
#include "popups/offline/PopupOfflineEarning.h"

#include <algorithm>
#include <cmath>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/offers/StarterPackManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

BIND(PopupOfflineEarning, Popup, defaultLayout, upgradedLayout, videoAvailable, videoLoading, videoAvailable1,
     videoLoading1, buyIAPAvailable, buyIAPLoading, objEventPassengerSent, PermanentBoosterDefaultRoot,
     PermanentBoosterUpgradedRoot, titleText, descText, earningText, doubleEarnText, capMaxText, multiplierText,
     videoLoadingText, videoLoadingDescText, upgradedEarningText, upgradedDoubleEarnText, upgradedDescText,
     upgradedCapMaxText, upgradedMultiplierText, videoLoadingText1, videoLoadingDescText1, buyIAPTitleText,
     iapLoadingText, iapLoadingDescText, iapPriceText, iapEarningText, iapDescText, iapCapMaxText,
     textPassengersOfflineDesc, textTotalpassengerSentOffline, PermanentBoosterDefaultEffectText,
     PermanentBoosterUpgradedEffectText, progressOfflineImage, upgradedProgressOfflineImage, watchVideoButton,
     watchVideoButton1, closeButton, closeButton1, buyIAPButton, watchVideoButtonAnim, watchVideoButton1Anim,
     buyIAPButtonAnim, iapAnim, colorTextNormal, colorTextIncreased)

std::array<PopupOfflineEarning::Sheet, 2> PopupOfflineEarning::Sheets() const {
  // The order counts: CurrentSheet uses 0 for the default layout and 1 for the upgraded one. The
  // fields are filled by position, so a new member in Sheet needs its value at the same place in
  // both. The pointers are read on each call, which therefore has to come after Bind.
  return {Sheet{defaultLayout, descText, earningText, doubleEarnText, capMaxText, multiplierText, progressOfflineImage,
                0, PermanentBoosterDefaultRoot, PermanentBoosterDefaultEffectText, watchVideoButton, closeButton,
                videoAvailable, videoLoading, videoLoadingText, videoLoadingDescText, watchVideoButtonAnim},
          Sheet{upgradedLayout, upgradedDescText, upgradedEarningText, upgradedDoubleEarnText, upgradedCapMaxText,
                upgradedMultiplierText, upgradedProgressOfflineImage, 15, PermanentBoosterUpgradedRoot,
                PermanentBoosterUpgradedEffectText, watchVideoButton1, closeButton1, videoAvailable1, videoLoading1,
                videoLoadingText1, videoLoadingDescText1, watchVideoButton1Anim}};
}

// The bool serves as the index, false for 0 and true for 1. It is right only after ChooseSheet has
// set which layout is active.
PopupOfflineEarning::Sheet PopupOfflineEarning::CurrentSheet() const { return Sheets()[upgradedLayout->IsActive()]; }

void PopupOfflineEarning::Init(UIManager& root) {
  for (const Sheet& sheet : Sheets()) {
    sheet.loadingTitle->SetText(Say(CopyEnum::BOOST_VIDEO_FETCHING_HEADER));
    sheet.loadingDesc->SetText(Say(CopyEnum::BOOST_VIDEO_FETCHING_DESC));
    // Stays off until DoUpdate finds a video while the window is showing.
    sheet.watchVideo->SetInteractable(false);
    sheet.close->onClick.Set({this, &PopupOfflineEarning::OnCloseButton});
  }
  // Each layout names its own ad placement, so these two are wired outside the loop.
  watchVideoButton->onClick.Set({this, &PopupOfflineEarning::OnWatchVideoPressed, "Offline Earning Basic"});
  watchVideoButton1->onClick.Set({this, &PopupOfflineEarning::OnWatchVideoPressed, "Offline Earning IAP"});
  buyIAPButton->onClick.Set({this, &PopupOfflineEarning::OnBuyIAP});
  buyIAPTitleText->SetText(Say(CopyEnum::OFFLINEEARNING_BUTTON_BUY_HEADER));
  iapLoadingText->SetText(Say(CopyEnum::OFFLINEEARNING_BUTTON_FETCHING_HEADER));
  iapLoadingDescText->SetText(Say(CopyEnum::OFFLINEEARNING_BUTTON_FETCHING_TEXT));
  // Stays off until DrawAttentionToPack needs it; SetTrigger is called only after it has been
  // enabled there.
  iapAnim->SetEnabled(false);
  Popup::Init(root);
}

void PopupOfflineEarning::DoUpdate(float) {
  if (!isShowing) return;
  // Chosen again each frame, so a cap that is raised or an event that ends while the window is
  // open changes the layout at once. It has to come before CurrentSheet, which reads the result.
  ChooseSheet();
  const GameSupport& support = *game->main->gameSupport;
  const bool hasVideo = HasVideo(*game);
  const Sheet sheet = CurrentSheet();
  sheet.watchVideo->SetInteractable(hasVideo);
  sheet.available->SetActive(hasVideo);
  sheet.loading->SetActive(!hasVideo);
  sheet.videoAnim->SetEnabled(hasVideo);

  // The shop buttons belong to neither sheet and depend on the store being initialized, not on a
  // video.
  const bool isShopOpen = support.iapHandler->iapInitialized;
  buyIAPButton->SetInteractable(isShopOpen);
  buyIAPAvailable->SetActive(isShopOpen);
  buyIAPLoading->SetActive(!isShopOpen);
  buyIAPButtonAnim->SetEnabled(isShopOpen);
}

// ---- what it shows

static CopyEnum Title(int world) {
  switch (World(world)) {
    case World::Event:
      return CopyEnum::OFFLINEEARNING_HEADER_EVENT;
    case World::Mars:
      return CopyEnum::OFFLINEEARNING_HEADER_MARS;
    default:
      return CopyEnum::OFFLINEEARNING_HEADER_EARTH;
  }
}

// The coins of an event that is over go with it.
bool PopupOfflineEarning::HasOffers() const { return !game->IS_IN_EVENT_WORLD || game->eventWorldManager->IsJoined(); }

void PopupOfflineEarning::ChooseSheet() {
  // Two cases share the upgraded layout: the bigger cap is already owned, or there is nothing to
  // offer. In the second case its video button is hidden as well. The default layout needs no such
  // step, since it never shows without offers.
  const bool isUpgraded = game->userData->gameplayData->offlineEarningDurationCap > 0 || !HasOffers();
  defaultLayout->SetActive(!isUpgraded);
  upgradedLayout->SetActive(isUpgraded);
  watchVideoButton1->SetActive(HasOffers());
}

// Whole hours, rounded down: 7200 s gives 2, and so does 10000 s. The argument is in seconds,
// while most times in this window are in ms.
static std::string MaxHours(int64_t seconds) { return TextUtil::ToUpper(Say(CopyEnum::TIME_MAX_HOUR, seconds / 3600)); }

void PopupOfflineEarning::ShowPopup(double newEarning, int64_t offlineTime, bool updateValueOnly) {
  const PlayerData& player = *game->userData->gameplayData;
  const OfflineEarningConfig& config = game->main->gameConfig->offlineEarningConfig;
  const bool isUpgraded = player.offlineEarningDurationCap > 0;
  // Both caps are kept in seconds and turned into ms here, to compare with offlineTime. A player's
  // own cap replaces the configured one rather than adding to it.
  const int64_t cap = (isUpgraded ? player.offlineEarningDurationCap : config.durationCap) * TimeUtil::secondMS;
  const bool isFull = offlineTime >= cap;
  earning = newEarning;
  // With an earning of 100 and a multiplier of 3, the bonus is 200 and the total 300. The earning
  // is rounded before the bonus is added, so that the total builds on the same figure the player
  // sees. The bonus itself stays unrounded, and that is what the video pays.
  bonusEarning = earning * config.multiplierWatchVideo - earning;
  doubleEarning = Util::Round(Util::Round(earning, 2) + bonusEarning, 2);

  titleText->SetText(Say(Title(player.currentWorld)));
  // Reads earning and doubleEarning, so both must be set by now.
  ShowAmounts(offlineTime, cap);
  ChooseSheet();

  const bool isOnEarth = game->IsIn(World::Earth);
  const bool ownsPack = game->main->gameSupport->iapHandler->IsPurchased(IAPType::IAPOfflineEarning);
  // The price and the amount of the pack are worked out only for players who could still use it.
  if (!isUpgraded && !ownsPack) RefreshIAPText();
  if (isOnEarth) ++GamePlayData(*game).user_ui_offlineEarningPopUp;
  // With updateValueOnly the texts and the layout change, but the window is not opened again. The
  // counters and the hint below still run.
  if (!updateValueOnly) Popup::ShowPopup();
  // The pack is pointed out only when the vault has run full, the pack is not owned, there are
  // offers and the store is unlocked. The offer is counted under the same conditions, and only on
  // Earth.
  if (ownsPack || !isFull || !HasOffers() || !game->featureManager->IsFeatureUnlocked(Feature::Store)) return;
  DrawAttentionToPack();
  if (isOnEarth) ++GamePlayData(*game).user_offlineUpgrade_appearOfferPopUp;
}

// Several absences together may be longer than the vault lasts for each.
void PopupOfflineEarning::ShowAmounts(int64_t offlineTime, int64_t cap) {
  constexpr float kLeastHeight = 50;  // of the filling
  const float factor = game->main->gameConfig->offlineEarningConfig.multiplierWatchVideo;
  const float bonus = game->permanentBoosterManager->GetPower(PermanentBoosterType::OfflineEarningUpgrade);
  // A booster above zero changes the colour of the amounts and shows its effect; at zero both
  // sheets fall back to the normal colour.
  const Color color = bonus > 0 ? colorTextIncreased : colorTextNormal;
  const std::string amount = Util::CurrencyToString(Util::Round(earning, 2));
  // Both sheets are filled, not just the visible one, because DoUpdate may switch between them
  // while the window is open.
  for (const Sheet& sheet : Sheets()) {
    sheet.multiplier->SetText(TextUtil::ToUpper(Say(CopyEnum::OFFLINEEARNING_BUTTON, factor)));
    sheet.earning->SetText(TextUtil::Coin4Formatter(amount, game->IS_IN_EVENT_WORLD));
    // Only a time that matches the cap exactly gets the vault text; a longer sum of absences gets
    // the plain description with its full time.
    sheet.desc->SetText(Say(offlineTime == cap ? CopyEnum::OFFLINEEARNING_VAULT : CopyEnum::OFFLINEEARNING_DESC,
                            TimeUtil::TimeToString(offlineTime, TimeUtil::kLettersNoDays)));
    sheet.capMax->SetText(MaxHours(cap / TimeUtil::secondMS));
    sheet.doubleEarn->SetText(Util::CurrencyToString(doubleEarning));
    // The share of the cap is limited to 1 and scaled to the picture without its foot. A picture
    // 315 high with a foot of 15, at half the cap, gives 300 * 0.5 = 150. At a tenth it would be
    // 30, which the next line lifts to 50 so that some filling can be seen. The cap is the divisor
    // and must be above zero.
    const float height = (sheet.progress->Size().y - sheet.foot) * std::min(float(offlineTime) / float(cap), 1.f);
    sheet.progress->SetPosition({0, std::max(height, kLeastHeight)});
    sheet.bonus->SetActive(bonus > 0);
    sheet.bonusEffect->SetText(Say(CopyEnum::PERMANENTUPGRADE_EFFECT_BONUS, bonus));
    for (Text* text : {sheet.earning, sheet.doubleEarn}) text->SetColor(color);
  }
  // This text is not part of a sheet, so the loop does not reach it.
  iapEarningText->SetColor(color);
}

void PopupOfflineEarning::DrawAttentionToPack() {
  constexpr float kDelay = 0.7f;  // s
  iapAnim->SetEnabled(true);
  // The window may have been closed during the delay, hence the check before the trigger.
  GetEngine().tweens.Start(*object).Wait(kDelay).OnEnd([this] {
    if (isShowing) iapAnim->SetTrigger("IAP");
  });
}

void PopupOfflineEarning::ShowEventOfflinePassengers(int totalPassengersSent) {
  // ClosePopup hides this block again, so it has to be asked for at each showing that needs it.
  objEventPassengerSent->SetActive(game->IS_IN_EVENT_WORLD);
  textPassengersOfflineDesc->SetText(Say(CopyEnum::OFFLINEEARNING_PEOPLE));
  textTotalpassengerSentOffline->SetText(Util::CountToString(totalPassengersSent));
}

void PopupOfflineEarning::ShowNewVault(int64_t time) {
  // Writes over texts that ShowPopup sets as well, so it must be called after it. The description
  // changes on the upgraded sheet alone.
  titleText->SetText(TextUtil::ToUpper(Say(CopyEnum::PACK_OFFLINE_EARNING_TITLE)));
  upgradedDescText->SetText(Say(CopyEnum::TIMEWARP_SUBHEADER, TimeUtil::TimeToString(time, TimeUtil::kLettersNoDays)));
}

void PopupOfflineEarning::RefreshIAPText() {
  const IAPDataItem& pack = game->main->gameSupport->iapHandler->GetItem(IAPType::IAPOfflineEarning);
  const int cap = pack.config.amount;  // s
  // The same number of seconds goes in for both arguments, which gives the figure for a vault that
  // is completely full.
  const double full = game->earningManager->CalculateOfflineEarningIf(cap, cap);
  iapEarningText->SetText(TextUtil::Coin4Formatter(Util::CurrencyToString(full), game->IS_IN_EVENT_WORLD));
  iapPriceText->SetText(pack.GetCurrentPrice());
  iapCapMaxText->SetText(MaxHours(cap));
  iapDescText->SetText(Say(CopyEnum::PACK_OFFLINE_EARNING_DESC));
}

// ---- the bigger vault

void PopupOfflineEarning::OnBuyIAP() {
  uiManager->ShowLoading(true, "Start Purchase IAP");
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  // The source is set before the purchase starts, so that it is in place by the time the store
  // answers.
  store.SetSource(IAPType::IAPOfflineEarning, IAPSource::Popup);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_offlineUpgrade_tapOfferPopUp);
  store.PurchaseIAP(IAPType::IAPOfflineEarning, {this, &PopupOfflineEarning::OnPurchaseFinished});
}

// The window shows the full vault already.
void PopupOfflineEarning::OnPurchaseFinished(IAPType bought, bool success) {
  constexpr float kFill = 0.5f;  // s
  // Comes before the checks, so that a failed purchase or a closed window does not leave the
  // loading screen up.
  uiManager->ShowLoading(false, "Purchase IAP Finish");
  if (!success || bought != IAPType::IAPOfflineEarning || !isShowing) return;
  Image& vault = *upgradedProgressOfflineImage;
  // The target is the height ShowAmounts gave the picture, so it has to be read before the picture
  // is set to 0. The tween is kept in filling so that ClosePopup can stop it.
  const float full = vault.Position().y;
  vault.SetPosition({0, 0});
  filling = GetEngine().tweens.Start(vault).MoveY(full, kFill, Easing::Linear).OnEnd([this] {
    game->soundManager->playSFX(SoundManager::SFX::BuyMilestone);
  });
}

// ---- the video, and the way out

void PopupOfflineEarning::OnWatchVideoPressed(const char* placement) {
  // One callback clears the flag and the other sets it. OnGiveRewardVideoAds pays only when it
  // finds the flag set.
  game->main->gameSupport->adsHandler->ShowRewardedVideo(
      placement, [this] { isGiveRewardDoubleEarning = false; }, [this] { isGiveRewardDoubleEarning = true; },
      {this, &PopupOfflineEarning::OnGiveRewardVideoAds});
}

// In whole percent.
static float BonusOf(const EarningManager& earnings) {
  // A multiplier of 1.126 gives 12.6, and adding 0.5 before the floor makes it 13. Multipliers
  // below 1 count as 0 percent.
  return std::floor(std::max(earnings.GetPermanentOfflineEarningMultiplier() - 1, 0.f) * 100 + 0.5f);
}

void PopupOfflineEarning::OnGiveRewardVideoAds() {
  // The flag is taken back as it is read, so one video pays once. A window closed in the meantime
  // pays nothing, since its amounts are gone.
  if (!std::exchange(isGiveRewardDoubleEarning, false) || !isShowing) return;
  // Only the bonus is added, though the toast shows the total: with 100 earned and a bonus of 200,
  // the wallet gets 200 and the player reads 300.
  game->activityManager->AddMoney(bonusEarning, true);
  const vec2 at = CurrentSheet().progress->ScreenPosition();
  uiManager->ShowToast("+" + Util::CurrencyToString(doubleEarning), Toast::BIGGER, Toast::GREEN, at, {}, false,
                       BonusOf(*game->earningManager));
  uiManager->ShowGetCoinParticle(at, true);
  game->soundManager->playSFX(SoundManager::SFX::GetMoney);
  OfferPack();
  ClosePopup();
}

// Every few times.
void PopupOfflineEarning::OfferPack() {
  using enum IAPType;
  if (!HasOffers() || !game->packManager->ShouldShowPackPopupOffer()) return;
  const bool isEvent = game->eventWorldManager->IsJoined();
  // The first match wins. HasOffers has already ruled out an event world that is not joined, so
  // the second case means a world other than Earth and the event. On Earth the pack manager
  // decides between the two starter packs.
  const IAPType pack = isEvent                                        ? IAPEventStarterPack1
                       : !game->IsIn(World::Earth)                    ? IAPMarsPack
                       : game->packManager->ShouldOfferStarterPack2() ? IAPStarterPack2
                                                                      : IAPStarterPack;
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  if (!game->featureManager->IsFeatureUnlocked(Feature::IapPack) || store.IsPurchased(pack)) return;
  // Owners of the second starter pack are not offered the first one any more.
  if (pack == IAPStarterPack && store.IsPurchased(IAPStarterPack2)) return;
  store.SetSource(pack, IAPSource::PopupOfflineEarning);
  // The promo opens with the first event pack, but the second one gets the same source, so both
  // are marked alike.
  if (isEvent) store.SetSource(IAPEventStarterPack2, IAPSource::PopupOfflineEarning);
  uiManager->popupPromo->ShowPopup(pack);
}

void PopupOfflineEarning::OnCloseButton() {
  if (!isShowing) return;
  // No money is added here, the toast only shows the amount. It has to come before ClosePopup,
  // which sets the earning to 0.
  uiManager->ShowToastCash(Util::Round(earning, 2), CurrentSheet().progress->ScreenPosition(),
                           BonusOf(*game->earningManager));
  game->soundManager->playSFX(SoundManager::SFX::GetMoney);
  OfferPack();
  ClosePopup();
  if (game->IsIn(World::Earth)) ++GamePlayData(*game).user_ui_claimOfflineEarning_earth_world;
  if (game->IsIn(World::Mars)) ++GamePlayData(*game).user_ui_claimOfflineEarning_mars_world;
}

void PopupOfflineEarning::ClosePopup() {
  // Everything tied to this showing ends here: the filling stops, and the flag and the amounts are
  // cleared so that a late video callback finds nothing to pay.
  filling.Kill();
  isGiveRewardDoubleEarning = false;
  earning = bonusEarning = doubleEarning = 0;
  objEventPassengerSent->SetActive(false);
  game->activityManager->ResetHUDMoney();  // with what was earned
  Popup::ClosePopup(true);
}
