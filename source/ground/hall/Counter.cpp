/*
 * Shows one gate in the scene and moves its people, while the CounterItem holds the figures and
 * CounterManager runs the timers. SpawnPassenger sends somebody down the waypoints, and
 * AddPassengerToQueue takes them in at the desk. ProcessPassenger then starts a check-in, by tap
 * or by itself at an automated gate, and the manager calls FinishProcess when its timer ends. The
 * head of listPassenger stays in the list until then, with isProcessing keeping a second check-in
 * from starting. Init must run before anything else, since nearly every method reads item and
 * game.
 */
#include "ground/hall/Counter.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/facilities/BuildProgressUI.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterLane.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/GateModelFactory.h"
#include "ground/scene/PlanetModelFactory.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(Counter, Component, manualLevelText, autoLevelText, loadingBarGO, passengerIndicator, activeInfo, managerIndicator,
     autoCheckInButton, manualCheckIn, autoCheckIn, upgradeIndicator, buttonNewCheckIn, checkInActive, checkInInActive,
     buttonNewCheckInAnimator, loadingBarAnimator, arrowGate, arrowLine, arrowManager, arrowUpgrade, arrowAuto,
     buttonNewShadow, loadingBar, camFocusPos, buttonAuto, counterLane, onConstruction, buildingReady, buildProgress,
     buildResultAnimator, buildResultClick, boxClickParticle, boxIdleParticle, manualPlanetContainer,
     autoPlanetContainer, particlePriceUp, particleSpeedUp, upgradeIcon, upgradeDiscountIcon, gateContainer)

void Counter::Init(GameManager& gameManager, CounterItem& record, CounterStation& hall) {
  game = &gameManager;
  item = &record;
  counterStation = &hall;
  index = record.id;
  // Kept because ActivateButtonNewCheckIn compares it with the level of the port each time it
  // decides whether the buy button is lit.
  unlockedSpaceportLevel = game->airportLevelManager->GetAirportLevelRequiredToBuyCounter(index, 0);
  object->SetActive(true);

  buttonNewCheckIn->onClick.Set({this, &Counter::OnClick});
  buttonAuto->onClick.Set({this, &Counter::OnAutoPressed});
  passengerIndicator->Get<Button>()->onClick.Set({counterLane, &CounterLane::OnClick});
  buildProgress->Init({this, &Counter::OnClickButtonSkip});
  buildResultClick->SetOnClick({this, &Counter::OnClick});

  // Init runs again at every reset. An unboxing left over from before would otherwise go on and
  // switch parts of the newly bound gate.
  unboxing.Stop();
  isProcessing = false;
  // Only the pointers are dropped here. The people come back at the end of Init from the count in
  // the record.
  listPassenger.clear();
  HideUpgradeState();
  HideArrows();
  for (Widget* hidden : {loadingBarGO, passengerIndicator, autoCheckInButton, managerIndicator})
    hidden->SetActive(false);
  buttonNewCheckIn->SetActive(!item->isActive);
  buttonNewShadow->SetActive(!item->isActive);
  autoCheckIn->SetActive(item->isAuto);
  manualCheckIn->SetActive(item->isActive && !item->isAuto);
  gateContainer->SetActive(item->isActive);
  RefreshInfo();
  ShowUpgradeIndicator(false);
  ShowBuffEffect(false, false, false);

  counterLane->Init(*game, *this, *item);
  SetVisualProgress();
  // SetPlanetIcon only moves an icon that exists already, so the old one has to go first, or a
  // record with another planet would keep the wrong picture.
  if (planetIcon) planetIcon->Destroy();
  planetIcon = nullptr;
  SetPlanetIcon();
  if (item->isActive) PutPassengersBack();
}

void Counter::Clear() {
  // The null record marks a gate that is not there: OnFrame and OnClick return at once and
  // isActive reports false.
  item = nullptr;
  listPassenger.clear();
  object->SetActive(false);
}

// Stands the counted people along the line without the walk from the entrance. With 3 waypoints
// and 5 people they get points 0, 1, 2, 2 and 2, as the index is held at the last point.
void Counter::PutPassengersBack() {
  const auto& line = game->waypointsManager->counterWaypoints[index]->waypoints;
  for (int i = 0; i < item->passengerInLine; ++i) {
    Passenger& passenger = game->passengerManager->GetFreePassenger(*this);
    passenger.Body().SetWorldPosition(line[std::min(i, int(line.size()) - 1)]);
    MovePassenger(passenger, true);
  }
}

void Counter::SpawnPassenger() {
  MovePassenger(game->passengerManager->GetFreePassenger(*this), false);
  CountLine();
}

