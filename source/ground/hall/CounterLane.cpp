/*
 * Passes taps on the carpet to its gate: an unbuilt gate opens its popup, a built one checks in
 * the first person waiting. Init must come first, as taps are ignored without a record.
 */
#include "ground/hall/CounterLane.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/tree/Binder.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/ModelFactory.h"
#include "services/analytics/UsageCounts.h"

BIND(CounterLane, Component, laneContainer)

void CounterLane::Init(GameManager& gameManager, Counter& gate, CounterItem& record) {
  game = &gameManager;
  counter = &gate;
  item = &record;
  UpdateCarpet();
  item->isActive ? EnableLane() : DisableLane();
}

// Called again after each upgrade, as the stage of the carpet follows the level.
void CounterLane::UpdateCarpet() {
  carpet.Show(game->counterManager->GetVisualProgressLevel(*item), *laneContainer,
              *game->airportStation->counterLaneModelFactory, &ModelFactory::GetModelPrefab,
              &ModelFactory::ReturnModelPrefab);
}

void CounterLane::EnableLane() { laneContainer->SetActive(true); }
void CounterLane::DisableLane() { laneContainer->SetActive(false); }

void CounterLane::OnClick() {
  if (!item) return;
  game->soundManager->play3dSFX(*object, SoundManager::SFX::TapCheckIn);
  if (!item->isActive) return counter->OnClick();
  // The gate itself ignores the tap when it is busy or nobody waits, yet at a gate without its
  // machine the tap is counted.
  counter->ProcessPassenger();
  if (!item->isAuto) ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapGate);
}
