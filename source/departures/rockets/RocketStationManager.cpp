/*
 * Runs the rockets' trips and keeps the station's passengers and ticket money. A trip goes from
 * PrepareRocket to StartLoading, TransportPassenger, DropPassenger and PrepareNext, which begins
 * again; each step sets the state and starts the timer that calls the next. A rocket without
 * automation stops at Standby until LoadPassenger is called. The figures live in rocketStation,
 * which the save data shares, and rocketStationObject shows them. After loading, the trips resume
 * from DoUpdate once the game is ready.
 */
#include "departures/rockets/RocketStationManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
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
#include "departures/rockets/RocketMilestone.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationItem.h"
#include "engine/tree/Binder.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/MilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/StationName.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/GoldenPassTarget.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(RocketStationManager, Component, rocketStationObject)

using Usage = TrackingDataGamePlay;

// ---- beginning

void RocketStationManager::Init() {
  // The listeners are added here and not in Reset, which can run again and would add them twice.
  game->activityManager->onUpdateMoney.Add({this, &RocketStationManager::CheckUpgradable});
  game->activityManager->onUpdateStone.Add({this, &RocketStationManager::CheckUpgradable});
  game->activityManager->onUpdateMoney.Add({rocketStationObject, &RocketStation::CheckAutoCheckInButton});
  Reset();
  // Adapts the saved levels to the milestone lists. It has to follow Reset, which loads the
  // rockets.
  if (!game->main->isChangeLevel) return;
  for (auto& rocket : rocketStation->rocketItems)
    rocket->level = AdaptedLevel(GetMilestonelist(rocket->id), rocket->level);
  Save();
}

// Builds the station anew from the database and the save of the current world. The station object
// is set up only after rocketStation is in place, because it reads its figures from there.
void RocketStationManager::Reset() {
  const auto rows = game->dbManager->GetRocketStationDB();
  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  buffs.assign(rows.size(), {});
  buffMultiplySpeed = 1;
  rocketStation = std::make_shared<RocketStationItem>(rows, *world.rocketStation);
  rocketStation->Initialize(*game);
  // From here on the save data and the manager share one object, so changes to the rockets are in
  // the save data at once.
  world.rocketStation = rocketStation;
  game->waypointsManager->UpdateActiveRocketQueue();
  rocketStationObject->Init(*game);
  for (auto& rocket : rocketStation->rocketItems) {
    if (rocket->isActive && rocket->isAuto)
      game->airportStation->ShowStaffSilhouette(StationName::AirTrafficOperator, rocket->id);
    UsageCounts::Of(*game, &Usage::rocketLevelUpgrade, &Usage::world2_rocketLevelUpgrade, rocket->id) =
        rocket->isActive ? rocket->level : 0;
  }
  // The trips can't go on yet: DoUpdate waits with them until the game is ready.
  isWaitToSetRocketReady = true;
  rocketStationObject->Reset();
}

void RocketStationManager::Save() {
  // During a world change neither the save data nor the unlocked features are touched.
  if (game->isChangingWorld) return;
  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  world.rocketStation = rocketStation;
  world.moneyPerSec = rocketStation->moneyPerSec;
  game->featureManager->CheckUnlock();
}

void RocketStationManager::DoUpdate() {
  // The flag is read last, so it stays set until both other conditions hold, and is then cleared
  // for a single run.
  if (game->IS_GAME_READY && !game->isChangingWorld && std::exchange(isWaitToSetRocketReady, false))
    OnWaitToSetRocketReady();
}

// Only bought rockets have a trip to resume, but a rocket not yet bought may be under
// construction, so the building is continued for all.
void RocketStationManager::OnWaitToSetRocketReady() {
  for (auto& rocket : rocketStation->rocketItems) {
    if (rocket->isActive) ContinueLastRocketState(rocket->id);
    ContinueBuild(*rocket);
  }
  rocketStationObject->CheckAutoCheckInButton();
  rocketStationObject->CheckUpgradeState(true);
}