// Overwrites the figure rather than adding to it, so it holds the length of the line at the latest
// spawn or arrival.
void Counter::CountLine() {
  UsageCounts::Of(*game, &TrackingDataGamePlay::gateLastPassengerVisualCap,
                  &TrackingDataGamePlay::world2_gateLastPassengerVisualCap, index) =
      game->waypointsManager->counterWaypoints[index]->GetCustomerCountInWaypoint();
}

void Counter::MovePassenger(Passenger& passenger, bool fromCurrentPos) {
  // Placed before Show, so that a reused passenger is not seen for a moment where they last stood.
  if (!fromCurrentPos) passenger.Body().SetWorldPosition(counterStation->GetPassengerSpawnPosition());
  passenger.Show();
  passenger.WalkOn(*game->waypointsManager->counterWaypoints[index]);
}

void Counter::AddPassengerToQueue(Passenger& passenger) {
  listPassenger.push_back(&passenger);
  // While a check-in runs nothing needs starting here: FinishProcess goes on with the next in the
  // queue or asks for a tap.
  if (!isProcessing) item->isAuto ? ProcessPassenger() : ShowCheckInHint();
  CountLine();
}

void Counter::ShowCheckInHint() {
  passengerIndicator->SetActive(true);
  game->uiManager->ShowCounterCheckInNotif(index, true);
}

// Called for each tap, for each arrival at an automated gate and after each finished check-in, so
// it must bear calls with nobody waiting or with a check-in under way. An empty queue also clears
// the flag, which lets the next arrival start.
void Counter::ProcessPassenger() {
  if (listPassenger.empty()) isProcessing = false;
  if (listPassenger.empty() || isProcessing) return;
  isProcessing = true;
  listPassenger.front()->WalkOn(*game->waypointsManager->counterProcessWaypoints[index]);
  // Starts the timer that ends in FinishProcess. Until then the first person walks the process
  // waypoints but still counts as queued.
  game->counterManager->ProcessPassenger(*item);
  passengerIndicator->SetActive(false);
  RefreshLoadingBar(true);
  game->uiManager->ShowCounterCheckInNotif(index, false);
  arrowLine->SetActive(false);
}

void Counter::AutoProcessPassenger() {
  if (item->isAuto) ProcessPassenger();
}

void Counter::FinishProcess() {
  // Has to be cleared before AutoProcessPassenger below, which would otherwise find the desk busy
  // and leave the queue standing.
  isProcessing = false;
  if (!listPassenger.empty()) {
    Passenger& passenger = *listPassenger.front();
    listPassenger.erase(listPassenger.begin());
    passenger.FinishCheckIn();
    passenger.WalkOn(*game->waypointsManager->finishCounterWaypoints[index]);
  }
  // Comes before the next check-in, since it starts the short pause in which the old ring goes. An
  // automated gate calls RefreshLoadingBar(true) right after, and sees from that pause that the
  // ring must stay full for now.
  RefreshLoadingBar(false);
  AutoProcessPassenger();
  // Asked after the automatic start, and only a gate without its machine invites a tap for those
  // still waiting.
  passengerIndicator->SetActive(!listPassenger.empty() && !item->isAuto);
  game->soundManager->play3dSFX(*object, SoundManager::SFX::FinishCheckIn);
}

void Counter::ReduceProcessTime() {
  // Takes off an eighth of the boosted check-in time, but at most 1000 ms. A check-in of 4 s loses
  // 500 ms, while one of 12 s would lose 1500 ms and loses 1000.
  item->ReduceProcessTime(std::min<int64_t>(item->GetProcessTime(true) * 1000 / 8, 1000));
}

void Counter::RefreshLoadingBar(bool isLoading) {
  loadingBarGO->SetActive(true);
  // A new check-in starts from an empty ring, unless the last one is still going, which then stays
  // full until its pause is over.
  loadingBar->SetValue(isLoading && !hidingLoadingBar.IsPlaying() ? 0 : 1);
  loadingBarAnimator->SetTrigger(isLoading ? "Show" : "Hide");
  // What follows belongs to the end of a check-in: the pause for the ring, the row in the UI and
  // the notice for those who still wait.
  if (isLoading) return;
  hidingLoadingBar = GetEngine().tweens.Start().Wait(0.3f);
  game->uiManager->UpdateCounterRowLoadingAt(index, item->isAuto);
  if (!listPassenger.empty()) game->uiManager->ShowCounterCheckInNotif(index, !item->isAuto);
}

// An unbuilt gate follows its build timer, a built one its check-in timer, and a built one at rest
// has nothing to redraw.
void Counter::OnFrame() {
  if (!item) return;
  if (!item->isActive)
    UpdateBuildCountdownTimer();
  else if (item->state == CounterState::Processing)
    UpdateLoadingBar();
}

