/*
 * Runs the trips of the train line as a chain of timed phases: preparing, loading, transporting,
 * and waiting while the train comes back. A line without a manager also stops at Standby until
 * LoadPassenger is called. Passengers and their money move from the station to the train and then
 * to the rocket station, while transportStationObject shows what happens. Reset builds the line
 * from the saved world, and DoUpdate resumes the trip once the game is ready. The rest answers
 * questions about boosts, rates and remaining time from the same item.
 */
#include "departures/train/TransportStationManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/FullAutomation.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "departures/Milestones.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/Transport.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/tree/Binder.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/MilestoneManager.h"
#include "progression/managers/StationName.h"
#include "progression/modifiers/BuffTimer.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/GoldenPassTarget.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(TransportStationManager, Component, transportStationObject)

// ---- beginning

void TransportStationManager::Init() {
  // The listeners are added here and not in Reset, so that another Reset does not add them again.
  // Upgrades can cost money and stones, hence both events; a manager costs money alone.
  game->activityManager->onUpdateMoney.Add({this, &TransportStationManager::CheckUpgradable});
  game->activityManager->onUpdateStone.Add({this, &TransportStationManager::CheckUpgradable});
  game->activityManager->onUpdateMoney.Add({this, &TransportStationManager::CheckNotifyStationManager});
  Reset();
  const bool isChangeLevel = game->main->isChangeLevel;
  Log::Message(Format("TRAIN MANAGER: TRIGGER LEVEL ADAPTER {0}", isChangeLevel ? "TRUE" : "FALSE"));
  // Has to follow Reset, which creates the item whose level is adapted.
  if (isChangeLevel) RecalculateTrainLevels();
}

void TransportStationManager::RecalculateTrainLevels() {
  // A reference into the item, so the assignment below changes the line itself.
  int& level = transportStation->level;
  Log::Message("RECALCULATE TRAIN LEVELS...");
  Log::Message(Format("Old train level = {0}", level));
  level = AdaptedLevel(game->milestoneManager->GetStationMilestoneList(), level);
  Log::Message(Format("New train level = {0}", level));
}

// Rebuilds the line from the current world's save. The boosts are cleared first because the item's
// constructor reads them through RefreshData, and boosts of the previous state would end up in its
// figures.
void TransportStationManager::Reset() {
  buffs = {};
  buffMultiplySpeed = 1;
  const auto& saved = game->userData->gameplayData->currentWorldData->transportStation;
  // The saved item is copied before Save puts the new one in its place. From then on the manager
  // and the world data hold the same item.
  transportStation = std::make_shared<TransportStationItem>(*game, game->dbManager->GetTransportStationDB(), *saved);
  Save();
  game->waypointsManager->UpdateActiveTrainQueue();
  game->waypointsManager->UpdateActiveTrainDoor();
  transportStationObject->Init(*game);
  if (transportStation->isAuto && game->featureManager->IsFeatureUnlocked(Feature::SpecialManager))
    game->airportStation->ShowStaffSilhouette(StationName::TrainOperator, 0);
  UsageCounts::Of(*game, &TrackingDataGamePlay::trainLevelUpgrade, &TrackingDataGamePlay::world2_trainLevelUpgrade) =
      transportStation->level;
  // Resuming is left to DoUpdate, because the game may not be ready yet or may still be changing
  // worlds.
  isWaitToContinueLastTrainState = isWaitToShowAutoCheckin = true;
  isWaitToShowButtonDepart = false;
}

void TransportStationManager::Save() {
  game->userData->gameplayData->currentWorldData->transportStation = transportStation;
}

// Since `isPlaying` is tested first, a flag is cleared only when its work is really done, once
// after each Reset. The flag for the depart button is cleared by ShowDepartButton instead, so that
// one is tried again with each update until a train is ready.
void TransportStationManager::DoUpdate() {
  const bool isPlaying = game->IS_GAME_READY && !game->isChangingWorld;
  if (isPlaying && std::exchange(isWaitToContinueLastTrainState, false)) ContinueLastTrainState();
  if (isPlaying && std::exchange(isWaitToShowAutoCheckin, false)) CheckNotifyStationManager();
  if (isWaitToShowButtonDepart) ShowDepartButton();
}

void TransportStationManager::CheckNotifyStationManager() {
  transportStationObject->ShowAutoCheckInButton(
      !transportStation->isAuto && game->activityManager->IsMoneySufficient(transportStation->managerPrice) &&
      game->tutorialManager->IsDone(TutorialEvent::FirstBuyManager));
}

void TransportStationManager::ShowDepartButton() {
  const Transport* train = transportStationObject->currentTrain;
  if (!train || train->isTransporting || !train->isReadyToDepart) return;
  isWaitToShowButtonDepart = false;
  game->uiManager->ShowTrainNotification(true);
  transportStationObject->ShowButtonDepart();
}

