// Shortcuts of the heads-up display to the packs on offer.
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/worlds/World.h"
#include "progression/event/EventWorldManager.h"
#include "progression/offers/StarterPackManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPHandler.h"
#include "services/store/PopupPromo.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/OverlayNotification.h"

using enum IAPType;

// Both starter notices share one handler, which finds out for itself which pack to open.
void HUD::InitPacks() {
  iapPackNotification->Init({this, &HUD::ButtonIAPPackPressed});
  iapPack2Notification->Init({this, &HUD::ButtonIAPPackPressed});
  iapPackMarsNotification->Init({this, &HUD::ButtonIAPPackMarsPressed});
  iapPackEventNotification->Init({this, &HUD::ButtonIAPPackEventPressed});
}

// ---- what is offered

// The event's packs go before all others.
bool HUD::IsEventPackOffered() const {
  // Once the first event pack is sold out this turns false, and the packs of the current world get
  // their turn again.
  return game->eventWorldManager->IsJoined() && game->tutorialManager->IsDone(TutorialEvent::EventResearch) &&
         !game->IsPackSoldOut(IAPEventStarterPack1);
}

bool HUD::ArePacksSold() const {
  return game->featureManager->IsFeatureUnlocked(Feature::Store) &&
         game->featureManager->IsFeatureUnlocked(Feature::IapPack);
}

// True when it was not there before.
static bool ShowPack(OverlayNotification& pack, bool show) {
  // An unchanged state ends here, so a caller that counts appearances counts one only when the
  // notice goes from hidden to shown.
  if (show == pack.IsNotificationShown()) return false;
  if (!show) return pack.HideNotification(), false;
  pack.ShowNotification(true);
  return true;
}

void HUD::ShowIAPPackNotification(bool show) {
  // Kept for HandleIAPPackNotification, which brings nothing back until this method has been
  // called with true.
  arePacksSentAway = !show;
  if (IsEventPackOffered()) {
    ShowIAPEventPackNotification(show);
    // These go at once through ShowNotification(false), without the exit that ShowPack would play.
    for (OverlayNotification* other : {iapPackNotification, iapPack2Notification, iapPackMarsNotification})
      other->ShowNotification(false);
    return;
  }
  iapPackEventNotification->ShowNotification(false);
  const StarterPackManager& packs = *game->packManager;
  // With show false this is false too, so each ShowPack below it hides its notice.
  const bool isSelling = show && ArePacksSold();
  if (game->IsIn(World::Mars)) {
    iapPackNotification->ShowNotification(false);
    iapPack2Notification->ShowNotification(false);
    ShowPack(*iapPackMarsNotification, isSelling && packs.ShouldOfferMarsPack());
    return;
  }
  iapPackMarsNotification->ShowNotification(false);
  if (!game->IsIn(World::Earth)) return;
  // Either starter pack, once sold out, ends the offer of both.
  const bool isOffered = isSelling && !game->IsPackSoldOut(IAPStarterPack) && !game->IsPackSoldOut(IAPStarterPack2);
  const bool isLastCall = packs.ShouldOfferStarterPack2();
  // At most one of the two stands. With neither sold out and the last call on, the second is shown
  // and the first hidden; before the last call it is the other way round.
  ShowPack(*iapPack2Notification, isOffered && isLastCall);
  // Only the first pack's notice counts its appearance here.
  if (ShowPack(*iapPackNotification, isOffered && !isLastCall))
    ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_appearButton);
}

void HUD::ShowIAPEventPackNotification(bool show) {
  // The second starter pack, once sold out, takes away the event notice as well.
  const bool isOffered = show && game->featureManager->IsFeatureUnlocked(Feature::Store) &&
                         !game->IsPackSoldOut(IAPEventStarterPack1) && !game->IsPackSoldOut(IAPStarterPack2);
  if (ShowPack(*iapPackEventNotification, isOffered))
    ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_appearButton);
}

// In another world; nothing comes back that the player has sent away.
void HUD::HandleIAPPackNotification() {
  // The early return leaves the notices as they are; it does not hide them.
  if (arePacksSentAway || !ArePacksSold()) return;
  const StarterPackManager& packs = *game->packManager;
  const bool isEvent = IsEventPackOffered(), isLastCall = packs.ShouldOfferStarterPack2();
  const bool isLastCallBought = game->IsPackSoldOut(IAPStarterPack2);
  // The event excludes the starter packs, and Earth excludes Mars, so at most one of the four
  // calls below shows a notice. They switch directly: no exit is played and no appearance counted.
  const bool isStarter =
      !isEvent && game->IsIn(World::Earth) && !game->IsPackSoldOut(IAPStarterPack) && !isLastCallBought;
  iapPackEventNotification->ShowNotification(isEvent && !isLastCallBought);
  iapPack2Notification->ShowNotification(isStarter && isLastCall);
  iapPackNotification->ShowNotification(isStarter && !isLastCall);
  iapPackMarsNotification->ShowNotification(!isEvent && game->IsIn(World::Mars) && packs.ShouldOfferMarsPack());
}

// ---- taps

void HUD::ButtonIAPPackPressed() {
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_tapButton);
  // Decided at the moment of the tap, by the same question that chose the notice.
  if (!game->packManager->ShouldOfferStarterPack2()) return OfferPack(IAPStarterPack);
  OfferPack(IAPStarterPack2);
  ++GamePlayData(*game).user_staterpackII_HUD;
}

void HUD::ButtonIAPPackMarsPressed() {
  OfferPack(IAPMarsPack);
  ++GamePlayData(*game).user_marsPack_HUD;
}

void HUD::ButtonIAPPackEventPressed() {
  ++GamePlayData(*game).user_ui_event_IAPShortcut;
  // The popup is opened for the first event pack, but the second gets the same source; OfferPack
  // sets that of the first.
  game->main->gameSupport->iapHandler->SetSource(IAPEventStarterPack2, IAPSource::Button);
  OfferPack(IAPEventStarterPack1);
}

void HUD::OfferPack(IAPType pack) {
  // Set before the popup opens, so that the source is in place by the time the player can buy.
  game->main->gameSupport->iapHandler->SetSource(pack, IAPSource::Button);
  uiManager->popupPromo->ShowPopup(pack);
}