void Counter::UpdateLoadingBar() {
  // The timer is refreshed first, as the completion read below is taken from it.
  item->timer->Refresh(*game->timeManager);
  loadingBar->SetValue(hidingLoadingBar.IsPlaying() ? 1 : item->timer->completion);
  game->uiManager->UpdateCounterRowLoadingAt(index, true);
}

void Counter::UpdateBuildCountdownTimer() {
  // Without a build begun, the buy button and its shadow stay as Init set them.
  if (item->buildState == BuildState::None) return;
  const bool isBuilding = item->buildState == BuildState::Building;
  buildProgress->SetActive(isBuilding);
  if (isBuilding) {
    item->buildTimer->Refresh(*game->timeManager);
    // This bar gets the complement of the completion, so 0.25 shows as 0.75, while the ring of a
    // check-in takes the completion as it is. The price of skipping is worked out again from the
    // timer on each frame, unless the skip is free.
    buildProgress->SetProgress(1 - item->buildTimer->completion, item->buildTimer->GetString(),
                               game->counterManager->IsFreeToSkip(*item)
                                   ? TextUtil::GemFormatter(Say(CopyEnum::FREE))
                                   : TextUtil::GemFormatter(GemSkip::GetPrice(*game, *item->buildTimer)));
  }
  onConstruction->SetActive(isBuilding);
  buildingReady->SetActive(!isBuilding);
  if (!isBuilding) boxIdleParticle->Play();
  // Once a build has begun there is nothing left to buy, so the button goes both for the site and
  // for the box.
  buttonNewCheckIn->SetActive(false);
  buttonNewShadow->SetActive(false);
}

void Counter::HideUpgradeState() {
  buildProgress->SetActive(false);
  onConstruction->SetActive(false);
  buildingReady->SetActive(false);
}

// Blocks taps until the manager is ready, while the UI has the touch and while the camera is being
// panned.
bool Counter::CanTap() const {
  return game->counterManager->isCounterReady && !game->IS_ON_UI() && !game->activityManager->isPanning;
}

// A delivered gate is upgraded at once, without waiting for the popup to close; the popup gets
// UnboxCounter as its callback for the show that follows. In any other build state the tap opens
// the upgrade popup, which serves unbuilt gates as well.
void Counter::OnClick() {
  if (!item || !CanTap()) return;
  if (item->buildState == BuildState::WaitingActivation) {
    game->uiManager->ShowNewCheckInPopup(*item, {this, &Counter::UnboxCounter});
    game->counterManager->UpgradeCounter(*item);
  } else {
    game->uiManager->ShowUpgradeCounterPopup(index);
  }
  // The arrow of the line is left out on purpose: it asks for a check-in and goes when
  // ProcessPassenger starts one.
  for (Widget* arrow : {arrowGate, arrowManager, arrowUpgrade, arrowAuto}) arrow->SetActive(false);
}

void Counter::OnAutoPressed() {
  // OnClick makes the same test, but without it here a blocked tap would still be counted below.
  if (!CanTap()) return;
  OnClick();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_autoCheckInGate);
}

void Counter::OnClickButtonSkip() {
  game->counterManager->SkipWaitingConstruction(*item, {});
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_world_buy_gateInstantFinish);
}