void TransportStationManager::StopAllTimer() {
  game->scheduleManager->UnregisterTimer(transportStation->timer);
  game->scheduleManager->UnregisterTimer(transportStation->buildTimer);
}

// ---- who waits

void TransportStationManager::AddPassenger(CounterItem&, int count) {
  TransportStationItem& line = *transportStation;
  line.passengerInStation += count;
  // During a trip the button is of no use, and with a manager it is not needed.
  if (!line.isProcessingPassenger && !line.isAuto) CheckToDepart();
  Save();
  transportStationObject->RefreshPassengerInfo();
}

void TransportStationManager::AddMoneyInStation(double value) {
  const double money = Util::Cap(transportStation->moneyInStation + value);
  // A sum that is not a number becomes 0; otherwise it would spread to every later sum and to the
  // money on the train.
  transportStation->moneyInStation = std::isnan(money) ? 0 : money;
}

// Only notes the wish for the button. ShowDepartButton fulfils it when the train stands ready,
// which may be later.
void TransportStationManager::CheckToDepart() {
  if (game->passengerManager->IsWorthATrip(transportStation->passengerInStation, transportStation->transportCapacity))
    isWaitToShowButtonDepart = true;
}

// ---- a trip

void TransportStationManager::StartPhase(int64_t ms, void (TransportStationManager::*next)()) {
  game->scheduleManager->StartTimer(transportStation->timer, ms, {this, next});
}

// Until the first launch of the tutorial is done, a call without `isTutorial` returns before it
// sets a state or starts a timer, so the line does not move by itself.
void TransportStationManager::PrepareTransport(bool isAutoLoad, bool isTutorial) {
  if (!isTutorial && !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain)) return;
  transportStation->state = TrainState::Preparing;
  transportStationObject->PrepareTrain();
  StartPhase(transportStation->GetPrepareTime(true),
             isAutoLoad ? &TransportStationManager::OnPreparedToLoad : &TransportStationManager::OnPrepared);
  Save();
}

// Standby starts no timer: the line rests there until LoadPassenger. `isAuto` is read now, so a
// manager hired during the preparation already counts.
void TransportStationManager::OnPrepared() {
  TransportStationItem& line = *transportStation;
  if (line.isAuto) return StartLoading();
  line.state = TrainState::Standby;
  CheckToDepart();
  Save();
}

// Works from Standby alone, so a call during another phase changes nothing.
void TransportStationManager::LoadPassenger() {
  if (transportStation->state == TrainState::Standby) StartLoading();
}

void TransportStationManager::StartLoading() {
  TransportStationItem& line = *transportStation;
  // Keeps a second call from starting the loading again in the middle of a trip.
  if (line.isProcessingPassenger) return;
  line.state = TrainState::Loading;
  line.isProcessingPassenger = true;
  isWaitToShowButtonDepart = false;
  // A resumed trip may already have people on board. Taking a load again would overwrite their
  // number and money.
  if (line.passengerInTrain <= 0) TakeLoad();
  StartPhase(line.GetLoadingTime(true), &TransportStationManager::TransportPassenger);
  transportStationObject->LoadPassenger();

  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  // The event is sent for the first departure in this world, so the flag is read before it is set.
  if (!world.firstDepartTrain) game->main->gameSupport->trackingHandler->TrackGenericEvent(TrackingType::TrainDepart);
  world.firstDepartTrain = true;
  game->uiManager->ShowTrainNotification(false);
  Save();
}

// With a golden ticket everybody gets on.
void TransportStationManager::TakeLoad() {
  TransportStationItem& line = *transportStation;
  GoldenPassManager& ticket = *game->goldenPassManager;
  int seats = line.GetTransportCapacity(true);
  if (ticket.IsGoldenPassActive(GoldenPassTarget::Train)) {
    // The ticket replaces the number of seats by a multiple of those who wait, and is used up by
    // this trip. The clamp below limits the result to the people who are there.
    seats = Util::Truncate<int>(game->main->gameConfig->goldenPassConfig.capacityIncrease * line.passengerInStation);
    ticket.Reset();
  }
  line.passengerInTrain = std::clamp(seats, 0, line.passengerInStation);
  GamePlayData(*game).trainPassengerWasDepart += line.passengerInTrain;
  // Leaves before the division below, which an empty station would turn into 0 / 0.
  if (line.passengerInTrain == 0) return;
  // The money goes along in proportion. With 40 waiting, 200 money and 30 seats, the train takes
  // 150 and leaves 10 people with 50. The number in the station must be lowered last, because the
  // share is taken from the old one.
  line.moneyInTransport = line.moneyInStation * (double(line.passengerInTrain) / line.passengerInStation);
  line.moneyInStation -= line.moneyInTransport;
  line.passengerInStation -= line.passengerInTrain;
}

