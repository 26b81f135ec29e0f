/*
 * Shows the train line on the ground: its trains, the passengers on platform and in the waiting
 * room, the countdowns and the building progress. State, level and counts live in the item that
 * TransportStationManager holds, and are read from there whenever something is drawn. On a trip,
 * PrepareTrain makes a free train the current one, LoadPassenger sends passengers to its doors,
 * and DepartTrain lets it go; currentTrain still points to it until the next PrepareTrain or
 * PutAllTrainBack. Init has to run first, as it chooses the waiting room that the passenger
 * methods use and makes the trains.
 */
#include "departures/train/TransportStation.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "departures/train/Transport.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/lines/WaypointsManager.h"
#include "progression/offers/GoldenPassTarget.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(TransportStation, PassengerStation, spawnTrainPosition, loungePositionSmall, loungePositionLarge, manualCheckIn,
     autoCheckIn, trainContainer, manager, stationProgress, waitingRoomList, particleSpeedUp, trainInfoText,
     trainCountDownText, levelTextManual, levelTextAuto, sparepartLoadingText, arrivedText, loadingBar,
     upgradeIndicator, sparepartLoadingFill, countDownInfoGO, loadingInfoGO, arrowManager, arrowTrain, arrowAuto,
     managerSilhouette, managerIndicator, buttonAutoCheckIn, sparepartProgress, loadingContainer, arrivedIcon,
     buttonAuto, sight)

static constexpr int kTrains = 5;

// Looked up on each call, so no reference to an item is kept here that a newly loaded one could
// outdate.
TransportStationItem& TransportStation::Item() const { return *game->transportStationManager->transportStation; }

// ---- beginning

void TransportStation::Init(GameManager& newGame) {
  PassengerStation::Init(newGame, GoldenPassTarget::Train);
  buttonAuto->onClick.Set({this, &TransportStation::onAutoPressed});
  listPassengerInWaitingRoom.clear();
  for (Widget* widget : {countDownInfoGO, loadingInfoGO, arrowManager, arrowTrain, arrowAuto, managerSilhouette,
                         managerIndicator, buttonAutoCheckIn})
    widget->SetActive(false);
  upgradeIndicator->SetActive(false);
  upgradeIndicator->SetPicture(upgradeIcon);
  for (Effect* effect : particleSpeedUp) effect->Stop();
  manager->SetActive(false);
  loadingBar->SetValue(0);
  manualCheckIn->SetActive(!Item().isAuto);
  autoCheckIn->SetActive(Item().isAuto);
  // Sets currentWaitingRoom, which ShowWaitingPassenger dereferences.
  SetStationProgress();
  while (listTrain.size() < kTrains) MakeTrain();
  RefreshInfo();
  RefreshPassengerInfo();
}

void TransportStation::SetStationProgress() {
  const TransportStationManager& line = *game->transportStationManager;
  // The clamp keeps the level a valid index into stationProgress. waitingRoomList is read with the
  // same index and so needs at least as many entries.
  visualProgressLevel = std::clamp(line.GetVisualProgressLevel(Item().level), 0, int(std::size(stationProgress)) - 1);
  for (int stage = 0; stage < int(std::size(stationProgress)); ++stage)
    stationProgress[stage]->SetActive(stage == visualProgressLevel);
  currentWaitingRoom = waitingRoomList[visualProgressLevel];
  // Whoever finds ways through the waypoints manager has to see the same room as this station, so
  // both are set together.
  game->waypointsManager->trainWaitingRoom = currentWaitingRoom;
}

