#pragma once
#include "ui/frame/Popup.h"

class Button;
class Scroll;
class Text;

// The store: gems, packs, stones and gifts.
class PopupStore : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(bool /*goToGem*/, bool /*goToElement*/) {}
  void ScrollToBottom() {}
  void RefreshStore(bool /*resetScroll*/) {}

private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* titleElementText = nullptr;
  Text* descElementText = nullptr;
  Text* titleIAPText = nullptr;
  Text* descIAPText = nullptr;
  Text* titleBoosterText = nullptr;
  Text* descBoosterText = nullptr;
  Text* titleTimeWarpText = nullptr;
  Text* descTimeWarpText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonTitle = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* contentParent = nullptr;
  Widget* contentElement = nullptr;
  Widget* contentGem = nullptr;
  Widget* contentIAPPack = nullptr;
  Widget* dividerElement = nullptr;
  Widget* dividerGem = nullptr;
  Widget* contentBooster = nullptr;
  Widget* contentTimeWarp = nullptr;
  Widget* dividerBooster = nullptr;
  Widget* dividerTimeWarp = nullptr;
  Component* prefabIAPItem = nullptr;
  Component* elementItemRow[3] = {};
  Component* starterPackRow = nullptr;
  Component* starterPack2Row = nullptr;
  Component* offlineEarningPackRow = nullptr;
  Component* marsPackRow = nullptr;
  Component* freeRewardItem = nullptr;
  Component* eventPack1Row = nullptr;
  Component* eventPack2Row = nullptr;
  Component* bannerContainer = nullptr;
};
