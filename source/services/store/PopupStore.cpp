/*
 * Fills the store's rows, opens it at the wanted place and handles what is tapped. RefreshStore
 * sets every section from the current state of the game, on opening and again after a pack is
 * bought. Purchases with money go from OnIAPButtonClick through IAPHandler to OnPurchaseFinished,
 * whether they began at a gem row, a banner or PopupPromo. Stones are paid for with gems and take
 * their own path through OnElementButtonClick, and the daily gift is shown first and then claimed.
 */
#include "services/store/PopupStore.h"

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ground/scene/AirportStation.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "progression/offers/StarterPackManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/BannerContainer.h"
#include "services/store/EventItemStore.h"
#include "services/store/IAPHandler.h"
#include "services/store/PopupPromo.h"
#include "ui/frame/Toast.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

BIND(PopupStore, Popup, titleText, titleElementText, descElementText, titleIAPText, descIAPText, buttonClose,
     buttonTitle, scrollRect, contentParent, contentElement, contentGem, contentIAPPack, dividerElement, dividerGem,
     prefabIAPItem, elementItemRow, starterPackRow, starterPack2Row, offlineEarningPackRow, marsPackRow, freeRewardItem,
     eventPack1Row, eventPack2Row, bannerContainer)

void PopupStore::Init(UIManager& root) {
  titleText->SetText(Say(CopyEnum::BOOSTERS_HEADER));
  titleElementText->SetText(Say(CopyEnum::ELEMENTS_HEADER));
  descElementText->SetText(Say(CopyEnum::ELEMENTS_SUBHEADER));
  titleIAPText->SetText(Say(CopyEnum::GEMS_HEADER));
  descIAPText->SetText(Say(CopyEnum::GEMS_SUBHEADER));
  buttonTitle->onClick.Set({this, &PopupStore::ScrollToTop});
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  Popup::Init(root);
  object->MoveToFront();
}

void PopupStore::DoUpdate(float) {
  if (!isShowing) return;
  freeRewardItem->UpdateFreeRewardTimer(*game->dailyRewardManager);
  // RefreshBanner decides which of the event rows are active; a hidden one needs no timer.
  for (EventItemStore* row : {eventPack1Row, eventPack2Row})
    if (row->object->IsActive()) row->UpdateTimeLeft();
}

// ---- where it opens

void PopupStore::ShowPopup(bool goToGem, bool goToElement) {
  // Switches sections on and off, which can change the height of the content, so it comes before
  // any scrolling.
  RefreshStore();
  Popup::ShowPopup();
  // A glide left over from before would drag the view away from the place set next.
  scrolling.Kill();
  // 1 is the top and 0 the bottom, where the gems are. While IapPack is locked, goToGem has no
  // effect and the store opens at the top.
  scrollRect->SetNormalized({0, goToGem && IsOpen(Feature::IapPack) ? 0 : 1});
  if (goToElement) ScrollToElement();
}

void PopupStore::ScrollTo(float share) {
  constexpr float kGlide = 0.5f;  // s
  // Two glides at once would pull the view to different places.
  scrolling.Kill();
  scrolling = TweenUtil::ScrollVertical(*scrollRect, share, kGlide);
}

void PopupStore::ScrollToTop() {
  if (scrollRect->Normalized().y < 1) ScrollTo(1);
}
void PopupStore::ScrollToBottom() { ScrollTo(0); }

void PopupStore::ScrollToElement() {
  constexpr float kBelowTop = 150;
  // `spare` is how much taller the content is than the view: the distance between scroll positions
  // 1 and 0.
  const float top = contentParent->Size().y, spare = top - scrollRect->Size().y;
  const float way = top - dividerElement->InParent().Middle().y - kBelowTop;
  // With content 3000 high, a view of 1000 and the divider at 1850, `spare` is 2000 and `way` is
  // 3000 - 1850 - 150 = 1000, so the position is 1 - 1000 / 2000 = 0.5. A divider less than 150
  // below the top gives a negative `way`, which is clamped to the top. If everything fits there is
  // nothing to scroll, and the division is skipped.
  if (spare > 0) scrollRect->SetNormalized({0, 1 - std::clamp(way / spare, 0.f, 1.f)});
}

// ---- what it shows

IAPHandler& PopupStore::Store() const { return *game->main->gameSupport->iapHandler; }
bool PopupStore::IsOpen(Feature::Type feature) const { return game->featureManager->IsFeatureUnlocked(feature); }

void PopupStore::RefreshStore() {
  RefreshFreeReward();
  RefreshElementPacks();
  RefreshBanner();
  RefreshGems();
}

void PopupStore::RefreshFreeReward() {
  DailyRewardManager& rewards = *game->dailyRewardManager;
  freeRewardItem->SetFreeReward(*game, rewards.GetTodayReward(), {this, &PopupStore::OnFreeRewardClick});
  freeRewardItem->UpdateFreeReward(rewards.HasFreeReward());
  freeRewardItem->object->SetActive(IsOpen(Feature::IapPack));
}