// Passengers beyond platform and waiting room are only counted.
void TransportStation::ShowWaitingPassenger() {
  listPassenger.clear();
  listPassengerInWaitingRoom.clear();
  // With 50 waiting, a platform for 20 and a room for 12, 20 stand in the queue, 12 go to the
  // waiting room and 18 are not shown.
  const int waiting = Item().passengerInStation, onPlatform = std::min(waiting, Item().stationCapacity);
  for (int i = 0; i < onPlatform; ++i) StandInQueue(game->waypointsManager->NextTrainQueue());
  for (int i = std::min(waiting - onPlatform, currentWaitingRoom->maxCustomer); i > 0; --i) {
    Passenger& passenger = game->passengerManager->GetFreePassenger();
    passenger.Body().SetWorldPosition(currentWaitingRoom->rightMin->WorldPosition());
    passenger.Show();
    passenger.WalkOn(*currentWaitingRoom);
    listPassengerInWaitingRoom.push_back(&passenger);
  }
}

// ---- trains

Transport& TransportStation::MakeTrain() {
  // The child named "Train" is the pattern for the copies. Init ends in Reset, so a new train is
  // inactive and counts as free.
  auto& train = *object->Find("Train")->Copy(trainContainer).Get<Transport>();
  static_cast<SceneObject*>(train.object)->SetWorldPosition(spawnTrainPosition->WorldPosition());
  train.Init(*game);
  return *listTrain.emplace_back(&train);
}

// A train that left becomes free only when its own Reset hides it, some seconds after Depart. If
// none is free by then, the list grows beyond kTrains instead of taking one that is still in view.
Transport& TransportStation::GetFreeTrain() {
  const auto isAway = [](const Transport* train) { return !train->object->IsActive(); };
  const auto free = std::ranges::find_if(listTrain, isAway);
  return free == listTrain.end() ? MakeTrain() : **free;
}

void TransportStation::PutAllTrainBack() {
  for (Transport* train : listTrain) train->Reset();
  // The methods below take null as "no train shown" and skip it, and AddVisualPassengerToTrain
  // then puts a new one in place.
  currentTrain = nullptr;
  isBuffCapacityActive = false;
}

void TransportStation::PrepareTrain() {
  currentTrain = &GetFreeTrain();
  currentTrain->Prepare();
  // Has to follow Prepare, which switches the effect off on its way through Come.
  currentTrain->ShowCapacityBuff(isBuffCapacityActive);
}

void TransportStation::DepartTrain() {
  if (currentTrain) currentTrain->Depart();
}

void TransportStation::AddVisualPassengerToTrain() {
  // Counterpart of the test in LoadPassenger: with a stationCapacity of 20, a load of 20 is
  // counted one by one here, while a load of 21 runs up by StartCountUpPassenger. Doing both would
  // count passengers twice.
  if (Item().passengerInTrain > Item().stationCapacity) return;  // the count goes up by itself
  // Without a current train, one is set down at the platform with no arrival, so that the
  // passenger has something to board.
  if (!currentTrain) {
    currentTrain = &GetFreeTrain();
    currentTrain->SetToStation();
  }
  currentTrain->AddPassenger();
}

void TransportStation::ShowButtonDepart() {
  if (currentTrain) currentTrain->ShowButtonDepart(true);
}

void TransportStation::SetTrainReady() {
  // The flag belongs to the item, so it is set even if no train is shown.
  Item().isTrainWaiting = true;
  if (currentTrain) currentTrain->RefreshInfo();
}

// ---- passengers

void TransportStation::LoadPassenger() {
  const int load = Item().passengerInTrain;
  arrowTrain->SetActive(false);
  countDownInfoGO->SetActive(false);
  trainInfoText->SetText("NEXT TRAIN IN");
  if (currentTrain) currentTrain->ShowButtonDepart(false);
  if (currentTrain && load > Item().stationCapacity) currentTrain->StartCountUpPassenger(load);

  // Platform first, then waiting room, and the lounge makes up the rest. For a load of 30, if the
  // platform takes off 20 and the waiting room 6, the lounge is asked for 4.
  int left = load;
  const int64_t time = Item().GetLoadingTime(true);
  for (auto* waiting : {&listPassenger, &listPassengerInWaitingRoom})
    left -= CallOnBoard(*waiting, left, time, [this](Passenger& passenger) { BoardingPassenger(passenger, 2); });
  CallFromLounge(left, time, [this](Passenger& passenger) { ComeFromLounge(passenger); });
  // Comes after the boarding calls, because it takes passengers out of the same waiting room list
  // that they draw on.
  FillPlatform();
  RefreshPassengerInfo();
  game->soundManager->play3dSFX(currentTrain ? *currentTrain->object : *object, SoundManager::SFX::TrainStart);
  ShowPassengerEmoji(IsCrowded());
}