// Each rocket has two timers, one for the trip and one for building. The states are kept, so both
// can be taken up again later.
void RocketStationManager::StopAllRocketsTimer() {
  for (auto& rocket : rocketStation->rocketItems)
    for (auto& timer : {rocket->timer, rocket->buildTimer}) game->scheduleManager->UnregisterTimer(timer);
}

// ---- who waits

void RocketStationManager::AddMoneyInStation(double value) {
  rocketStation->moneyInStation = Util::Cap(rocketStation->moneyInStation + value);
}

// The new passengers are booked at once, though their figures still have to walk from the train.
// The counts by car matter only for what is shown. The notices come last, since they depend on the
// new number.
void RocketStationManager::AddPassenger(int count, const std::vector<int>& countPerTrain) {
  if (!game->isChangingWorld) rocketStation->passengerInStation += count;
  rocketStationObject->MovePassengerFromTrain(countPerTrain);
  rocketStation->UpdateMoneyPerSecond();
  rocketStationObject->RefreshPassengerInfo();
  Save();
  CheckToNotify();
}

// Only rockets that wait for the player get a notice; automatic ones load by themselves. There
// must also be enough people for the rocket's capacity.
void RocketStationManager::CheckToNotify() {
  for (auto& rocket : rocketStation->rocketItems) {
    const bool isReady = rocket->isActive && !rocket->isAuto && rocket->state == RocketItemState::Standby;
    if (!isReady || !IsWorthATrip(*rocket) || !rocketStationObject->IsRocketAvailable()) continue;
    game->uiManager->ShowRocketNotification(rocket->id, true);
    rocketStationObject->ShowLaunchButton(rocket->id);
  }
}

// Another rocket has taken the people they were waiting for.
void RocketStationManager::WithdrawNotices() {
  for (auto& rocket : rocketStation->rocketItems) {
    // Only rockets in Standby can have a notice to withdraw, and those that can still fill enough
    // seats keep theirs.
    if (rocket->state != RocketItemState::Standby || IsWorthATrip(*rocket)) continue;
    game->uiManager->ShowRocketNotification(rocket->id, false);
    rocketStationObject->ShowLaunchButton(rocket->id, false);
  }
}

bool RocketStationManager::IsWorthATrip(const RocketItem& rocket) const {
  return game->passengerManager->IsWorthATrip(rocketStation->passengerInStation, rocket.transportCapacity);
}

// ---- a trip

void RocketStationManager::StartPhase(RocketItem& rocket, int64_t ms, Step next) {
  // All phases of a trip share the rocket's one timer, so a rocket is in one phase at a time. The
  // id is handed to the next step, which looks the rocket up again.
  game->scheduleManager->StartTimer(rocket.timer, ms, {this, next, rocket.id});
}

// Begins a trip. Until the tutorial's first launch is done only the tutorial may do so, or a load
// that PrepareToGoOn brings back. With isAutoLoad the boarding follows at once, otherwise
// OnPrepared decides.
void RocketStationManager::PrepareRocket(int rocketId, bool isAutoLoad, bool isTutorial) {
  if (!isTutorial && !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket)) return;
  RocketItem& rocket = GetRocket(rocketId);
  rocket.state = RocketItemState::Preparing;
  rocketStationObject->PrepareRocket(rocketId);
  StartPhase(rocket, rocket.GetPrepareTime(true),
             isAutoLoad ? &RocketStationManager::StartLoading : &RocketStationManager::OnPrepared);
  Save();
}

void RocketStationManager::OnPrepared(int rocketId) {
  RocketItem& rocket = GetRocket(rocketId);
  // Automation may have been bought during the preparation. AssignAutoCollect can start only a
  // rocket in Standby, so one still preparing is caught here.
  if (rocket.isAuto) return StartLoading(rocketId);
  rocket.state = RocketItemState::Standby;
  CheckToNotify();
  Save();
}

