/*
 * Declares the store window and the purchase path that PopupPromo shares with it. The public
 * methods open, scroll and refresh it; the private ones fill one section each or answer a tap. The
 * rows hold callbacks into this object, so it has to outlive them.
 */
#pragma once
#include <vector>

#include "core/economy/Feature.h"
#include "engine/motion/Tween.h"
#include "ui/frame/Popup.h"

class BannerContainer;
class Button;
class EventItemStore;
class IAPHandler;
class ItemStore;
class Scroll;
class Text;
enum class IAPType;
struct DailyRewardItem;

// The store: gems, packs, stones and the gift of the day.
class PopupStore : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;

  using Popup::ShowPopup;
  // If both are set, goToElement wins, as it scrolls last. With neither, the store opens at the
  // top.
  void ShowPopup(bool goToGem, bool goToElement);
  void ScrollToTop();
  void ScrollToBottom();  // to the gems
  // Needed whenever a purchase or an unlocked feature changes what is on offer; the ShowPopup
  // above does it by itself.
  void RefreshStore();
  void RefreshFreeReward();

  void OnIAPButtonClick(IAPType type);  // buys with money, for every window that offers something

private:
  void Bind(Binder&) override;

  void RefreshElementPacks();
  void RefreshGems();
  void RefreshBanner();
  // For an event pack, `row` must really be an EventItemStore.
  void FillBanner(ItemStore& row, IAPType pack);
  bool IsOpen(Feature::Type feature) const;
  IAPHandler& Store() const;

  // `share` runs from 0 at the bottom to 1 at the top.
  void ScrollTo(float share);
  void ScrollToElement();

  void OnBannerClick(IAPType pack);
  void OnPurchaseFinished(IAPType wanted, IAPType bought, bool success);
  void OnElementButtonClick(int index);
  void OnBuyElementPack(int index);
  void OnFreeRewardClick();
  void TakeGift();
  void ShowGift(const DailyRewardItem& gift);

  std::vector<ItemStore*> iapItemRow;  // of the gems, made when they are first needed
  // Kept so that a new glide or a fresh opening can stop the one under way.
  Tween scrolling;

  Text* titleText = nullptr;
  Text* titleElementText = nullptr;
  Text* descElementText = nullptr;
  Text* titleIAPText = nullptr;
  Text* descIAPText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonTitle = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* contentParent = nullptr;
  Widget* contentElement = nullptr;
  Widget* contentGem = nullptr;
  Widget* contentIAPPack = nullptr;
  Widget* dividerElement = nullptr;
  Widget* dividerGem = nullptr;
  // Copied for each gem row, and not filled itself.
  ItemStore* prefabIAPItem = nullptr;
  // Configured packs beyond the third have no row and are not shown.
  ItemStore* elementItemRow[3] = {};
  ItemStore* starterPackRow = nullptr;
  ItemStore* starterPack2Row = nullptr;
  ItemStore* offlineEarningPackRow = nullptr;
  ItemStore* marsPackRow = nullptr;
  ItemStore* freeRewardItem = nullptr;
  EventItemStore* eventPack1Row = nullptr;
  EventItemStore* eventPack2Row = nullptr;
  BannerContainer* bannerContainer = nullptr;
};
