#include "core/FullAutomation.h"

#include "core/FeatureManager.h"
#include "core/GameManager.h"
#include "core/World.h"
#include "departures/FlyingItemManager.h"
#include "ground/AirportStation.h"
#include "progression/EventWorldManager.h"
#include "progression/StarterPackManager.h"
#include "progression/VIPManager.h"
#include "ui/HUD.h"
#include "ui/UIManager.h"

static void OfferMarsPack(GameManager& game) {
  game.RefreshSystemCompleteVal();
  game.packManager->ActivateMarsPack();
  game.airportStation->RefreshFeature();
  game.uiManager->hud->ShowIAPPackNotification(true);
}

void OnStationAutomated(GameManager& game) {
  if (!game.IsSystemComplete()) return;
  const FeatureManager& features = *game.featureManager;
  if (features.IsFeatureUnlocked(Feature::CashTruck) && !game.flyingItemManager->active)
    game.flyingItemManager->SetupTimer(false);
  if (features.IsFeatureUnlocked(Feature::VIP) && !game.vipManager->active) game.vipManager->SetupTimer();
  game.uiManager->ShowHUDEvent(game.eventWorldManager->state);
  if (game.IS_IN_EVENT_WORLD) game.eventWorldManager->UpdatePassengerPerSec();
  if (game.IsIn(World::Mars) && !game.IsSystemCompleteVal) OfferMarsPack(game);
}
