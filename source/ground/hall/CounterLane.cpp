#include "ground/CounterLane.h"

#include "core/GameManager.h"
#include "core/SoundManager.h"
#include "engine/Binder.h"
#include "ground/AirportStation.h"
#include "ground/Counter.h"
#include "ground/CounterItem.h"
#include "ground/CounterManager.h"
#include "ground/ModelFactory.h"
#include "services/UsageCounts.h"

BIND(CounterLane, Component, defaultColor, laneContainer)

void CounterLane::Init(GameManager& gameManager, Counter& gate, CounterItem& record) {
  game = &gameManager;
  counter = &gate;
  item = &record;
  UpdateCarpet();
  item->isActive ? EnableLane() : DisableLane();
}

void CounterLane::UpdateCarpet() {
  carpet.Show(game->counterManager->GetVisualProgressLevel(*item), *laneContainer,
              *game->airportStation->counterLaneModelFactory, &ModelFactory::GetModelPrefab,
              &ModelFactory::ReturnModelPrefab);
}

void CounterLane::EnableLane() { laneContainer->SetActive(true); }
void CounterLane::DisableLane() { laneContainer->SetActive(false); }

void CounterLane::OnPointerUp(const Touch&) {
  if (isPressed) OnClick();
}

void CounterLane::OnClick() {
  isPressed = false;
  if (!item) return;
  game->soundManager->play3dSFX(*object, SoundManager::SFX::TapCheckIn);
  if (!item->isActive) return counter->OnClick();
  counter->ProcessPassenger();
  if (!item->isAuto) ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapGate);
}