void TransportStation::BoardingPassenger(Passenger& passenger, float speedRatio) {
  passenger.WalkOn(game->waypointsManager->FindNearestTrainDoor(passenger.Body().WorldPosition()), speedRatio);
}

void TransportStation::ComeFromLounge(Passenger& passenger) {
  const WaypointsManager& lines = *game->waypointsManager;
  passenger.Body().SetWorldPosition((IsLargeStation() ? loungePositionLarge : loungePositionSmall)->WorldPosition());
  passenger.Show();
  passenger.WalkOn(*(IsLargeStation() ? lines.trainLoungeExitWaypointLarge : lines.trainLoungeExitWaypointSmall));
  // Half a second on the exit way comes first; the nearest door is then chosen from where the
  // passenger has got to. The random part of the speed keeps a group from walking in step.
  passenger.After(0.5f, [this, &passenger] { BoardingPassenger(passenger, 2 + GetEngine().random.Unit()); });
}

// Those in the waiting room move up.
void TransportStation::FillPlatform() {
  // Moves one passenger per round, the longest waiting first, until the platform is full or the
  // room is empty. Each is taken out of one list before going into the other, so nobody stands in
  // both.
  while (int(listPassenger.size()) < Item().stationCapacity && !listPassengerInWaitingRoom.empty()) {
    Passenger& first = *listPassengerInWaitingRoom.front();
    listPassengerInWaitingRoom.erase(listPassengerInWaitingRoom.begin());
    AddPassenger(first, false);
    first.WalkOn(game->waypointsManager->NextTrainQueue());
  }
}

void TransportStation::AddPassenger(Passenger& passenger, bool isToWaitingRoom) {
  (isToWaitingRoom ? listPassengerInWaitingRoom : listPassenger).push_back(&passenger);
  // Only the platform is recorded, as its size after this passenger joined.
  if (!isToWaitingRoom)
    UsageCounts::Of(*game, &TrackingDataGamePlay::trainLastPassengerVisualCap,
                    &TrackingDataGamePlay::world2_trainLastPassengerVisualCap) = int(listPassenger.size());
  ShowPassengerEmoji(IsCrowded());
}

bool TransportStation::IsCrowded() const { return game->transportStationManager->isMax(); }

Passenger* TransportStation::GetRandomPassenger() const {
  Random& random = GetEngine().random;
  const int waiting = int(listPassengerInWaitingRoom.size());
  // The waiting room gets half of the picks however few are in it: with 2 there, each has a chance
  // of one in four. The other picks, and all of them when it is empty, go to the base class.
  if (waiting > 0 && random.Below(100) < 50) return listPassengerInWaitingRoom[random.Below(waiting)];
  return PassengerStation::GetRandomPassenger();
}

void TransportStation::CountAngry() { ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_angryEmojiTrain); }

// ---- what it shows

void TransportStation::OnFrame() {
  // Frames can come before Init has set game.
  if (!game || !game->IS_GAME_READY) return;
  UpdateTrip();
  UpdateBuild();
}