void Counter::UnboxCounter() {
  CameraController& camera = *game->camController;
  // Gates below kSmallHall stand on the left; from the fifth one on they stand in the larger part,
  // on the right.
  if (index < CounterStation::kSmallHall)
    camera.FocusOnLeftCounters(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  else
    camera.FocusOnRightCounters(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  boxIdleParticle->Stop();
  game->soundManager->playSFX(SoundManager::SFX::OpenBuildBox);
  // The handle is kept so that Init can stop the routine halfway.
  unboxing = StartRoutine(OpenBox());
}

Routine Counter::OpenBox() {
  co_await Wait{AnimationConfig::DELAY_UNBOX};
  // Clears the progress, the site and the box together, then brings back only the box, whose
  // opening plays next.
  HideUpgradeState();
  buildingReady->SetActive(true);
  buildResultAnimator->SetTrigger("Open");
  boxClickParticle->Play();
  manualCheckIn->SetActive(!item->isAuto);
  gateContainer->SetActive(true);
  // Leaves time for the opening to play. Only then does the lane appear and the box go.
  co_await Wait{AnimationConfig::DELAY_UNBOX_LONG};
  counterLane->EnableLane();
  HideUpgradeState();
}

void Counter::ActivateCounter() {
  RefreshInfo();
  buttonNewCheckIn->SetActive(false);
  buttonNewShadow->SetActive(false);
  // The offer of the machine waits for its tutorial step as well as for the money.
  ShowAutoCheckInButton(game->tutorialManager->IsDone(TutorialEvent::FirstBuyManager) &&
                            game->activityManager->IsMoneySufficient(item->managerPrice),
                        false);
  // A boost that began before the gate was built has only been remembered, as ShowBuffParticles
  // plays nothing for an inactive gate. It becomes visible here.
  ShowBuffParticles();
}

// The record must have its new level by now, because the label, the carpet and the gate model are
// all drawn from it.
void Counter::Upgrade() {
  RefreshInfo();
  counterLane->UpdateCarpet();
  SetVisualProgress();
}

// Needs isAuto set in the record beforehand. AutoProcessPassenger tests it to take on people who
// were waiting for a tap, and SetPlanetIcon to choose where the icon hangs.
void Counter::BuyAutoMachine() {
  AutoProcessPassenger();
  autoCheckIn->SetActive(true);
  manualCheckIn->SetActive(false);
  ShowAutoCheckInButton(false, false);
  RefreshInfo();
  SetPlanetIcon();
}

bool Counter::isActive() const { return item && item->isActive; }

// Both labels get the level and one of them is shown, so a change to the machine needs no other
// text.
void Counter::RefreshInfo() {
  activeInfo->SetActive(item->isActive);
  const std::string level = std::to_string(item->level);
  manualLevelText->SetText(level);
  autoLevelText->SetText(level);
  manualLevelText->SetActive(!item->isAuto);
  autoLevelText->SetActive(item->isAuto);
}

// Creates the icon on the first call and afterwards only hangs it under the other container, which
// is how it follows the purchase of the machine.
void Counter::SetPlanetIcon() {
  SceneObject& place = item->isAuto ? *autoPlanetContainer : *manualPlanetContainer;
  if (planetIcon)
    planetIcon->SetParent(place);
  else
    planetIcon = &game->airportStation->planetModelFactory->GetPlanetPrefab(item->planetID, place);
}

void Counter::SetVisualProgress() {
  // The stage is the sum over the milestones reached, so the model depends on the level alone and
  // can be shown again after any change.
  gateModel.Show(game->counterManager->GetVisualProgressLevel(*item), *gateContainer,
                 *game->airportStation->gateModelFactory, &GateModelFactory::GetGatePrefab,
                 &GateModelFactory::ReturnGatePrefab);
}

// The caller judges whether the player can pay; the required level of the port is added here, and
// both must hold. An unlit button loses its animation and press effect but keeps its click
// handler.
void Counter::ActivateButtonNewCheckIn(bool on) {
  const bool lit = on && game->airportLevelManager->CurrentAirportLevelData->level >= unlockedSpaceportLevel;
  buttonNewCheckIn->SetPicture(lit ? checkInActive : checkInInActive);
  buttonNewCheckInAnimator->SetEnabled(lit);
  buttonNewCheckIn->press = lit ? Button::Press::Grow : Button::Press::None;
}

void Counter::ShowAutoCheckInButton(bool isShow, bool isTutorial) {
  // Lets the manager call this for all gates, built or not. For an unbuilt one the button keeps
  // the hidden state that Init gave it.
  if (!item->isActive) return;
  arrowAuto->SetActive(isShow && isTutorial);
  autoCheckInButton->SetActive(isShow);
}

void Counter::ShowUpgradeIndicator(bool isShow) { upgradeIndicator->SetActive(isShow); }

void Counter::ShowBuffEffect(bool isMultiplySpeed, bool isTicketPriceUp, bool isUpgradeDiscount) {
  // Stored rather than just applied, because ActivateCounter has to show the same boosts again
  // later.
  isMultiplySpeedActive = isMultiplySpeed;
  isTicketPriceUpActive = isTicketPriceUp;
  ShowBuffParticles();
  upgradeIndicator->SetPicture(isUpgradeDiscount ? upgradeDiscountIcon : upgradeIcon);
}

void Counter::ShowBuffParticles() {
  // A boost shows only at a built gate, and every other case stops the effect, so repeated calls
  // bring it in line with the flags.
  const auto show = [this](Effect& effect, bool on) { on && item->isActive ? effect.Play() : effect.Stop(); };
  show(*particleSpeedUp, isMultiplySpeedActive);
  show(*particlePriceUp, isTicketPriceUpActive);
}

void Counter::HideArrows() {
  for (Widget* arrow : {arrowGate, arrowLine, arrowManager, arrowUpgrade, arrowAuto}) arrow->SetActive(false);
}

void Counter::ShowArrowGate(bool isShow) { arrowGate->SetActive(isShow); }
void Counter::ShowArrowLine() { arrowLine->SetActive(true); }
void Counter::ShowArrowUpgrade() { arrowUpgrade->SetActive(true); }
void Counter::ShowArrowAuto() { arrowAuto->SetActive(true); }
void Counter::ShowArrowManager(bool isShow) { arrowManager->SetActive(isShow); }