// A call in any other phase does nothing, so a launch can't be started twice.
void RocketStationManager::LoadPassenger(int rocketId) {
  if (GetRocket(rocketId).state == RocketItemState::Standby) StartLoading(rocketId);
}

// The flag isProcessingPassenger stays set from here until DropPassenger and keeps a second start
// out.
void RocketStationManager::StartLoading(int rocketId) {
  RocketItem& rocket = GetRocket(rocketId);
  if (rocket.isProcessingPassenger) return;
  rocket.state = RocketItemState::Loading;
  rocket.isProcessingPassenger = true;
  // Passengers already on board come from a trip that was cut short. They were booked then, and
  // taking a load again would remove others from the station.
  if (rocket.passengerInRocket <= 0) TakeLoad(rocket);
  StartPhase(rocket, rocket.GetLoadingTime(true), &RocketStationManager::TransportPassenger);
  rocketStationObject->LoadPassenger(rocketId);

  PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  // Reported only for the first launch in each world.
  if (!world.firstLaunchRocket) game->main->gameSupport->trackingHandler->TrackGenericEvent(TrackingType::LaunchRocket);
  world.firstLaunchRocket = true;
  game->uiManager->ShowRocketNotification(rocketId, false);
  Save();
}

// With a golden ticket everybody gets on.
void RocketStationManager::TakeLoad(RocketItem& rocket) {
  GoldenPassManager& ticket = *game->goldenPassManager;
  // A reference, so the subtraction at the end changes the station itself.
  int& waiting = rocketStation->passengerInStation;
  int seats = rocket.GetTransportCapacity(true);
  if (ticket.IsGoldenPassActive(GoldenPassTarget::Rocket)) {
    // The seats follow from the number waiting instead of the rocket's size. A factor above 1 does
    // no harm, because the clamp below stops at those who are there.
    seats = Util::Truncate<int>(game->main->gameConfig->goldenPassConfig.capacityIncrease * float(waiting));
    // The ticket is used up at boarding; the flag keeps the fact for DepartRocket.
    ticket.Reset();
    rocket.didUseGoldenTicket = true;
  }
  rocket.passengerInRocket = std::clamp(seats, 0, waiting);
  UsageCounts::Of(*game, &Usage::rocketPassengerWasTravel, &Usage::world2_rocketPassengerWasTravel, rocket.id) +=
      rocket.passengerInRocket;
  // An empty station ends here, before the division by the number waiting. The rocket still goes
  // on its trip.
  if (rocket.passengerInRocket == 0) return;
  // The passengers take their share of the ticket money along. If 50 of 200 board and the station
  // holds 1000, 250 go with them and 750 stay. The share must be worked out before the number
  // waiting is lowered.
  rocket.moneyInTransport = rocketStation->moneyInStation * (double(rocket.passengerInRocket) / waiting);
  rocketStation->moneyInStation -= rocket.moneyInTransport;
  waiting -= rocket.passengerInRocket;
  WithdrawNotices();
}

// The launch pays. A load that carries no ticket money earns nothing; else today's tickets count.
void RocketStationManager::TransportPassenger(int rocketId) {
  RocketItem& rocket = GetRocket(rocketId);
  // Only a rocket that has been loaded can leave.
  if (!rocket.isProcessingPassenger) return;
  rocket.state = RocketItemState::Transporting;
  // Read before moneyInTransport is cleared, as it would be 0 afterwards. Clearing it keeps a load
  // from being paid twice.
  const double money = GetMoneyInTransport(rocketId);
  rocket.moneyInTransport = 0;
  if (money > 0) game->activityManager->AddMoney(money, true);
  rocketStationObject->DepartRocket(money, std::exchange(rocket.didUseGoldenTicket, false), rocketId);
  StartPhase(rocket, rocket.GetTravelTime(true), &RocketStationManager::DropPassenger);
  ++UsageCounts::Of(*game, &Usage::rocketTotalLaunch, &Usage::world2_rocketTotalLaunch, rocketId);
  // The passengers still count as on board here; DropPassenger sets them to 0 after the flight.
  if (game->IS_IN_EVENT_WORLD) game->eventWorldManager->AddTransportedPassenger(rocket.passengerInRocket);
  Save();
  game->passengerManager->UpdateAirportPassengerInfo();
}

