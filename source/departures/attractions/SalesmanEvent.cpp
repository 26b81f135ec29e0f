/*
 * Replaces the salesman's tap with the offer of the two event packs. It needs an open store and
 * packs that are not sold out.
 */
#include "departures/attractions/SalesmanEvent.h"

#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/tree/Binder.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "ui/frame/UIManager.h"

BIND(SalesmanEvent, Salesman)

void SalesmanEvent::OnClick() {
  using enum IAPType;
  if (!IsStoreOpen() || game->IsPackSoldOut(IAPEventStarterPack1)) return;  // both of them
  game->uiManager->popupPromo->ShowPopup(IAPEventStarterPack1);
  // The popup is opened with the first pack, but the source is noted for both.
  for (IAPType pack : {IAPEventStarterPack1, IAPEventStarterPack2})
    game->main->gameSupport->iapHandler->SetSource(pack, IAPSource::Salesman);
}
