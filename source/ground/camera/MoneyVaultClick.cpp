/*
 * Answers a tap on the vault by showing the offline earning offer, then notes the building as its
 * source and counts the tap.
 */
#include "ground/camera/MoneyVaultClick.h"

#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/tree/Binder.h"
#include "ground/facilities/FacilityManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "ui/frame/UIManager.h"

BIND(MoneyVaultClick, Component)

void MoneyVaultClick::OnClick() {
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  // Taps during the tutorial, after the purchase or before the HR station is owned end here or
  // below, uncounted.
  if (game->IS_ON_TUTORIAL() || store.IsPurchased(IAPType::IAPOfflineEarning)) return;
  if (!game->facilityManager->IsFacilityOwned(FacilityType::HRStation)) return;
  game->uiManager->popupPromo->ShowPopup(IAPType::IAPOfflineEarning);
  store.SetSource(IAPType::IAPOfflineEarning, IAPSource::Building);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_offlineUpgrade_tapBuilding);
}
