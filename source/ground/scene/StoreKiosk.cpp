/*
 * Opens the store when its building is tapped, counts such taps, and shows or hides the sign for a
 * free reward.
 */
#include "ground/scene/StoreKiosk.h"

#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "progression/offers/DailyRewardManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(StoreKiosk, Component, freeIndicator)

void StoreKiosk::Init(GameManager& newGame) {
  game = &newGame;
  freeIndicator->SetActive(false);
}

void StoreKiosk::ShowFreeIndicator(bool show) {
  // The feature is checked only during this call, so a sign refused here stays hidden until
  // somebody asks again after the unlock.
  freeIndicator->SetActive(show && game->featureManager->IsFeatureUnlocked(Feature::IapPack));
}

void StoreKiosk::OnClick() {
  if (game->IS_ON_TUTORIAL()) return;
  if (game->IS_IN_EVENT_WORLD)
    ++GamePlayData(*game).user_ui_event_storeBuilding;
  else
    ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_storeBuilding);
  game->uiManager->ShowStore(false);
  // This count comes on top of the one above, so one tap can raise two.
  if (game->dailyRewardManager->HasFreeReward()) ++GamePlayData(*game).user_tapOffer_freeRewardStore_building;
}
