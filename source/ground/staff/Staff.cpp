/*
 * Shows one manager's place at a station and lets the player use his skill or pick somebody else.
 * Show and Hide set staffData, and silhouette, labels and taps all follow from whether it is null.
 * The state of the skill is read from the manager's save data on every frame, so the labels need
 * no notice of a change, whereas the walk has to be started and stopped by calls. Init must come
 * first, because it records the spot to which the walk returns.
 */
#include "ground/staff/Staff.h"

#include <cmath>

#include "core/data/AssetManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "ground/staff/StaffCanvas.h"
#include "ground/staff/StaffModelFactory.h"
#include "popups/managers/PopupStaffPicker.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(Staff, Component, canvas, walkAnimator, skillParticleN, skillParticleR, skillParticleSS, StaffModelRoot,
     destinationPoint, StationTrainRoot, StationTicketRoot, StationRocketRoot, StationTicketText, speed)

void Staff::Init(GameManager& root, StationName kind, int slot) {
  game = &root;
  station = kind;
  posID = slot;
  // The place has to stand at its proper spot when Init runs, since every later reset moves it
  // back to what is recorded here.
  defaultPos = Place().Position();
  defaultRot = Place().Rotation();
  // The destination point is used as an offset: a place at (2, 0, 5) with a point of (0, 0, 3)
  // walks to (2, 0, 8).
  destinationPos = defaultPos + destinationPoint->Position();
  canvas->buttonSkill->onClick.Set({this, &Staff::ActivateSkill});
  canvas->buttonReduceCooldown->onClick.Set({this, &Staff::ReduceSkillCooldown});
  UpdateButtonSkillLayout();
  BounceSkillButton();
  // Hiding also moves the place to defaultPos and defaultRot, so it must come after both are
  // recorded.
  Hide(false);
}

SceneObject& Staff::Place() const { return *static_cast<SceneObject*>(object); }

// ---- who stands here

void Staff::Show(StaffData& manager) {
  StaffModelFactory& figures = *game->airportStation->staffModelFactory;
  // The previous manager's figure is released by his ID, so this has to happen before staffData is
  // overwritten.
  if (staffData) figures.SetStaffModelRoot(staffData->ID(), nullptr);
  staffData = &manager;
  figures.SetStaffModelRoot(manager.ID(), StaffModelRoot);
  UpdateBuffIcons(manager.DBData.effect1, manager.DBData.effect2);
  StandStill();
  ShowSilhouette(false);
  // A manager can be placed while his skill is already running. The walk starts last because
  // StandStill above would end it again.
  if (manager.SaveData->state == StaffState::SkillActive) StartAnimationSkillActivated();
}

void Staff::Hide(bool isUnassigned) {
  if (staffData) game->airportStation->staffModelFactory->SetStaffModelRoot(staffData->ID(), nullptr);
  staffData = nullptr;
  StandStill();
  // ShowSilhouette looks at staffData, so it must already be null here, or no silhouette would
  // appear.
  ShowSilhouette(isUnassigned);
}

// An empty place is inactive, so that it takes no taps meant for the queue behind it.
void Staff::ShowSilhouette(bool isShow) {
  // A manager outranks the silhouette: with one present, the place stays active and the silhouette
  // off, whatever isShow says.
  const bool isWanted = isShow && !staffData;
  canvas->staffSilhouette->SetActive(isWanted);
  object->SetActive(isWanted || staffData);
  RefreshLabels();
}

// ---- his labels

void Staff::UpdateButtonSkillLayout() {
  StationTicketRoot->SetActive(station == StationName::GateKeeper);
  StationTrainRoot->SetActive(station == StationName::TrainOperator);
  StationRocketRoot->SetActive(station == StationName::AirTrafficOperator);
  // Slots count from 0 but the player sees them from 1, so slot 0 is labelled "1".
  for (Text* number : {StationTicketText, canvas->StationRocketText}) number->SetText(std::to_string(posID + 1));
}

