#include "ground/MoneyVaultClick.h"

#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "engine/Binder.h"
#include "ground/FacilityManager.h"
#include "services/IAPHandler.h"
#include "services/IAPType.h"
#include "services/PopupPromo.h"
#include "services/UsageCounts.h"
#include "ui/UIManager.h"

BIND(MoneyVaultClick, Component)

void MoneyVaultClick::OnClick() {
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  if (game->IS_ON_TUTORIAL() || store.IsPurchased(IAPType::IAPOfflineEarning)) return;
  if (!game->facilityManager->IsFacilityOwned(FacilityType::HRStation)) return;
  game->uiManager->popupPromo->ShowPopup(IAPType::IAPOfflineEarning);
  store.SetSource(IAPType::IAPOfflineEarning, "Building");
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_offlineUpgrade_tapBuilding);
}