// With 50 on board and an average ticket of 6, the load brings 300, and 600 with a multiplier of
// 2. Without an average ticket the money taken along at boarding counts instead.
double RocketStationManager::GetMoneyInTransport(int rocketId) const {
  const RocketItem& rocket = GetRocket(rocketId);
  if (rocket.moneyInTransport <= 0) return 0;
  const double ticket = game->counterManager->GetCounterAverageTicket();
  const double money = ticket > 0 ? ticket * rocket.passengerInRocket : rocket.moneyInTransport;
  return money * game->earningMultiplierManager->currentMultiplier;
}

// Ends the flight. The passengers must be set to 0, or the next StartLoading would take them for a
// load already booked.
void RocketStationManager::DropPassenger(int rocketId) {
  RocketItem& rocket = GetRocket(rocketId);
  rocket.isProcessingPassenger = false;
  rocket.passengerInRocket = 0;
  rocket.state = RocketItemState::Waiting;
  StartPhase(rocket, rocket.GetWaitingTime(true), &RocketStationManager::PrepareNext);
  Save();
}

// Asks for isAuto anew, so automation bought during the flight counts for the next trip.
void RocketStationManager::PrepareNext(int rocketId) { PrepareRocket(rocketId, GetRocket(rocketId).isAuto, false); }

// Those on board go on, even in the middle of the tutorial's first launch.
void RocketStationManager::PrepareToGoOn(int rocketId) {
  // Until the first launch is done, the last argument is true and lets the rocket past the check
  // in PrepareRocket.
  PrepareRocket(rocketId, true, !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket));
}

// Passengers on board while it prepares boarded before the game was last closed.
void RocketStationManager::ContinueLastRocketState(int rocketId) {
  // Picks the step that fits the saved state. A boarded rocket has to be prepared again, since its
  // place on the pad isn't kept in the books, and then loads without taking new people. One in
  // flight lands, and the rest prepare anew.
  const RocketItem& rocket = GetRocket(rocketId);
  const bool isBoarded = rocket.state == RocketItemState::Loading ||
                         (rocket.state == RocketItemState::Preparing && rocket.passengerInRocket > 0);
  const Step next = isBoarded                                       ? &RocketStationManager::PrepareToGoOn
                    : rocket.state == RocketItemState::Transporting ? &RocketStationManager::DropPassenger
                                                                    : &RocketStationManager::PrepareNext;
  // The guide sends the first rocket, and needs its timer.
  if (next == &RocketStationManager::PrepareNext && !game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket))
    return;
  // If the phase ran out while the game was closed, its next step runs now; otherwise the timer
  // goes on with the time left. However long the game was closed, only one step is caught up, and
  // the phase after it starts with its full time.
  if (rocket.timer->Refresh(*game->timeManager))
    (this->*next)(rocketId);
  else
    game->scheduleManager->RegisterTimer(rocket.timer, {this, next, rocketId});
}