void PopupStore::RefreshElementPacks() {
  const auto& packs = game->main->gameConfig->elementPackConfigs;
  const bool isOpen = IsOpen(Feature::Exploration);
  for (int i = 0; i < int(std::size(elementItemRow)); ++i) {
    // Keeps packs[i] in range when fewer packs are configured than there are rows.
    if (i < int(packs.size()))
      elementItemRow[i]->SetElementPackItem(*game, packs[i], {this, &PopupStore::OnElementButtonClick, i});
    elementItemRow[i]->object->SetActive(isOpen);
  }
  dividerElement->SetActive(isOpen);
  contentElement->SetActive(isOpen);
}

void PopupStore::RefreshGems() {
  const bool isOpen = IsOpen(Feature::Store);
  // The enum's value is also the index of the row, so IAPGems1 has to be 0 and the five have to
  // follow one another. OnPurchaseFinished finds the rows in the same way.
  for (int i = int(IAPType::IAPGems1); i <= int(IAPType::IAPGems5); ++i) {
    // Only the first refresh makes rows: at i = 3 with three rows there, the fourth is added.
    // Later the size is 5, which i does not reach, and the rows are just filled anew.
    if (i == int(iapItemRow.size())) iapItemRow.push_back(prefabIAPItem->object->Copy().Get<ItemStore>());
    iapItemRow[i]->SetIAPGem(*game, Store().GetItem(IAPType(i)), {this, &PopupStore::OnIAPButtonClick, IAPType(i)});
    iapItemRow[i]->object->SetActive(isOpen);
  }
  dividerGem->SetActive(isOpen);
  contentGem->SetActive(isOpen);
}

// ---- the banners of the packs

void PopupStore::RefreshBanner() {
  using enum IAPType;
  const IAPHandler& store = Store();
  const StarterPackManager& packs = *game->packManager;
  // Lifts the conditions on the starter and Mars packs only: the event packs still need their
  // event, and a pack already bought stays hidden.
  const bool showAll = game->dbManager->GetDBConfigValue(DBConfigType::ShowAllIapBanner);
  const bool isEvent = game->eventWorldManager->IsOpen();
  const bool isLastCall = packs.ShouldOfferStarterPack2();
  // The order here is the order in which the container gets the banners. Without showAll, the two
  // starter packs exclude each other: IAPStarterPack stands until the last call, IAPStarterPack2
  // from then on, and buying either removes both.
  const struct {
    ItemStore* row;
    IAPType pack;
    bool isOffered;
  } banners[] = {
      {eventPack1Row, IAPEventStarterPack2, isEvent},
      {eventPack2Row, IAPEventStarterPack1, isEvent},
      {starterPackRow, IAPStarterPack, showAll || (!isLastCall && !store.IsPurchased(IAPStarterPack2))},
      {starterPack2Row, IAPStarterPack2, showAll || (isLastCall && !store.IsPurchased(IAPStarterPack))},
      {offlineEarningPackRow, IAPOfflineEarning, true},
      {marsPackRow, IAPMarsPack, showAll || packs.ShouldOfferMarsPack()},
  };
  std::vector<ItemStore*> shown;
  for (auto& [row, pack, isOffered] : banners) {
    const bool isShown = isOffered && !store.IsPurchased(pack);
    row->object->SetActive(isShown);
    if (!isShown) continue;
    FillBanner(*row, pack);
    shown.push_back(row);
  }
  // Handed over anew each time, even when empty, so that a banner bought since the last refresh
  // drops out.
  bannerContainer->Init(shown);
  contentIAPPack->SetActive(IsOpen(Feature::IapPack) && !shown.empty());
}

void PopupStore::FillBanner(ItemStore& row, IAPType pack) {
  const IAPDataItem& item = Store().GetItem(pack);
  const Callback<> onBuy{this, &PopupStore::OnBannerClick, pack};
  switch (pack) {
    case IAPType::IAPStarterPack:
      return row.SetIAPStarterPack(*game, item, onBuy, false);
    case IAPType::IAPStarterPack2:
      return row.SetIAPStarterPack2(*game, item, onBuy);
    case IAPType::IAPOfflineEarning:
      return row.SetIAPOfflineEarning(*game, item, onBuy, false);
    case IAPType::IAPMarsPack:
      return row.SetIAPMarsPack(*game, item, onBuy);
    // The event packs end up here, and RefreshBanner pairs them with EventItemStore rows, which is
    // what makes the cast valid. A new kind of pack needs a case of its own, or its row would be
    // cast to a type it does not have.
    default:
      return static_cast<EventItemStore&>(row).SetIAPEventPack(*game, item, onBuy);
  }
}

void PopupStore::OnBannerClick(IAPType pack) {
  // Noted before the purchase starts. A pack bought from PopupPromo does not pass through here.
  Store().SetSource(pack, IAPSource::Banner);
  OnIAPButtonClick(pack);
  // Counts the tap, whether or not the purchase then succeeds.
  if (pack == IAPType::IAPStarterPack) ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_tapBanner);
  if (pack == IAPType::IAPOfflineEarning)
    ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_offlineUpgrade_tapBanner);
}