void Staff::UpdateBuffIcons(ManagerEffect effect1, ManagerEffect effect2) {
  const auto show = [this](ManagerEffect effect, std::initializer_list<Image*> icons) {
    for (Image* icon : icons) {
      // Without an effect the icons are hidden and no picture is looked up. Each effect appears in
      // three spots: the buff, the running skill and the rest after it.
      icon->SetActive(effect != ManagerEffect::None);
      if (effect != ManagerEffect::None) icon->SetPicture(game->assetManager->GetBuffIconSprite(effect));
    }
  };
  show(effect1, {canvas->BuffImage1, canvas->IconSkill1, canvas->IconSkill1CD});
  show(effect2, {canvas->BuffImage2, canvas->IconSkill2, canvas->IconSkill2CD});
}

// One round takes 1 + 0.15 + 0.15 = 1.3 s and repeats. The tween is not kept in a member, so this
// is meant to be called once, from Init.
void Staff::BounceSkillButton() {
  constexpr float kLarge = 1.65f, kUsual = 1.5f, kTime = 0.15f;
  GetEngine()
      .tweens.Start(*canvas->buttonSkill)
      .Wait(1)
      .ScaleTo(kLarge, kTime, Easing::InOutQuad)
      .ScaleTo(kUsual, kTime, Easing::InOutQuad)
      .Loop(-1);
}

void Staff::RefreshLabels() {
  // An empty place counts as having no state, which switches off both bars and, together with the
  // check of staffData, the skill button.
  const StaffState state = staffData ? staffData->SaveData->state : StaffState::NONE;
  const bool isRunning = state == StaffState::SkillActive, isResting = state == StaffState::SkillCooldown;
  canvas->buttonSkill->SetActive(staffData && !isRunning && !isResting);
  canvas->loadingBarGO->SetActive(isRunning);
  canvas->cooldownLoadingBarGO->SetActive(isResting);
  canvas->buttonReduceCooldown->SetActive(isResting && HasVideo(*game));
  if (isRunning) ShowSkill();
  if (isResting) ShowRest();
}

void Staff::ShowSkill() {
  const Timer& skill = *staffData->SaveData->effectActiveTime;
  // The bar of a running skill empties: at a completion of 0.25 it still shows 0.75.
  canvas->loadingFill->SetValue(1 - skill.completion);
  canvas->loadingText->SetText(skill.GetShortDigitalString(false, 2));
}

void Staff::ShowRest() {
  const Timer& rest = *staffData->SaveData->effectActiveTime;
  // The same timer serves the rest, but here the bar fills up, so 0.25 shows as 0.25.
  canvas->loadingFillCD->SetValue(rest.completion);
  canvas->loadingTextCD->SetText(rest.GetShortDigitalString(false, 2));
  canvas->reduceAmmountText->SetText("-" + TimeUtil::TimeToString(staffData->GetCooldownReduction(), {.count = 1}));
}

void Staff::ActivateSkill() {
  using Counts = TrackingDataGamePlay;
  // Indexed by rarity, so the order must match that enum and a further rarity needs an entry here;
  // the glitter in StartAnimationSkillActivated follows the same order.
  constexpr UsageCounts::Count kTaps[] = {&Counts::user_ui_bubbleManager_Junior, &Counts::user_ui_bubbleManager_Senior,
                                          &Counts::user_ui_bubbleManager_Expert};
  if (!staffData) return;
  game->staffManager->ActivateEffect(*staffData);
  ++UsageCounts::Of(*game, kTaps[int(staffData->DBData.rarity)]);
}

void Staff::ReduceSkillCooldown() {
  if (!staffData) return;
  game->staffManager->WatchVideoReduceStaffCooldown(false, staffData->ID(), staffData->SaveData->assignId);
  ++GamePlayData(*game).user_ui_cooldownManager_watchvideo_world;
}

// ---- his walk

void Staff::StartAnimationSkillActivated() {
  Effect* const glitter[] = {skillParticleN, skillParticleR, skillParticleSS};
  WalkAround();
  // The glitter has to start after WalkAround, which first calls StandStill and would stop it.
  glitter[int(staffData->DBData.rarity)]->Play();
}

