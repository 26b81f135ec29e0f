/*
 * Shows the rocket departures in the scene, while RocketStationManager keeps the figures and runs
 * the timers. Init fills a pool of rockets and sets up the pads. For a trip the manager then calls
 * PrepareRocket, which takes a hidden rocket from the pool to its pad, LoadPassenger, which sends
 * the people on board, and DepartRocket, which empties the pad. The station's passenger count
 * changes in the manager before the figures follow, so listPassenger can be shorter than that
 * count.
 */
#include "departures/rockets/RocketStation.h"

#include <algorithm>

#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/rockets/Rocket.h"
#include "departures/rockets/RocketRoute.h"
#include "departures/rockets/RocketStationClick.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/facilities/BuildProgressUI.h"
#include "ground/lines/WaypointsManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/GoldenPassTarget.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/ButtonPressed.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(RocketStation, PassengerStation, loungePosition, rocketContainer, manualCheckIn, autoCheckIn, stationProgress,
     onConstructions, passengerSpawnPos, rocketRoutes, rocketPrefab, rocketStationClick, rocketFinishedClicks,
     buildProgress, rocketBuyButtonScripts, rocketCountDownText, rocketPassengerCountText, manualLevelText,
     autoLevelText, moneyText, buyRocketPriceText, buyRocketElementPriceText, buyRocketBuildTimeText,
     buyRocketIndexText, sparepartProgressText, arrivedTexts, upgradeIndicator, rocketLoadingBars,
     sparepartProgressFills, arrowRocket, countDownInfoGO, arrowManager, arrowAuto, managerSilhouette, managerIndicator,
     autoCheckInButton, rocketLoadingBarsGO, sparepartProgress, loadingContainers, arrivedIcons, buttonAutos,
     rocketBuyButtons, rocketBuyButtonAnimators, boxFinishedAnimators, boxOpenParticles, boxIdleParticles,
     particleSpeedUp, particleCapacityUp)

static constexpr int kRockets = 10;         // in store
// The share of each car is rounded up, so a little more can come: eight cars get (300 + 7) / 8 =
// 38 each, 304 in all.
static constexpr int kMostFromTrain = 300;  // at once

// Capped at kPads because the arrays per pad have no room for more.
int RocketStation::RocketCount() const {
  return std::min(int(game->rocketStationManager->rocketStation->rocketItems.size()), kPads);
}
RocketItem& RocketStation::Item(int rocketId) const { return game->rocketStationManager->GetRocket(rocketId); }

// ---- beginning

void RocketStation::Init(GameManager& newGame) {
  // Can run again for another world: the rockets already in the pool are put back and used again,
  // and the loop below only makes those missing from the store.
  PassengerStation::Init(newGame, GoldenPassTarget::Rocket);
  PutAllRocketsBack();
  while (listRocket.size() < kRockets) MakeRocket();
  // Pads without a rocket in this world's data are cleared, so with three rockets pad 3 stays
  // empty.
  for (int pad = 0; pad < kPads; ++pad) pad < RocketCount() ? SetUpPad(pad) : ClearPad(pad);
  arrowRocket->SetActive(false);
  RefreshPassengerInfo();
  const auto& rockets = game->rocketStationManager->rocketStation->rocketItems;
  // The stage is the number of bought rockets less one. With none bought it is -1, which matches
  // no stage and hides them all.
  SetStationProgress(int(std::ranges::count_if(rockets, [](auto& rocket) { return rocket->isActive; })) - 1);
}

// Follows Init, since it draws the queue from the booked figures. The running count-ups are
// stopped here, as they would go on writing old numbers.
void RocketStation::Reset() {
  ShowWaitingPassenger();
  for (int pad = 0; pad < kPads; ++pad) {
    countUp[pad].Kill();
    particleSpeedUp[pad]->Stop();
    particleCapacityUp[pad]->Stop();
    upgradeIndicator[pad]->SetPicture(upgradeIcon);
  }
}

// Shows one stage and hides the others. A level outside the array hides every stage.
void RocketStation::SetStationProgress(int progressLevel) {
  for (int stage = 0; stage < int(std::size(stationProgress)); ++stage)
    stationProgress[stage]->SetActive(stage == progressLevel);
}

// Passengers beyond the lounge are only counted.
void RocketStation::ShowWaitingPassenger() {
  // With 120 people booked and a capacity of 80, 80 figures take their places in the queue.
  listPassenger.clear();
  const RocketStationItem& station = *game->rocketStationManager->rocketStation;
  for (int i = std::min(station.passengerInStation, station.stationCapacity); i > 0; --i)
    StandInQueue(game->waypointsManager->NextRocketQueue());
}

