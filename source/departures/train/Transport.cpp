/*
 * Plays one train's visit on the ground: it pulls in with Prepare or stands there at once with
 * SetToStation, counts those on board, and drives off with Depart, whose timer ends in Reset. Both
 * ways in go through Come, which picks the model for the line's level and clears the flags and the
 * count. The object is active from Come until Reset, and the station takes an inactive train as
 * free for the next trip.
 */
#include "departures/train/Transport.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "departures/attractions/ParticlePack.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/ModelFactory.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(Transport, Component, trainContainer, passengerInfoGO, buttonDepartGO, passengerCountText)

using SFX = SoundManager::SFX;

void Transport::Init(GameManager& newGame) {
  game = &newGame;
  buttonDepartGO->Get<Button>()->onClick.Set([this] { OnPointerClick({}); });
  Reset();
}

// Init calls this before there is a model, so nothing here may need the animator.
void Transport::Reset() {
  trainTween.Kill();
  countUp.Kill();
  isTransporting = isReadyToDepart = false;
  ShowCapacityBuff(false);
  object->SetActive(false);
}

void Transport::UpdateTrainLevel() {
  const TransportStationManager& line = *game->transportStationManager;
  const int stage =
      std::clamp(line.GetVisualProgressLevel(line.transportStation->level), 0, AssetManager::MAX_TRAIN_VISUAL_PROGRESS);
  if (!body.Show(stage, *trainContainer, *game->airportStation->trainModelFactory, &ModelFactory::GetModelPrefab,
                 &ModelFactory::ReturnModelPrefab))
    return;
  // Animator and particles belong to the model, so they are fetched again once it has changed.
  // When Show returns false, the old pointers stay.
  currentAnimator = body.model->Get<Animator>();
  currentParticle = body.model->Get<ParticlePack>();
}

void Transport::Come() {
  UpdateTrainLevel();
  isTransporting = isReadyToDepart = false;
  object->SetActive(true);
  buttonDepartGO->SetActive(false);
  ShowCapacityBuff(false);
  passengerInTrain = 0;
  RefreshInfo();
  // As much faster as a boosted line is.
  const int64_t prepareTime = game->transportStationManager->transportStation->GetPrepareTime(true);
  // If TRAIN_PREPARE_TIME is twice the present time, the animation runs at speed 2 and keeps pace
  // with the wait. The floor of 1 ms keeps the divisor above zero.
  currentAnimator->SetFloat("Speed", float(AnimationConfig::TRAIN_PREPARE_TIME) / std::max<int64_t>(prepareTime, 1));
}

void Transport::Prepare() {
  Come();
  passengerInfoGO->SetActive(false);
  currentAnimator->SetTrigger("Spawn");
  const float seconds = game->transportStationManager->transportStation->GetPrepareTime(true) / 1000.f;
  // Depart and Reset kill this call; left running, it would mark a train as ready and show its
  // count after it has gone.
  trainTween = GetEngine().tweens.Call(seconds, [this] {
    isReadyToDepart = true;
    passengerInfoGO->SetActive(true);
  });
}

void Transport::SetToStation() {
  Come();
  passengerInfoGO->SetActive(true);
  currentAnimator->ResetTrigger("Spawn");
  currentAnimator->Play("Train_In", 1);
  isReadyToDepart = true;
}

// A leaving train keeps its last text, which is why Depart calls this before it sets
// isTransporting. With a capacity of 40, 39 on board reads "39" and 40 reads "MAX".
void Transport::RefreshInfo() {
  if (isTransporting) return;
  const bool isFull = passengerInTrain >= game->transportStationManager->transportStation->GetTransportCapacity(true);
  passengerCountText->SetText(isFull ? "MAX" : std::to_string(passengerInTrain));
}

void Transport::StartCountUpPassenger(int passengerCount) {
  // The count is complete half a second before loading ends: 3000 ms give 2.5 s. A loading time of
  // 400 ms would give -0.1 s, which is raised to 0 below.
  const float seconds = game->transportStationManager->transportStation->GetLoadingTime(true) / 1000.f - 0.5f;
  countUp.Kill();
  countUp = GetEngine().tweens.Start(*object);
  countUp.Change(passengerInTrain, passengerCount, std::max(seconds, 0.f), [this](int count) {
    passengerInTrain = count;
    RefreshInfo();
  });
}

void Transport::AddPassenger() {
  ++passengerInTrain;
  RefreshInfo();
}

void Transport::Depart() {
  constexpr float kLeaving = 11.5f;  // s
  RefreshInfo();
  passengerInfoGO->SetActive(false);
  buttonDepartGO->SetActive(false);
  isTransporting = true;
  trainTween.Kill();
  countUp.Kill();
  currentAnimator->SetTrigger("Move");
  game->soundManager->play3dSFX(*object, SFX::TrainMoving);
  trainTween = GetEngine().tweens.Call(kLeaving, {this, &Transport::Reset});
}

void Transport::ShowButtonDepart(bool isShow) { buttonDepartGO->SetActive(isShow); }

void Transport::ShowCapacityBuff(bool isActive) {
  // There are no particles until UpdateTrainLevel has shown a first model.
  if (!currentParticle) return;
  isActive ? currentParticle->Play() : currentParticle->Stop();
}

// One that leaves by itself is as good as its station.
void Transport::OnPointerClick(const Touch&) {
  if (game->transportStationManager->IsAutoEnabled()) {
    if (!game->IS_ON_UI()) game->uiManager->ShowUpgradeTransportPopup();
    return;
  }
  // The depart button ends up here too. A train on its way out can still be tapped, and must not
  // start the loading of the next one.
  if (isTransporting) return;
  game->soundManager->play3dSFX(*object, SFX::TapCheckIn);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapTrain);
  game->transportStationManager->LoadPassenger();
}