// ---- buying

void PopupStore::OnIAPButtonClick(IAPType type) {
  // Stays up until OnPurchaseFinished takes it down, which it does before looking at success.
  uiManager->ShowLoading(true, "Start Iap purchase");
  Store().PurchaseIAP(type, {this, &PopupStore::OnPurchaseFinished, type});
}

// `wanted` was bound when the purchase began; the type that the handler reports is not used.
void PopupStore::OnPurchaseFinished(IAPType wanted, IAPType, bool success) {
  uiManager->ShowLoading(false, "Finish Iap purchase");
  if (!success) return;
  // Values below IAPOfflineEarning are taken for gem packs and index iapItemRow, so the enum has
  // to keep those first. Gems change none of the offers, so this path ends without a refresh.
  if (wanted < IAPType::IAPOfflineEarning)
    return uiManager->ShowGetCrystalParticle(iapItemRow[int(wanted)]->PicturePosition());
  // The banners ask IsPurchased, so this is what removes the pack just bought.
  RefreshStore();
  game->airportStation->RefreshFeature();
  uiManager->hud->ShowIAPPackNotification(true);
  // The purchase may have started in that window, whose offer is now used up.
  uiManager->popupPromo->ClosePopup(true);
  uiManager->ShowToast(Format("{0}\n Purchased", Store().GetItem(wanted).descriptionName), Toast::BIGGER, Toast::GREEN,
                       rectTransform->ScreenPosition());
  game->soundManager->playSFX(SoundManager::SFX::BuyHit);
}

void PopupStore::OnElementButtonClick(int index) {
  const ElementPackConfig& pack = game->main->gameConfig->elementPackConfigs[index];
  if (!game->activityManager->IsGemsSufficient(pack.price)) {
    uiManager->ShowToast(Say(CopyEnum::NOT_ENOUGH_GEMS), Toast::RED);
    // The gems are at the bottom, where the player can get what is missing.
    return ScrollToBottom();
  }
  const float threshold = game->main->gameConfig->generalConfig.boosterConfirmThreshold;
  // Asks first only when the price is a large share of what the player has. With a threshold of 5
  // and a price of 100, 500 gems buy at once, while 499 bring up the dialog.
  if (float(game->userData->gameplayData->currentGems) >= threshold * float(pack.price)) return OnBuyElementPack(index);
  uiManager->ShowConfirmDialog(
      {Say(CopyEnum::BOOSTER_PURCHASE, TextUtil::ToUpper(pack.name), TextUtil::GemFormatter(pack.price)),
       game->assetManager->GetElementPackImage(pack.name),
       {this, &PopupStore::OnBuyElementPack, index}});
}

// Reached straight from the tap or from the dialog; whether the gems suffice was checked before,
// in OnElementButtonClick.
void PopupStore::OnBuyElementPack(int index) {
  game->activityManager->OnBuyElementPack(game->main->gameConfig->elementPackConfigs[index], false);
}

// ---- the gift of the day

void PopupStore::OnFreeRewardClick() {
  DailyRewardManager& rewards = *game->dailyRewardManager;
  if (!rewards.HasFreeReward()) return;
  if (rewards.GetTodayReward().rewardType != RewardType::TimeWarp) return TakeGift();
  // A time warp may call for a warning first, so the claim waits in a callback: nothing is taken
  // until the manager runs TakeGift.
  game->boosterManager->WarnOfEmptyTimeWarp({this, &PopupStore::TakeGift});
}

void PopupStore::TakeGift() {
  DailyRewardManager& rewards = *game->dailyRewardManager;
  // Shown while it is still today's gift, since claiming could change what GetTodayReward returns.
  ShowGift(rewards.GetTodayReward());
  rewards.ClaimCurrentReward();
  freeRewardItem->UpdateFreeReward(false);
}

// Only the effect on the screen; the gift itself comes from ClaimCurrentReward. A reward that is
// neither stone, gems nor time warp is looked up as a booster, and if none is found nothing is
// shown.
void PopupStore::ShowGift(const DailyRewardItem& gift) {
  const vec2 at = freeRewardItem->rectTransform->ScreenPosition();
  // Relies on the stones lying side by side in the enum, from RedElement to YellowElement.
  const bool isStone = gift.rewardType >= RewardType::RedElement && gift.rewardType <= RewardType::YellowElement;
  // While Exploration is locked, a stone falls through to the next branch and shows gem particles
  // instead.
  if (isStone && IsOpen(Feature::Exploration))
    uiManager->ShowGetElementParticle(at, gift.elementType);
  else if (isStone || gift.rewardType == RewardType::Gems)
    uiManager->ShowGetCrystalParticle(at);
  else if (gift.rewardType == RewardType::TimeWarp)
    uiManager->ShowGetCoinParticle(at);
  else if (const auto booster = game->boosterManager->GetBooster(gift.boosterType))
    uiManager->ShowToast(Say(CopyEnum::BOOSTER_ACTIVATED, TextUtil::ToUpper(booster->copyName())), Toast::GREEN);
}
