/*
 * Shows one lot in its stages, from empty ground through building site and delivered box to the
 * finished house, and hands the player's taps to FacilityManager. The manager holds the true state
 * and pushes it in through SetBuildingState; the isConstructing flag kept here just tells OnFrame
 * whether a countdown needs redrawing. Init has to come first, since it supplies the game and the
 * lot's objects that the other methods use.
 */
#include "ground/facilities/FacilityBuilding.h"

#include "core/data/AnimationConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/facilities/BuildProgressUI.h"
#include "ground/facilities/FacilityManager.h"

BIND_PART(FacilityBuilding, noBuilding, constructionBuilding, boxResult, boxAnimator, boxIdleParticle,
          boxResultParticle, buildProgress, signageInfo, sight)

void FacilityBuilding::Init(GameManager& newGame, const Lot& newLot) {
  game = &newGame;
  lot = newLot;
  buildProgress->Init({this, &FacilityBuilding::OnClickSkipBuild});
  boxResult->SetOnClick({this, &FacilityBuilding::OnClickBoxResult});
  lot.empty->SetOnClick({this, &FacilityBuilding::OnClickSignage});
}

// Ownership outranks the state for the progress bar and the box. Unowned and Building shows the
// site with its bar; unowned and WaitingActivation keeps the site and adds the box; unowned and
// None leaves just noBuilding.
void FacilityBuilding::SetBuildingState(bool isOwned, BuildState state) {
  lot.building->SetActive(isOwned);
  noBuilding->SetActive(state == BuildState::None && !isOwned);
  lot.construction->SetActive(state != BuildState::None);
  isConstructing = !isOwned && state == BuildState::Building;
  buildProgress->SetActive(isConstructing);
  const bool isDelivered = !isOwned && state == BuildState::WaitingActivation;
  constructionBuilding->SetActive(isConstructing);
  boxResult->object->SetActive(isDelivered);
  if (isDelivered) boxIdleParticle->Play();
}

// Switches these two objects without recording anything, so the next SetBuildingState overrides
// it.
void FacilityBuilding::ShowBuilding(bool isShow) {
  lot.building->SetActive(isShow);
  noBuilding->SetActive(!isShow);
}

void FacilityBuilding::OnClickSignage() {
  // The call that hides the sign is scheduled only if SetActive reports success, and an owned
  // building shows no sign.
  if (game->facilityManager->IsFacilityOwned(lot.type) || !signageInfo->SetActive(true)) return;
  GetEngine().tweens.Call(AnimationConfig::SIGNAGE_INFO_DURATION, [this] { signageInfo->SetActive(false); });
}

// ---- the building site

void FacilityBuilding::OnFrame() {
  // Looked up anew on each frame, because the manager erases the entry when the building is taken
  // over and a kept pointer would dangle.
  const auto* building = isConstructing ? game->facilityManager->GetFacilityProgressData(lot.type) : nullptr;
  if (!building) return;
  Timer& timer = *building->buildTimer;
  const bool isReady = timer.Refresh(*game->timeManager);
  buildProgress->SetProgress(1 - timer.completion, isReady ? "Ready" : timer.GetString(),
                             TextUtil::GemFormatter(GemSkip::GetPrice(*game, timer)));
}

void FacilityBuilding::OnClickSkipBuild() {
  const auto* building = game->facilityManager->GetFacilityProgressData(lot.type);
  if (!building) return;
  // Copies the question into the lambda, so it does not depend on this object when the price
  // arrives later.
  const auto ask = [question = lot.skipQuestion](const std::string& price) { return Say(question, price); };
  GemSkip::Ask(*game, {building->buildTimer, ask, "icon_fast_forward", {this, &FacilityBuilding::Skip}});
}

void FacilityBuilding::Skip() {
  game->facilityManager->SkipWaitingConstruction(lot.type);
  Burst();
}

void FacilityBuilding::OnClickBoxResult() {
  // ActivateFacility erases the progress entry at once, while the box stays visible until the
  // delayed Open; a second tap in between ends here.
  if (!game->facilityManager->GetFacilityProgressData(lot.type)) return;  // it bursts already
  game->facilityManager->ActivateFacility(lot.type);
  boxAnimator->SetTrigger("Open");
  Burst();
  game->soundManager->playSFX(SoundManager::SFX::OpenBuildBox);
}

void FacilityBuilding::Burst() {
  boxIdleParticle->Stop();
  boxResultParticle->Play();
  if (lot.type != FacilityType::Research) game->soundManager->playSFX(SoundManager::SFX::UnlockNewArea);
}
