#include "departures/Salesman.h"

#include "core/FeatureManager.h"
#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/Main.h"
#include "core/UserData.h"
#include "core/World.h"
#include "engine/Binder.h"
#include "progression/StarterPackManager.h"
#include "services/IAPHandler.h"
#include "services/IAPType.h"
#include "services/PopupPromo.h"
#include "services/UsageCounts.h"
#include "ui/UIManager.h"

BIND(Salesman, Component)

void Salesman::Init(GameManager& newGame) {
  game = &newGame;
  object->SetActive(false);
}

bool Salesman::IsStoreOpen() const { return game->featureManager->IsFeatureUnlocked(Feature::Store); }

void Salesman::OnClick() {
  using enum IAPType;
  const int world = game->userData->gameplayData->currentWorld;
  if (world == int(World::Event)) return;
  const bool isMars = world == int(World::Mars);
  const IAPType pack = isMars                                         ? IAPMarsPack
                       : game->packManager->ShouldOfferStarterPack2() ? IAPStarterPack2
                                                                      : IAPStarterPack;
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  if (!IsStoreOpen() || store.IsPurchased(pack)) return;
  game->uiManager->popupPromo->ShowPopup(pack);
  store.SetSource(pack, "Salesman");
  if (!isMars) ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_tapSalesman);
}
