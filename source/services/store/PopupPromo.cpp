/*
 * Fills and shows the window that offers a single pack, or two for the event. ShowPopup picks one
 * of three parts by the pack, has its rows filled, and only then opens the window. Buying is left
 * to PopupStore, whose handler is bound to the rows on offer and which closes this window after a
 * pack has been bought. While the event part is up, OnFrame renews its timer and closes the window
 * when the event finishes.
 */
#include "services/store/PopupPromo.h"

#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/event/EventWorldManager.h"
#include "progression/offers/StarterPackManager.h"
#include "services/store/EventItemStore.h"
#include "services/store/IAPHandler.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

BIND(PopupPromo, Popup, starterPack, eventPack, marsPack, starterPack1Row, timerText, starterPackHeader,
     starterPack2Row, oldStarterPackRow, offlineEarningPackRow, marsPackRow, eventItemStores, closeButtons)

void PopupPromo::Init(UIManager& root) {
  for (Button* button : closeButtons) button->onClick.Set([this] { ClosePopup(true); });
  Popup::Init(root);
}

const IAPDataItem& PopupPromo::Item(IAPType pack) const { return game->main->gameSupport->iapHandler->GetItem(pack); }
// Binds the pack to the store's own handler, so a tap here gets the same loading screen and the
// same follow-up as one in the store.
Callback<> PopupPromo::Buying(IAPType pack) const {
  return {uiManager->popupStore, &PopupStore::OnIAPButtonClick, pack};
}

void PopupPromo::ShowPopup(IAPType pack) {
  using enum IAPType;
  const bool isEvent = pack == IAPEventStarterPack1 || pack == IAPEventStarterPack2, isMars = pack == IAPMarsPack;
  // Runs whichever pack is shown, the event and Mars ones included.
  game->packManager->StartPack2Countdown();
  if (isEvent)
    ShowEventPacks();
  else if (isMars)
    marsPackRow->SetIAPMarsPack(*game, Item(pack), Buying(pack));
  else
    ShowStarterPacks(pack);
  // Exactly one of the three parts is left active: for IAPMarsPack the values are false, false,
  // true.
  starterPack->SetActive(!isEvent && !isMars);
  eventPack->SetActive(isEvent);
  marsPack->SetActive(isMars);
  Popup::ShowPopup();
  object->MoveToFront();
}

// One covers the other: the last offer stands beside the old one, the vault before both.
void PopupPromo::ShowStarterPacks(IAPType pack) {
  using enum IAPType;
  starterPackHeader->object->SetActive(pack != IAPOfflineEarning);
  starterPack1Row->SetActive(pack == IAPStarterPack);
  starterPack2Row->object->SetActive(pack == IAPStarterPack2);
  offlineEarningPackRow->object->SetActive(pack == IAPOfflineEarning);
  if (pack == IAPStarterPack) {
    starterPackHeader->SetIAPStarterPack(*game, Item(pack), Buying(pack), true);
  } else if (pack == IAPStarterPack2) {
    starterPack2Row->SetIAPStarterPack2(*game, Item(pack), Buying(pack));
    // The old pack is there to compare with, so it gets an empty callback.
    oldStarterPackRow->SetIAPStarterPack(*game, Item(IAPStarterPack), {}, true);
    // With equal prices there is no saving to show, and the old offer is hidden.
    oldStarterPackRow->object->SetActive(Item(pack).GetCurrentPrice() != Item(IAPStarterPack).GetCurrentPrice());
  } else {
    offlineEarningPackRow->SetIAPOfflineEarning(*game, Item(pack), Buying(pack), true);
  }
}

void PopupPromo::ShowEventPacks() {
  // The second pack comes first, as among the banners of the store.
  constexpr IAPType kPacks[] = {IAPType::IAPEventStarterPack2, IAPType::IAPEventStarterPack1};
  for (int i = 0; i < 2; ++i) eventItemStores[i]->SetIAPEventPack(*game, Item(kPacks[i]), Buying(kPacks[i]));
}

void PopupPromo::OnFrame() {
  if (!isShowing || !eventPack->IsActive()) return;
  timerText->SetText(EventItemStore::TimeLeft(*game));
  if (game->eventWorldManager->state == EventWorldState::Finish) ClosePopup(true);
}

void PopupPromo::OnAnimationExit() {
  Popup::OnAnimationExit();
  // Read after the base has run: if the window counts as showing by then, the HUD is left as it
  // is.
  if (!isShowing) uiManager->hud->ShowIAPPackNotification(false);
}