void TransportStationManager::TransportPassenger() {
  TransportStationItem& line = *transportStation;
  if (!line.isProcessingPassenger) return;
  line.state = TrainState::Transporting;
  transportStationObject->DepartTrain();
  StartPhase(line.GetTransportTime(true), &TransportStationManager::DropPassenger);
  // The load has already left the platform count, so this asks whether those who stay behind still
  // crowd it.
  if (isMax())
    game->goldenPassManager->OnCrowded(GoldenPassTarget::Train);
  else
    game->goldenPassManager->OnUnCrowded(GoldenPassTarget::Train);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::trainTotalDepart, &TrackingDataGamePlay::world2_trainTotalDepart);
  Save();
}

// The same number for each car; the first one takes the rest as well.
static std::vector<int> Split(int passengers, int cars) {
  // With 10 passengers and 3 cars the result is 4, 3, 3. Without cars the list is empty, and both
  // checks avoid dividing by zero.
  std::vector<int> split(cars, cars > 0 ? passengers / cars : 0);
  if (cars > 0) split[0] += passengers % cars;
  return split;
}

// Hands the passengers and their money to the rocket station. The exchanges empty the train in the
// same step, so nobody is delivered twice. The trip counts as over here, although the train still
// needs the waiting time to come back.
void TransportStationManager::DropPassenger() {
  TransportStationItem& line = *transportStation;
  line.isProcessingPassenger = false;
  const int passengers = std::exchange(line.passengerInTrain, 0);
  game->rocketStationManager->AddMoneyInStation(std::exchange(line.moneyInTransport, 0));
  game->rocketStationManager->AddPassenger(passengers, Split(passengers, GetVisualTrainLength()));
  line.state = TrainState::Waiting;
  StartPhase(line.GetWaitingTime(true), &TransportStationManager::PrepareNext);
  Save();
}

// Asks for the manager when the train is back, so one hired on the way is taken into account.
void TransportStationManager::PrepareNext() { PrepareTransport(transportStation->isAuto, false); }

// Those on board go on, even in the middle of the tutorial's first trip.
void TransportStationManager::PrepareToGoOn() {
  PrepareTransport(true, !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain));
}

// The trip and the build have separate timers and are resumed independently.
void TransportStationManager::ContinueLastTrainState() {
  ContinueTrip();
  ContinueBuild();
  transportStationObject->ShowWaitingPassenger();
}

// Passengers on board while it prepares boarded before the game was last closed.
void TransportStationManager::ContinueTrip() {
  // Loading and boarded preparation start again from the preparation, transporting goes on to the
  // drop, and the other states lead to the next preparation. A train that waited at Standby is
  // therefore prepared once more.
  const TrainState state = transportStation->state;
  const bool isBoarded =
      state == TrainState::Loading || (state == TrainState::Preparing && transportStation->passengerInTrain > 0);
  const auto next = isBoarded                           ? &TransportStationManager::PrepareToGoOn
                    : state == TrainState::Transporting ? &TransportStationManager::DropPassenger
                                                        : &TransportStationManager::PrepareNext;
  // The guide sends the first train, and needs its timer.
  if (next == &TransportStationManager::PrepareNext && !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain))
    return;
  // If the time ran out while the game was closed, the next step follows at once; otherwise the
  // saved timer keeps its remaining time. At most one phase is caught up, since the next step
  // starts its own timer in full.
  if (transportStation->timer->Refresh(*game->timeManager))
    (this->*next)();
  else
    game->scheduleManager->RegisterTimer(transportStation->timer, {this, next});
}

// `isAuto` is set before LoadPassenger, which sends a train that stands at Standby. In the other
// phases that call does nothing, and OnPrepared or PrepareNext takes the manager into account
// later.
void TransportStationManager::AssignManager() {
  transportStation->isAuto = true;
  isWaitToShowButtonDepart = false;
  UsageCounts::Of(*game, &TrackingDataGamePlay::trainHasAutoCollect,
                  &TrackingDataGamePlay::world2_trainHasAutoCollect) = 1;
  transportStationObject->BuyAutoMachine();
  Save();
  LoadPassenger();
  game->passengerManager->UpdateAirportPassengerCapacity();
  if (game->featureManager->IsFeatureUnlocked(Feature::SpecialManager))
    game->airportStation->ShowStaffSilhouette(StationName::TrainOperator, 0);
  OnStationAutomated(*game);
}

// ---- boosts

