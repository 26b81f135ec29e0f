/*
 * Plays the visible trip of one rocket: Prepare or ComeOutOfBox brings it to its start position,
 * StandReady marks it ready, Depart launches it and Reset hides it again. Init has to come first,
 * since it sets the game, the route and the id that the rest relies on. The tween `moving` drives
 * each phase, and its end callback leads to the next state. Times, level and passengers are read
 * from the RocketItem with the same id, and a tap to load goes to the station manager.
 */
#include "departures/rockets/Rocket.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketRoute.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/RocketModelFactory.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(Rocket, Component, rocketModelRoot, particleSmoke, particleCoin, particleGoldenTicket, passengerInfoGO,
     loadingInfoGO, buttonDepartGO, objUpgradeProgress)

using SFX = SoundManager::SFX;

RocketItem& Rocket::Item() const { return game->rocketStationManager->GetRocket(rocketID); }
SceneObject& Rocket::Body() const { return static_cast<SceneObject&>(*object); }

void Rocket::Init(GameManager& newGame, int rocketId, const RocketRoute& newRoute) {
  game = &newGame;
  rocketID = rocketId;
  route = &newRoute;
  // The button and a tap on the rocket share one handler, which ignores the touch, so an empty one
  // will do.
  buttonDepartGO->Get<Button>()->onClick.Set([this] { OnPointerClick({}); });
  Reset();
  UpdateRocketLevel();
}

void Rocket::Reset() {
  moving.Kill();
  isTransporting = isReadyToLaunch = isWaitToShowButtonDepart = false;
  // ComeOutOfBox shrinks the model to 0, and Prepare doesn't touch the scale, so an unboxing cut
  // short would leave the next trip without a visible rocket.
  rocketModelRoot->SetScale(vec3(1));
  loadingInfoGO->SetActive(false);
  objUpgradeProgress->SetActive(false);
  object->SetActive(false);
}

void Rocket::UpdateRocketLevel() {
  const int stage = std::clamp(game->rocketStationManager->GetVisualRocketProgressLevel(Item().level, rocketID), 0,
                               AssetManager::MAX_ROCKET_VISUAL_PROGRESS);
  // The animator belongs to the model, so it is fetched anew whenever Show reports true.
  if (hull.Show(stage, *rocketModelRoot, *game->airportStation->rocketModelFactory,
                &RocketModelFactory::GetRocketPrefab, &RocketModelFactory::ReturnRocketPrefab))
    currentActiveRocketAnim = hull.model->Get<Animator>();
}

void Rocket::Prepare() {
  isTransporting = isReadyToLaunch = false;
  object->SetActive(true);
  Body().SetWorldPosition(route->spawnPos->WorldPosition());
  passengerInfoGO->SetActive(false);
  buttonDepartGO->SetActive(false);
  // The tween moves the rocket within its parent, so the pad's world position goes through the
  // inverse of the parent's matrix. Under a parent that is only shifted by x 10, a pad at world x
  // 12 becomes x 2.
  const Object& parent = *object->Parent();
  const vec3 pad =
      glm::inverse(static_cast<const SceneObject&>(parent).World()) * vec4(route->startPos->WorldPosition(), 1);
  moving = GetEngine().tweens.Start(*object);
  moving.MoveTo(pad, Item().GetPrepareTime(true) / 1000.f, Easing::OutCubic).OnEnd({this, &Rocket::StandReady});
}

void Rocket::ComeOutOfBox() {
  constexpr float kGrow = 0.4f;  // s
  moving.Kill();
  Body().SetWorldPosition(route->startPos->WorldPosition());
  rocketModelRoot->SetScale(vec3(0));
  moving = GetEngine().tweens.Start(*rocketModelRoot);
  moving.Wait(AnimationConfig::DELAY_UNBOX).ScaleTo(1, kGrow, Easing::OutBack).OnEnd({this, &Rocket::StandReady});
}

void Rocket::StandReady() {
  isReadyToLaunch = true;
  currentActiveRocketAnim->SetTrigger("Idle");
}

void Rocket::ShowButtonDepart(bool isShow) {
  // Showing is only a request that OnFrame fulfils once the rocket stands ready; hiding works at
  // once. An automatic rocket never gets the button.
  isWaitToShowButtonDepart = isShow && !Item().isAuto;
  if (!isWaitToShowButtonDepart) buttonDepartGO->SetActive(false);
}

void Rocket::OnFrame() {
  if (isWaitToShowButtonDepart && isReadyToLaunch && !isTransporting) {
    isWaitToShowButtonDepart = false;
    buttonDepartGO->SetActive(true);
  }
}

void Rocket::Depart(bool isGoldenTicket) {
  moving.Kill();
  isTransporting = true;
  ShowButtonDepart(false);
  particleSmoke->Play();
  if (Item().passengerInRocket > 0) {
    for (Effect* coins : particleCoin) coins->Play();
    if (isGoldenTicket) particleGoldenTicket->Play();
  }
  // The kill above may have stopped the rocket short of its pad.
  Body().SetWorldPosition(route->startPos->WorldPosition());
  // At least 1 ms, as the next line divides by it. A travel time boosted to half of
  // ROCKET_TRAVEL_TIME plays the launch at speed 2, so that it still fits.
  const int64_t travelTime = std::max<int64_t>(Item().GetTravelTime(true), 1);
  currentActiveRocketAnim->SetFloat("Speed", float(AnimationConfig::ROCKET_TRAVEL_TIME) / travelTime);
  currentActiveRocketAnim->SetTrigger("Launch");
  game->soundManager->play3dSFX(*object, SFX::RocketStart);
  moving = GetEngine().tweens.Call(travelTime / 1000.f, {this, &Rocket::Reset});
}

void Rocket::OnPointerClick(const Touch&) {
  if (isTransporting) return;
  if (Item().isAuto) {
    if (!game->IS_ON_UI()) game->uiManager->ShowUpgradeRocketPopup(rocketID);
    return;
  }
  game->soundManager->play3dSFX(*object, SFX::TapCheckIn);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapRocket);
  game->rocketStationManager->LoadPassenger(rocketID);
}