// ---- rockets

Rocket& RocketStation::MakeRocket() {
  // Pad 0 and its route are only a first setting: PrepareRocket calls Init again with the real pad
  // before the rocket is used.
  Rocket& rocket = *rocketPrefab->object->Copy(rocketContainer).Get<Rocket>();
  rocket.Init(*game, 0, *rocketRoutes[0]);
  return *listRocket.emplace_back(&rocket);
}

// A rocket counts as free when its object is hidden, so one still flying in sight isn't taken. If
// all are in use the pool grows by one, so there is always a result.
Rocket& RocketStation::GetFreeRocket() {
  const auto isAway = [](const Rocket* rocket) { return !rocket->object->IsActive(); };
  const auto free = std::ranges::find_if(listRocket, isAway);
  return free == listRocket.end() ? MakeRocket() : **free;
}

// The pads must be emptied along with the reset, or they would still point to rockets that
// GetFreeRocket may hand to another pad.
void RocketStation::PutAllRocketsBack() {
  for (Rocket* rocket : listRocket) rocket->Reset();
  std::ranges::fill(onPad, nullptr);
}

void RocketStation::PrepareRocket(int rocketId) {
  // A rocket left on the pad is put back first, so that a pad never holds two.
  if (onPad[rocketId]) onPad[rocketId]->Reset();
  onPad[rocketId] = &GetFreeRocket();
  onPad[rocketId]->Init(*game, rocketId, *rocketRoutes[rocketId]);
  onPad[rocketId]->Prepare();
}

bool RocketStation::IsRocketAvailable() const {
  return std::ranges::any_of(onPad, [](const Rocket* rocket) { return rocket != nullptr; });
}

// The pad is found through the component that takes its taps.
Object& RocketStation::GetPad(int rocketId) const { return *rocketStationClick[rocketId]->object; }

void RocketStation::ShowLaunchButton(int rocketId, bool isShow) {
  if (onPad[rocketId]) onPad[rocketId]->ShowButtonDepart(isShow);
}

// The manager has already added the money to the account; here it is only shown.
void RocketStation::DepartRocket(double money, bool usedGoldenTicket, int rocketId) {
  if (!onPad[rocketId]) return;
  // The pad is emptied before the rocket leaves. If it stayed in onPad, the next PrepareRocket
  // would reset it, perhaps in mid-flight.
  std::exchange(onPad[rocketId], nullptr)->Depart(usedGoldenTicket);
  rocketPassengerCountText[rocketId]->SetActive(false);
  moneyText[rocketId]->SetText("+" + Util::CurrencyToString(money));
  TweenUtil::PopInFlyOut(*moneyText[rocketId], true, 0.6f);
  // Those on board were taken off the station's count when loading began, so this looks at the
  // people left behind.
  if (IsCrowded())
    game->goldenPassManager->OnCrowded(GoldenPassTarget::Rocket);
  else
    game->goldenPassManager->OnUnCrowded(GoldenPassTarget::Rocket);
}

// ---- passengers

void RocketStation::MovePassengerFromTrain(const std::vector<int>& countPerTrain) {
  // Cars beyond the spawn positions send no figures. Without cars the loop doesn't run, and the
  // division by their number is never reached.
  const int cars = std::min(int(countPerTrain.size()), int(std::size(passengerSpawnPos)));
  for (int car = 0; car < cars; ++car) {
    // With four cars each shows at most (300 + 3) / 4 = 75 people. Of 100 in a car, 75 walk from
    // the train and the other 25 go to ComeToLounge.
    const int seen = std::min(countPerTrain[car], (kMostFromTrain + cars - 1) / cars);
    ComeToLounge(countPerTrain[car] - seen);
    for (int i = 0; i < seen; ++i) {
      Passenger& passenger = game->passengerManager->GetFreePassenger();
      passenger.Body().SetWorldPosition(passengerSpawnPos[car]->WorldPosition());
      passenger.Show();
      passenger.WalkOn(*game->waypointsManager->rocketTrainDepartureWaypoints[car]);
    }
  }
}

