/*
 * Opens the offer of the pack that fits the current world when the salesman is tapped. Init hides
 * him and stores the game that later calls need. SalesmanEvent replaces OnClick and shares the
 * store check.
 */
#include "departures/attractions/Salesman.h"

#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/worlds/World.h"
#include "engine/tree/Binder.h"
#include "progression/offers/StarterPackManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "ui/frame/UIManager.h"

BIND(Salesman, Component)

void Salesman::Init(GameManager& newGame) {
  game = &newGame;
  object->SetActive(false);
}

bool Salesman::IsStoreOpen() const { return game->featureManager->IsFeatureUnlocked(Feature::Store); }

void Salesman::OnClick() {
  using enum IAPType;
  const int world = game->userData->gameplayData->currentWorld;
  // The event world has no pack in this method.
  if (world == int(World::Event)) return;
  const bool isMars = world == int(World::Mars);
  // Mars has its own pack; elsewhere packManager decides whether the second starter pack takes the
  // place of the first.
  const IAPType pack = isMars                                         ? IAPMarsPack
                       : game->packManager->ShouldOfferStarterPack2() ? IAPStarterPack2
                                                                      : IAPStarterPack;
  IAPHandler& store = *game->main->gameSupport->iapHandler;
  // Checked after the choice, since only the chosen pack matters: owning another one does not
  // block the offer.
  if (!IsStoreOpen() || store.IsPurchased(pack)) return;
  game->uiManager->popupPromo->ShowPopup(pack);
  store.SetSource(pack, IAPSource::Salesman);
  // The count is about starter packs, so Mars is left out.
  if (!isMars) ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_tapSalesman);
}