void TransportStation::UpdateTrip() {
  // A copy from before the timer is refreshed, so the whole frame is drawn for one state even if
  // the refresh should change it.
  const TrainState state = Item().state;
  Item().timer->Refresh(*game->timeManager);
  loadingInfoGO->SetActive(state == TrainState::Loading && currentTrain);
  // Preparing, Transporting and Waiting count as away. In Standby neither the loading bar nor the
  // countdown is shown.
  const bool isAway = state != TrainState::Loading && state != TrainState::Standby;
  // The countdown stays hidden until the tutorial's first launch is done.
  countDownInfoGO->SetActive(isAway && game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain));
  if (state == TrainState::Loading) {
    loadingBar->SetValue(Item().timer->completion);
    game->uiManager->UpdateTrainLoading(Item().timer);
  } else {
    if (isAway) trainCountDownText->SetText(game->transportStationManager->GetRemainingTime(false));
    game->uiManager->UpdateTrainLoading();
  }
}

void TransportStation::UpdateBuild() {
  const bool isBuilding = Item().buildState == BuildState::Building;
  const bool hasArrived = Item().buildState == BuildState::WaitingActivation;
  sparepartProgress->SetActive(isBuilding || hasArrived);
  loadingContainer->SetActive(isBuilding);
  arrivedText->SetActive(hasArrived);
  arrivedIcon->SetActive(hasArrived);
  // The build timer is touched only while building; a delivered level just shows its arrival text
  // and icon.
  if (!isBuilding) return;
  Item().buildTimer->Refresh(*game->timeManager);
  // This bar runs the other way from the loading bar: a completion of 0.25 fills it to 0.75.
  sparepartLoadingFill->SetValue(1 - Item().buildTimer->completion);
  sparepartLoadingText->SetText(Item().buildTimer->GetString());
}

void TransportStation::RefreshInfo() {
  // Both labels get the level, so that switching between manual and automatic only has to change
  // which one is visible.
  for (Text* text : {levelTextManual, levelTextAuto}) text->SetText(std::to_string(Item().level));
  levelTextManual->SetActive(!Item().isAuto);
  levelTextAuto->SetActive(Item().isAuto);
}

void TransportStation::RefreshPassengerInfo() { ShowCrowd(Item().passengerInStation, IsCrowded()); }

// Does not set isAuto itself. The item must have it already, or RefreshInfo would show the manual
// label again.
void TransportStation::BuyAutoMachine() {
  manualCheckIn->SetActive(false);
  autoCheckIn->SetActive(true);
  ShowAutoCheckInButton(false);
  RefreshInfo();
}

// Expects the new level in the item. Trains are left alone here and take their new look in
// UpdateTrainLevel, at the latest when they next come in.
void TransportStation::UpgradeStation() {
  SetStationProgress();
  RefreshInfo();
}

void TransportStation::ShowAutoCheckInButton(bool isShow) { buttonAutoCheckIn->SetActive(isShow); }
void TransportStation::ShowArrowTrain(bool isShow) { arrowTrain->SetActive(isShow); }
void TransportStation::ShowUpgradeIndicator(bool isShow) { upgradeIndicator->SetActive(isShow); }

void TransportStation::ShowBuffEffect(bool isUpgradeDiscount, bool isSpeedUp, bool isCapacityUp) {
  // Remembered for the trains to come, since PrepareTrain passes it on to each; the current one is
  // told directly below.
  isBuffCapacityActive = isCapacityUp;
  for (Effect* effect : particleSpeedUp) isSpeedUp ? effect->Play() : effect->Stop();
  if (currentTrain) currentTrain->ShowCapacityBuff(isCapacityUp);
  upgradeIndicator->SetPicture(isUpgradeDiscount ? upgradeDiscountIcon : upgradeIcon);
}

// ---- taps

void TransportStation::OnPointerClick(const Touch&) {
  // Before the first launch in the tutorial, a tap on the station does nothing, and the manager's
  // arrow stays.
  if (game->IS_ON_UI() || !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain)) return;
  game->uiManager->ShowUpgradeTransportPopup();
  arrowManager->SetActive(false);
}

void TransportStation::onAutoPressed() {
  if (game->IS_ON_UI()) return;
  game->uiManager->ShowUpgradeTransportPopup();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_autoCheckInTrain);
}