// Called for a figure, not for a booking: the station's count was raised when the train came, so
// only the list grows. The usage figure is overwritten with the current length of the list, not
// added up.
void RocketStation::AddPassenger(Passenger& passenger) {
  listPassenger.push_back(&passenger);
  RefreshPassengerInfo();
  UsageCounts::Of(*game, &TrackingDataGamePlay::rocketLastPassengerVisualCap,
                  &TrackingDataGamePlay::world2_rocketLastPassengerVisualCap) = int(listPassenger.size());
  ShowPassengerEmoji(IsCrowded());
}

void RocketStation::ComeFromLounge(Passenger& passenger, LineWayPoints& line, float speedRatio) {
  passenger.Body().SetWorldPosition(loungePosition->WorldPosition());
  passenger.Show();
  passenger.WalkOn(line, speedRatio);
}

// Needs the load booked first, because passengerInRocket is the number to call and
// passengerInStation must already be without them.
void RocketStation::LoadPassenger(int rocketId) {
  arrowRocket->SetActive(false);
  const RocketItem& rocket = Item(rocketId);
  if (onPad[rocketId]) {
    onPad[rocketId]->ShowButtonDepart(false);
    rocketPassengerCountText[rocketId]->SetActive(true);
    // The count is full half a second before loading ends: 4000 ms give 3.5 seconds. Loading times
    // under half a second give 0 instead of a negative duration.
    const float seconds = std::max(rocket.GetLoadingTime(true) / 1000.f - 0.5f, 0.f);
    countUp[rocketId].Kill();
    countUp[rocketId] = GetEngine().tweens.Start(*object);
    countUp[rocketId].Change(0, rocket.passengerInRocket, seconds,
                             [this, rocketId](int count) { ShowOnBoard(rocketId, count); });
  }

  LineWayPoints& door = *game->waypointsManager->rocketDoorWaypoints[rocketId];
  // A random part on top of 2 keeps the passengers from walking in step.
  const auto hurry = [this] { return 2 + GetEngine().random.Unit(); };
  const int64_t time = rocket.GetLoadingTime(true);
  // The people seen in the queue go first, and the result says how many of them went. If 30 of 50
  // did, the other 20 are called from the lounge.
  const int seen = CallOnBoard(listPassenger, rocket.passengerInRocket, time,
                               [&door, hurry](Passenger& passenger) { passenger.WalkOn(door, hurry()); });
  CallFromLounge(rocket.passengerInRocket - seen, time,
                 [this, &door, hurry](Passenger& passenger) { ComeFromLounge(passenger, door, hurry()); });
  FillLounge();
  RefreshPassengerInfo();
  ShowPassengerEmoji(IsCrowded());
}

// Brings the figures up to the booked number, but not above the capacity. With 100 waiting, a
// capacity of 60 and 45 in the list, 15 come out. If more stand there than wanted, nobody is sent
// away.
void RocketStation::FillLounge() {
  const RocketStationItem& station = *game->rocketStationManager->rocketStation;
  const int wanted = std::min(station.passengerInStation, station.stationCapacity);
  const int missing = std::max(wanted - int(listPassenger.size()), 0);
  TakeFromLounge(missing);
  // The number is fixed before the loop, since AddPassenger makes listPassenger longer with each
  // turn.
  for (int i = 0; i < missing; ++i) {
    Passenger& passenger = game->passengerManager->GetFreePassenger();
    ComeFromLounge(passenger, game->waypointsManager->NextRocketLoungeExit(), 2);
    AddPassenger(passenger);
  }
}

void RocketStation::RefreshPassengerInfo() {
  ShowCrowd(game->rocketStationManager->GetPassengerInStation(), IsCrowded());
}

bool RocketStation::IsCrowded() const { return game->rocketStationManager->isMax(); }
void RocketStation::CountAngry() { ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_angryEmojiRocket); }

// ---- taps

void RocketStation::HideArrows() {
  for (Widget* arrow : arrowManager) arrow->SetActive(false);
}

// A tap on the station outside the pads opens the popup on the first rocket. The arrows stay if
// the tap is refused.
void RocketStation::OnPointerClick(const Touch&) {
  if (game->IS_ON_UI() || !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket)) return;
  game->uiManager->ShowUpgradeRocketPopup(0);
  HideArrows();
}

// Unlike a tap on the station, this hides the arrows even when the popup can't open.
void RocketStation::OnClickRocketStation(int rocketId) {
  HideArrows();
  if (game->IS_ON_UI() || !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket)) return;
  // A rocket that isn't bought yet has nothing to upgrade.
  if (Item(rocketId).isActive) game->uiManager->ShowUpgradeRocketPopup(rocketId);
}
