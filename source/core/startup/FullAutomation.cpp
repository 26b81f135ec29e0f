/*
 * Starts the cash truck, VIP and, on Mars, the pack once counters, train and rockets all run by
 * themselves. It can be called after each automated station: the early return waits for the last
 * one, and the active checks spare what is already running.
 */
#include "core/startup/FullAutomation.h"

#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "departures/attractions/FlyingItemManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/event/EventWorldManager.h"
#include "progression/offers/StarterPackManager.h"
#include "progression/offers/VIPManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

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
  // Tests the stored member, not the fresh answer above: the pack is offered while it is still
  // false, and OfferMarsPack begins by refreshing it.
  if (game.IsIn(World::Mars) && !game.IsSystemCompleteVal) OfferMarsPack(game);
}
