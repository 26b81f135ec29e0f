#include "departures/SalesmanEvent.h"

#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "engine/Binder.h"
#include "services/IAPHandler.h"
#include "services/IAPType.h"
#include "services/PopupPromo.h"
#include "ui/UIManager.h"

BIND(SalesmanEvent, Salesman)

void SalesmanEvent::OnClick() {
  using enum IAPType;
  if (!IsStoreOpen() || game->IsPackSoldOut(IAPEventStarterPack1)) return;  // both of them
  game->uiManager->popupPromo->ShowPopup(IAPEventStarterPack1);
  for (IAPType pack : {IAPEventStarterPack1, IAPEventStarterPack2})
    game->main->gameSupport->iapHandler->SetSource(pack, "Salesman");
}