// Makes a rocket run by itself. A rocket waiting in Standby leaves at once through LoadPassenger;
// in any other phase that call does nothing and the later steps see isAuto. The earnings per
// second are worked out after the flag is set, because only automatic rockets count.
void RocketStationManager::AssignAutoCollect(int rocketId) {
  GetRocket(rocketId).isAuto = true;
  UsageCounts::Of(*game, &Usage::rocketHasAutoCollect, &Usage::world2_rocketHasAutoCollect, rocketId) = 1;
  rocketStationObject->BuyAutoMachine(rocketId);
  rocketStation->UpdateMoneyPerSecond();
  Save();
  LoadPassenger(rocketId);
  game->passengerManager->UpdateAirportPassengerCapacity();
  if (game->featureManager->IsFeatureUnlocked(Feature::SpecialManager))
    game->airportStation->ShowStaffSilhouette(StationName::AirTrafficOperator, rocketId);
  OnStationAutomated(*game);
}

// ---- boosts

void RocketStationManager::RefreshBuffEffect(const std::vector<BuffTimer>& buffList) {
  // Rebuilt from the whole list on each call, so boosts that have ended fall away. Permanent ones
  // stay.
  StationBuffs::Powers speeds;
  for (auto& rocket : buffs) rocket.ClearTemporary();
  for (auto& running : buffList) {
    const bool isSpeed = running.buff.effect == Buff::Effect::MultiplySpeed;
    // The power goes in as its inverse: 0.5 counts as a speed of 2.
    if (isSpeed) speeds.push_back(1 / running.buff.power);
    // Speed boosts act on every rocket, the others only on those they reach.
    for (int id = 0; id < int(buffs.size()); ++id)
      if (isSpeed || running.buff.Reaches(id)) buffs[id].AddTemporary(running.buff, Buff::Effect::MultiplyRocketCap);
  }
  buffMultiplySpeed = StationBuffs::GetSpeed(speeds);
  // Has to follow the new boosts, as it uses them to shorten the running phases.
  UpdateRocketTimer();
  for (int id = 0; id < int(buffs.size()); ++id) ShowBoosts(id);
}

void RocketStationManager::ShowBoosts(int rocketId) {
  const StationBuffs& running = buffs[rocketId];
  rocketStationObject->ShowBuffEffect(rocketId, !running.upgradePrice.empty(),
                                      !running.multiplySpeed.empty() || !running.reduceTime.empty(),
                                      !running.multiplyCapacity.empty() || !running.addCapacity.empty());
}

// Replaces only the permanent boosts. The prices are written anew because such a boost can change
// them.
void RocketStationManager::RefreshPermanentBuffEffect(const std::vector<Buff>& buffList) {
  for (int id = 0; id < int(buffs.size()); ++id) {
    buffs[id].ClearPermanent();
    for (auto& buff : buffList)
      if (buff.Reaches(id)) buffs[id].AddPermanent(buff);
  }
  UpdateRocketTimer();
  for (auto& rocket : rocketStation->rocketItems) rocketStationObject->RefreshPriceText(rocket->id);
}

// The running phase gets shorter, and shorter still with every refresh.
void RocketStationManager::UpdateRocketTimer() {
  // Timers that have already run out are left alone, and so are rockets that aren't bought.
  for (auto& rocket : rocketStation->rocketItems)
    if (rocket->isActive && !rocket->timer->Refresh(*game->timeManager))
      rocket->timer->Set(GetBuffs(rocket->id).GetTime(rocket->timer->remaining, true), game->timeManager->now,
                         *game->timeManager);
  game->waypointsManager->SetRocketStationWaypointsSpeed(buffMultiplySpeed);
}

// ---- figures

const std::vector<RocketMilestone>& RocketStationManager::GetMilestonelist(int rocketId) const {
  return game->milestoneManager->GetRocketMilestoneList(rocketId);
}
int RocketStationManager::GetCapacityBoost(int level, int rocketId) const {
  return SumOfReached(GetMilestonelist(rocketId), level, &RocketMilestone::capacityBoost);
}
float RocketStationManager::GetTimeBoost(int level, int rocketId) const {
  return SumOfReached(GetMilestonelist(rocketId), level, &RocketMilestone::timeBoost);
}
int RocketStationManager::GetVisualRocketProgressLevel(int level, int rocketId) const {
  return SumOfReached(GetMilestonelist(rocketId), level, &RocketMilestone::visualProgressLevel);
}
double RocketStationManager::GetUpgradeCoeff(int level, int rocketId) const {
  const RocketMilestone* milestone = game->milestoneManager->GetRocketMilestone(rocketId, level);
  // Without a milestone the factor is 1 and changes nothing.
  return milestone ? milestone->upgradeCoeff : 1;
}