void Staff::StopAnimationSkillActivated() {
  StopGlitter();
  // If he is not pacing, he is either at his spot or already walking home, and that walk is left
  // to finish.
  if (!walk.IsPlaying()) return;
  walk.Kill();
  WalkToDefaultPos();
}

void Staff::StopGlitter() {
  for (Effect* glitter : {skillParticleN, skillParticleR, skillParticleSS}) glitter->Stop();
}

void Staff::WalkAround() {
  // This ends a walk home that may still be under way, so that two tweens do not move him at once,
  // and makes the loop start from defaultPos.
  StandStill();
  walkAnimator->SetEnabled(true);
  walkAnimator->SetTrigger("Walk");
  walk = GetEngine()
             .tweens.Start(*object)
             .Call({this, &Staff::LookAt, destinationPos})
             .MoveTo(destinationPos, speed, Easing::Linear)
             .Call({this, &Staff::LookAt, defaultPos})
             .MoveTo(defaultPos, speed, Easing::Linear)
             .Loop(-1);
}

void Staff::WalkToDefaultPos() {
  // The time shrinks with the distance left to keep his pace: with 4 s for a whole way of 6 units,
  // stopping 3 units from home gives 2 s.
  const float left = glm::distance(Place().Position(), defaultPos), whole = glm::distance(destinationPos, defaultPos);
  LookAt(defaultPos);
  wayHome = GetEngine()
                .tweens.Start(*object)
                .MoveTo(defaultPos, speed * left / whole, Easing::Linear)
                .OnEnd({this, &Staff::ResetPositionAndRotation});
}

void Staff::StandStill() {
  // Both tweens must end before the position is reset, or they would move him away from it again.
  walk.Kill();
  wayHome.Kill();
  StopGlitter();
  ResetPositionAndRotation();
}

void Staff::ResetPositionAndRotation() {
  walkAnimator->Rebind();
  walkAnimator->SetEnabled(false);
  Place().SetPosition(defaultPos);
  Place().SetRotation(defaultRot);
}

void Staff::LookAt(vec3 goal) {
  const vec3 way = goal - Place().Position();
  // Only x and z count, so he stays upright even if the goal is higher or lower. A goal straight
  // along +z gives 0 degrees, one along +x gives 90.
  Place().SetEuler({0, glm::degrees(std::atan2(way.x, way.z)), 0});
}

// ---- taps

bool Staff::IsStationAuto() const {
  if (station == StationName::TrainOperator) return game->transportStationManager->IsAutoEnabled();
  const auto isAuto = [this](auto& stations) {
    // The index is checked first because there may be more places than stations; a place without a
    // station counts as not automatic.
    return posID < int(stations.size()) && stations[size_t(posID)]->isActive && stations[size_t(posID)]->isAuto;
  };
  return station == StationName::GateKeeper ? isAuto(game->counterManager->GetAllCounterItem())
                                            : isAuto(game->rocketStationManager->rocketStation->rocketItems);
}

void Staff::OnClick() {
  const TutorialManager& guide = *game->tutorialManager;
  // Taps do nothing before the station runs by itself and managers are unlocked, nor while the
  // tutorial is teaching the skill, when the picker would get in its way.
  if (game->IS_ON_UI() || !IsStationAuto() || !game->featureManager->IsFeatureUnlocked(Feature::SpecialManager) ||
      (guide.running && guide.currTutorial == TutorialEvent::FirstStaffSkill))
    return;
  ShowPicker();
  ++UsageCounts::Of(*game, staffData ? &TrackingDataGamePlay::user_ui_activeManager
                                     : &TrackingDataGamePlay::user_ui_silhouetteManager);
}

void Staff::ShowPicker() const {
  PopupStaffPicker& picker = *game->uiManager->popupStaffPicker;
  switch (station) {
    case StationName::GateKeeper:
      // The arrow that points at this gate's manager has done its work once the picker opens.
      game->counterManager->GetCounterObject(posID).ShowArrowManager(false);
      return picker.ShowTicketingStaffPicker(posID);
    case StationName::TrainOperator:
      return picker.ShowTrainStaffPicker();
    case StationName::AirTrafficOperator:
      return picker.ShowAirTrafficStaffPicker(posID);
  }
}