void TransportStationManager::RefreshBuffEffect(const std::vector<BuffTimer>& buffList) {
  // The list is complete each time, so the temporary boosts are built up from nothing; permanent
  // ones have their own refresh.
  buffs.ClearTemporary();
  for (auto& running : buffList) buffs.AddTemporary(running.buff, Buff::Effect::MultiplyTrainCap);
  buffMultiplySpeed = StationBuffs::GetSpeed(buffs.multiplySpeed);
  UpdateStationTimer();
  transportStationObject->ShowBuffEffect(!buffs.upgradePrice.empty(),
                                         !buffs.multiplySpeed.empty() || !buffs.reduceTime.empty(),
                                         !buffs.multiplyCapacity.empty() || !buffs.addCapacity.empty());
}

void TransportStationManager::RefreshPermanentBuffEffect(const std::vector<Buff>& buffList) {
  buffs.ClearPermanent();
  for (auto& buff : buffList) buffs.AddPermanent(buff);
  // Permanent boosts are part of the stored figures, which must be worked out again. Temporary
  // ones are applied by the getters and need no such step.
  transportStation->RefreshData();
  UpdateStationTimer();
}

// The running phase gets shorter, and shorter still with every refresh.
void TransportStationManager::UpdateStationTimer() {
  Timer& timer = *transportStation->timer;
  // A timer that has run out is left alone.
  if (!timer.Refresh(*game->timeManager))
    timer.Set(buffs.Shorten(timer.remaining), game->timeManager->now, *game->timeManager);
  game->waypointsManager->SetTrainStationWaypointsSpeed(buffMultiplySpeed);
}

// ---- figures

int TransportStationManager::GetStationCapacityBoost(int level) const {
  return SumOfReached(game->milestoneManager->GetStationMilestoneList(), level,
                      &StationMilestone::stationCapacityBoost);
}
int TransportStationManager::GetTransportCapacityBoost(int level) const {
  return SumOfReached(game->milestoneManager->GetStationMilestoneList(), level,
                      &StationMilestone::transportCapacityBoost);
}
float TransportStationManager::GetTimeBoost(int level) const {
  return SumOfReached(game->milestoneManager->GetStationMilestoneList(), level, &StationMilestone::timeBoost);
}
int TransportStationManager::GetVisualProgressLevel(int level) const {
  return SumOfReached(game->milestoneManager->GetStationMilestoneList(), level, &StationMilestone::visualProgressLevel);
}
// Uses the one milestone that belongs to the level, not a sum over those reached; without one the
// price is unchanged.
double TransportStationManager::GetUpgradeCoeff(int level) const {
  const StationMilestone* milestone = game->milestoneManager->GetStationMilestone(level);
  return milestone ? milestone->upgradeCoeff : 1;
}

const StationMilestone* TransportStationManager::GetCurrentMilestone() const {
  return game->milestoneManager->GetStationMilestone(transportStation->level);
}
// May be null after the last milestone, so callers check it and fall back to the current one.
const StationMilestone* TransportStationManager::GetNextMilestone() const {
  const MilestoneManager& milestones = *game->milestoneManager;
  return milestones.GetStationMilestoneWithIndex(milestones.GetStationMilestoneIndex(transportStation->level) + 1);
}

// Unlike the stored rate, this can include temporary boosts, both in the seats and in the times.
float TransportStationManager::GetPassengerTransportedPerSec(bool useTempBuff) const {
  return transportStation->GetTransportCapacity(useTempBuff) / (transportStation->GetTotalTime(useTempBuff) / 1000.f);
}
float TransportStationManager::GetPassengerPerSec() const { return transportStation->passengerTransportedPerSec; }
double TransportStationManager::GetMoneyPerSec() const { return transportStation->moneyPerSec; }

// The number of cars follows from the places: a capacity of 30 with 10 places for each car gives
// 3. The division drops a remainder, and a table row without places gives 0.
int TransportStationManager::GetVisualTrainLength() const {
  const int places = transportStation->GetBaseStationCapacity();
  return places > 0 ? transportStation->stationCapacity / places : 0;
}

int TransportStationManager::GetTotalPassengerInStation() const {
  return transportStation->passengerInStation + transportStation->passengerInTrain;
}
bool TransportStationManager::IsAutoEnabled() const { return transportStation->isAuto; }
// A platform filled exactly to its capacity is not crowded yet.
bool TransportStationManager::isMax() const {
  return transportStation->passengerInStation > transportStation->stationCapacity;
}

// Tells the time until a train is ready again, so phases still ahead are added to the running one.
// With 5 s of transport left, 20 s of waiting and 3 s of preparation, it shows 28 s; while
// waiting, only the preparation is added.
std::string TransportStationManager::GetRemainingTime(bool isLongWord) const {
  const TransportStationItem& line = *transportStation;
  int64_t time = line.timer->remaining;
  if (line.state == TrainState::Transporting) time += line.GetWaitingTime(true);
  if (line.state == TrainState::Transporting || line.state == TrainState::Waiting) time += line.GetPrepareTime(true);
  return TimeUtil::TimeToString(time, isLongWord ? TimeUtil::kWords : TimeUtil::kLetters);
}