const RocketMilestone* RocketStationManager::GetCurrentMilestone(const RocketItem& rocket) const {
  return game->milestoneManager->GetRocketMilestone(rocket.id, rocket.level);
}
// At the last milestone it returns that one again instead of nothing, so a result equal to the
// current one means that there is no further one.
const RocketMilestone* RocketStationManager::GetNextMilestone(const RocketItem& rocket) const {
  const MilestoneManager& milestones = *game->milestoneManager;
  const int current = milestones.GetRocketMilestoneIndex(rocket.id, rocket.level);
  return milestones.GetRocketMilestoneWithIndex(rocket.id, HasNextMilestone(rocket) ? current + 1 : current);
}
// Of five milestones the last has index 4, and 4 + 1 < 5 fails.
bool RocketStationManager::HasNextMilestone(const RocketItem& rocket) const {
  return game->milestoneManager->GetRocketMilestoneIndex(rocket.id, rocket.level) + 1 <
         int(GetMilestonelist(rocket.id).size());
}

// The id is used as the position in the list, so the items must be in the order of their ids. An
// id outside the list throws.
RocketItem& RocketStationManager::GetRocket(int rocketId) const { return *rocketStation->rocketItems.at(rocketId); }
int RocketStationManager::GetPassengerInStation() const { return rocketStation->passengerInStation; }
int RocketStationManager::GetPassengerInRocket(int rocketId) const { return GetRocket(rocketId).passengerInRocket; }
float RocketStationManager::GetTotalPassengerPerSec() const { return rocketStation->GetPassengerPerSec(); }
double RocketStationManager::GetMoneyPerSec() const { return rocketStation->moneyPerSec; }

// People in a rocket count until DropPassenger, so those in flight are included.
int RocketStationManager::GetTotalPassenger() const {
  int total = rocketStation->passengerInStation;
  for (auto& rocket : rocketStation->rocketItems) total += rocket->passengerInRocket;
  return total;
}

bool RocketStationManager::IsAutoEnabled() const {
  return std::ranges::any_of(rocketStation->rocketItems, [](auto& rocket) { return rocket->isAuto; });
}

// Measures the lounge in units of the first rocket's places. With 50 places, a capacity of 149
// gives 2 and isn't big; 150 gives 3 and is. The check for 0 comes before the division.
bool RocketStationManager::IsBigWaitingRoom() const {
  const int places = GetRocket(0).GetBaseData().stationCapacity;
  return places > 0 && rocketStation->stationCapacity / places > 2;
}

// A lounge that is exactly full isn't crowded yet.
bool RocketStationManager::isMax() const { return rocketStation->passengerInStation > rocketStation->stationCapacity; }

// Adds the phases still to come until the rocket is ready again. With 10 seconds of flight left, 5
// of waiting and 3 of preparing it says 18; with 2 seconds of waiting left it says 5. In the other
// states only the running timer counts.
std::string RocketStationManager::GetRemainingTime(int rocketId, bool isLongWord) const {
  const RocketItem& rocket = GetRocket(rocketId);
  int64_t time = rocket.timer->remaining;
  if (rocket.state == RocketItemState::Transporting) time += rocket.GetWaitingTime(true);
  if (rocket.state == RocketItemState::Transporting || rocket.state == RocketItemState::Waiting)
    time += rocket.GetPrepareTime(true);
  return TimeUtil::TimeToString(time, isLongWord ? TimeUtil::kWords : TimeUtil::kLetters);
}
