/*
 * Owns the gate records of the current world and drives them by timers. Reset merges the table
 * with the save and sets up the scene objects, and DoUpdate finishes the display once the game is
 * ready. From then on each gate runs two loops: the spawn timer brings people and starts itself
 * again, and the check-in timer, started by the gate, books the ticket, fills the train and lets
 * the gate go on. The remaining methods sum up figures, read milestones and refresh the buy and
 * upgrade hints when money or stones change.
 */
#include "ground/hall/CounterManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "departures/train/TransportStationManager.h"
#include "engine/tree/Binder.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterStation.h"
#include "ground/scene/AirportStation.h"
#include "progression/MilestoneManager.h"
#include "progression/managers/StationName.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"

BIND(CounterManager, Component, counterStation)

static constexpr int kExpansionRow = 100;

// The handlers are added here and not in Reset, which can run again for another world and would
// add them twice.
void CounterManager::Init() {
  game->activityManager->onUpdateMoney.Add({this, &CounterManager::CheckUpgradableCounter});
  game->activityManager->onUpdateMoney.Add({this, &CounterManager::CheckNotifyBuy});
  game->activityManager->onUpdateMoney.Add({this, &CounterManager::CheckNotifyBuyAutoCheckIn});
  // Stones matter only to gates not yet built, so the checks for upgrades and machines need to
  // follow money alone.
  game->activityManager->onUpdateStone.Add({this, &CounterManager::CheckNotifyBuy});
  Reset();
}

void CounterManager::Reset() {
  buffMultiplySpeed = 1;
  for (auto* powers :
       {&buffTempUpgradePriceList, &buffTempTicketPriceList, &buffTempProcessTimeList, &buffTempMultiplySpeedList})
    powers->clear();
  // The records come first, as the steps below read them. ExpandOldHall must also run before the
  // size of the station is set, since it may turn on the larger hall.
  ReadCounters();
  counterStationProgress = game->userData->gameplayData->currentWorldData->counterStationProgress;
  ExpandOldHall();
  // Goes through all places and not just the rows of the table, so that those without a gate in
  // this world are cleared.
  for (int i = 0; i < Counter::kMost; ++i) SetUpGate(i);
  // An event world gets the same hall as a world without the expansion, whatever the save says.
  counterStation->SetStationSize(!counterStationProgress->isBigCounterStation || game->IS_IN_EVENT_WORLD);
  isCounterReady = game->tutorialManager->IsDone(TutorialEvent::Intro);
  // The hints and announcements wait for DoUpdate, because the game may not be ready yet.
  isWaitToUpdateCountersVisual = true;
}

// Saves of early versions have a fifth gate without the larger hall that it stands in now.
void CounterManager::ExpandOldHall() {
  constexpr int kFifth = CounterStation::kSmallHall;
  // The count is tested before the fifth record is read, as a shorter table has none.
  if (!game->userData->updateUser || GetCounterCount() <= kFifth || !listCounters[kFifth]->isActive) return;
  counterStationProgress->isBigCounterStation = true;
  counterStationProgress->bigStationBuildState = BuildState::None;
}

// The table decides which gates exist and the save fills in what the player did with them. A row
// without a saved record starts afresh, and a saved record without a row drops out when the list
// is written back at the end.
void CounterManager::ReadCounters() {
  Counters& saved = game->userData->gameplayData->currentWorldData->counters;
  listCounters.clear();
  listActiveCounters.clear();
  for (auto& row : game->dbManager->GetCounterDB()) {
    if (row.id == kExpansionRow) {
      expandBuildDuration = int64_t(1000) * row.buildTime;
      // The stones go in as red, blue, green, yellow, which is not the order of the table's
      // columns.
      expandBuildCost = {row.upgradePrice, row.redStonePrice, row.blueStonePrice, row.greenStonePrice,
                         row.yellowStonePrice};
      continue;
    }
    const auto old = std::ranges::find_if(saved, [&](auto& counter) { return counter->id == row.id; });
    listCounters.push_back(old == saved.end() ? std::make_shared<CounterItem>(*game, row)
                                              : std::make_shared<CounterItem>(*game, row, **old));
    // Both lists share the same record, so a change made through one is seen in the other.
    if (listCounters.back()->isActive) listActiveCounters.push_back(listCounters.back());
  }
  saved = listCounters;
}

void CounterManager::SetUpGate(int index) {
  Counter& gate = GetCounterObject(index);
  // Must return before the record is fetched, because there is none for this index.
  if (index >= GetCounterCount()) return gate.Clear();
  CounterItem& counter = GetCounterItem(index);
  gate.Init(*game, counter, *counterStation);
  if (counter.isActive) AutoSpawnPassenger(counter);
  if (counter.isAuto) ShowManagerSilhouette(counter);
}

void CounterManager::ShowManagerSilhouette(const CounterItem& counter) {
  if (game->featureManager->IsFeatureUnlocked(Feature::SpecialManager))
    game->airportStation->ShowStaffSilhouette(StationName::GateKeeper, counter.id);
}

void CounterManager::Save() {
  // The world data is brought up to date first; the checks for facilities and features follow on
  // the new state.
  game->userData->gameplayData->currentWorldData->counters = listCounters;
  game->facilityManager->CheckFacilitiesRequirement();
  game->featureManager->CheckUnlock();
}

void CounterManager::DoUpdate() {
  // The flag stays set while the game is loading or changing worlds, so the work is tried again on
  // later calls and then done once per reset.
  if (!isWaitToUpdateCountersVisual || !game->IS_GAME_READY || game->isChangingWorld) return;
  isWaitToUpdateCountersVisual = false;
  counterStation->Setup(*game);
  CheckNotifyBuy();
  CheckNotifyBuyAutoCheckIn();
  UpdateCounterStationPassengerPerMin();
  AnnounceDeliveries();
}

void CounterManager::AnnounceDeliveries() {
  for (auto& counter : listCounters)
    if (counter->buildState == BuildState::WaitingActivation) SetbuildingReady(*counter);
  if (counterStationProgress->bigStationBuildState == BuildState::WaitingActivation)
    game->soundManager->playSFX(SoundManager::SFX::UnlockNewArea);
}

// Goes through all gates, since an unbuilt one may have its build timer running.
// StopAllCounterTimer below takes only the built ones and leaves the expansion alone.
void CounterManager::StopAllTimer() {
  StopTimers(listCounters);
  game->scheduleManager->UnregisterTimer(counterStationProgress->bigStationTimer);
}
void CounterManager::StopAllCounterTimer() { StopTimers(listActiveCounters); }

void CounterManager::StopTimers(const Counters& counters) {
  for (auto& counter : counters)
    for (auto& timer : {counter->spawnTimer, counter->timer, counter->buildTimer})
      game->scheduleManager->UnregisterTimer(timer);
}

void CounterManager::StartCounterActivity() {
  for (auto& counter : listActiveCounters) AutoSpawnPassenger(*counter);
}

// Nobody comes within the call: at the start of the game the train does not stand yet.
void CounterManager::AutoSpawnPassenger(CounterItem& counter) {
  // With a factor of 0.5 a gate of 4000 ms waits 2000 ms. The lower bound of 1 keeps a zero time
  // from asking for no wait at all.
  const int64_t wait = std::max<int64_t>(1, int64_t(buffMultiplySpeed * counter.passengerTime));
  game->scheduleManager->StartTimer(counter.spawnTimer, wait, {this, &CounterManager::OnPassengerDue, counter.id});
}

void CounterManager::OnPassengerDue(int id) {
  CounterItem& counter = GetCounterItem(id);
  if (counter.passengerInLine < counter.capacity && !game->passengerManager->IsFullCapacity()) AddPassenger(counter, 1);
  // Started again whether or not somebody came, so a full line or a full port only skips a turn.
  // The wait is worked out anew each time, and a changed boost counts from the next passenger on.
  AutoSpawnPassenger(counter);
}

void CounterManager::AddPassenger(CounterItem& counter, int count) {
  // People count from the moment they set out, so those still walking take up room in the line
  // too.
  counter.passengerInLine += count;
  Save();
  GetCounterObject(counter.id).SpawnPassenger();
  game->passengerManager->UpdateAirportPassengerInfo();
}

void CounterManager::ProcessPassenger(CounterItem& counter) {
  // This state is what makes the gate draw its ring on each frame. The time is fixed here with the
  // boosts of the moment.
  counter.state = CounterState::Processing;
  game->scheduleManager->StartTimer(counter.timer, int64_t(counter.GetProcessTime(true) * 1000),
                                    {this, &CounterManager::OnPassengerProcessed, counter.id});
}

// First the books, then the train: a kill in between must not carry anybody twice.
void CounterManager::OnPassengerProcessed(int id) {
  CounterItem& counter = GetCounterItem(id);
  // Has to be done before FinishProcess at the end. An automated gate starts its next check-in
  // within that call, which sets the state back to Processing and uses the same timer again.
  counter.state = CounterState::Standby;
  counter.ProcessPassenger();
  --counter.passengerInLine;
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::gatePassengerWasCheckIn,
                    &TrackingDataGamePlay::world2_gatePassengerWasCheckIn, id);
  Save();
  game->transportStationManager->AddPassenger(counter, 1);
  game->transportStationManager->AddMoneyInStation(counter.GetTicketPrice(true));
  GetCounterObject(id).FinishProcess();
}

// Gates are looked up here by their id as well as by position, so the ids of the table must match
// the places in the scene.
Counter& CounterManager::GetCounterObject(int index) const { return *counterStation->listCounterObject[index]; }

bool CounterManager::IsAutoEnabled() const {
  return std::ranges::any_of(listCounters, [](auto& counter) { return counter->isAuto; });
}

// Sees only those who have reached the desk. The total below uses passengerInLine, which includes
// people still on their way.
bool CounterManager::HasQueue(int counterIndex) const {
  return GetCounterObject(counterIndex).GetPassengerInQueue() > 0;
}

int CounterManager::GetTotalPassengerInCounterStation() const {
  int total = 0;
  for (auto& counter : listActiveCounters) total += counter->passengerInLine;
  return total;
}

double CounterManager::GetCounterAverageTicket() const {
  double total = 0;
  for (auto& counter : listActiveCounters) total += counter->GetTicketPrice(true);
  // Without a built gate the average is 0 instead of a division by zero.
  return listActiveCounters.empty() ? 0 : total / listActiveCounters.size();
}

// With checkAuto only automated gates count, otherwise all built ones, including those that earn
// only when tapped.
double CounterManager::GetTotalMoneyPerSec(bool checkAuto, bool useBuff) const {
  double total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto || !checkAuto) total += counter->GetMoneyPerSec(useBuff);
  return total;
}

double CounterManager::GetTotalTicketPrice() const {
  double total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto) total += counter->GetTicketPrice(true);
  return total;
}

float CounterManager::GetTotalPassengerPerSec(bool checkAuto, bool useBuff) const {
  float total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto || !checkAuto) total += counter->GetPassengerPerSec(useBuff);
  return total;
}

// Applies only the progress speed buff on top of the permanent one and leaves out the speed
// multiplier. The buff is a factor on times, so a rate is divided by it: 0.2 per second with a
// factor of 0.5 becomes 0.4.
float CounterManager::GetTotalPassengerPerSec() const {
  float total = 0;
  for (auto& counter : listActiveCounters)
    if (counter->isAuto) total += counter->GetPassengerPerSec(false) / counter->GetBuffReduceTime();
  return total;
}

std::string CounterManager::GetRemainingTime(const CounterItem& counter, bool isLongWord) const {
  return TimeUtil::TimeToString(counter.timer->remaining, isLongWord ? TimeUtil::kWords : TimeUtil::kLetters);
}

const CounterMilestone* CounterManager::GetCurrentMilestone(const CounterItem& counter) const {
  return counter.GetCurrentMilestone(counter.level);
}

const CounterMilestone* CounterManager::GetNextMilestone(const CounterItem& counter) const {
  const int index = game->milestoneManager->GetCounterMilestoneIndex(counter.id, counter.level);
  return game->milestoneManager->GetCounterMilestoneWithIndex(counter.id, index + 1);
}

// The share of the way from the last milestone to the next. Between 10 and 25, level 16 gives 6 /
// 15 = 0.4. Before the first milestone the way starts at 0, and after the last one the result is
// 1.
float CounterManager::GetNextMilestoneProgress(const CounterItem& counter) const {
  const CounterMilestone *next = GetNextMilestone(counter), *current = GetCurrentMilestone(counter);
  if (!next) return 1;
  const int from = current ? current->level : 0;
  return float(counter.level - from) / float(next->level - from);
}

template <class Do>
void CounterManager::EachReached(int counterId, int level, Do act) const {
  // Relies on rising levels, as it stops at the first milestone not yet reached. The four lookups
  // below differ only in what they do with each one.
  for (auto& milestone : game->milestoneManager->GetCounterMilestoneList(counterId)) {
    if (milestone.level > level) break;
    act(milestone);
  }
}

// The latest milestone replaces the earlier ones, and 1.1 holds until the first is reached.
// GetUpgradeCoeff works the same way from its own start value.
double CounterManager::GetTicketCoeff(int counterId, int level) const {
  double last = 1.1;
  EachReached(counterId, level, [&](auto& milestone) { last = milestone.ticketCoeff; });
  return last;
}

double CounterManager::GetUpgradeCoeff(int counterId, int level) const {
  double last = 1.16;
  EachReached(counterId, level, [&](auto& milestone) { last = milestone.upgradeCoeff; });
  return last;
}

double CounterManager::GetTotalBonusMultiplier(int counterId, int level) const {
  double product = 1;
  // Bonuses build on one another: milestones of 2 and 3 give 6, and with none reached the factor
  // is 1.
  EachReached(counterId, level, [&](auto& milestone) { product *= milestone.bonusMultiplier; });
  return product;
}

int CounterManager::GetVisualProgressLevel(const CounterItem& counter) const {
  int sum = 0;
  // Stages add up, so milestones worth 1, 0 and 1 lead to stage 2, and one worth 0 leaves the look
  // unchanged.
  EachReached(counter.id, counter.level, [&](auto& milestone) { sum += milestone.visualProgressLevel; });
  return sum;
}

void CounterManager::CheckNotifyBuy() {
  const bool isOnEarth = game->IsIn(World::Earth);
  for (auto& counter : listCounters) {
    if (counter->isActive) continue;
    // Attaches the callback to a build already under way, such as one from the save. No wait is
    // passed, unlike with StartTimer.
    if (counter->buildState == BuildState::Building)
      game->scheduleManager->RegisterTimer(counter->buildTimer,
                                           {this, &CounterManager::OnCounterBuildFinished, counter->id});
    // The first gate on Earth passes the price test even when the player cannot pay. The gate
    // still checks the level of the port itself.
    if (counter->buildState == BuildState::None)
      GetCounterObject(counter->id)
          .ActivateButtonNewCheckIn(game->activityManager->CanAfford(counter->GetUpgradeCost()) ||
                                    (counter->id == 0 && isOnEarth));
  }
  if (counterStationProgress->bigStationBuildState == BuildState::Building)
    game->scheduleManager->RegisterTimer(counterStationProgress->bigStationTimer,
                                         {this, &CounterManager::SetExpandStationFinished});
}

// Unbuilt gates are passed as well, since ShowAutoCheckInButton ignores them.
void CounterManager::CheckNotifyBuyAutoCheckIn() {
  for (auto& counter : listCounters)
    GetCounterObject(counter->id)
        .ShowAutoCheckInButton(!counter->isAuto && game->activityManager->IsMoneySufficient(counter->managerPrice),
                               false);
}

// A gate held back by the level of the port shows no indicator, however much money there is.
void CounterManager::CheckUpgradableCounter() {
  for (auto& counter : listActiveCounters)
    GetCounterObject(counter->id)
        .ShowUpgradeIndicator(!game->airportLevelManager->IsCounterStationLocked(counter->id, counter->level) &&
                              game->activityManager->CanAfford(counter->GetUpgradeCost()));
}

void CounterManager::UpdateCounterStationPassengerPerMin() {
  float total = 0;
  // Each gate is rounded before adding: two gates at 22.224 per minute give 44.44, where rounding
  // their sum would give 44.45.
  for (auto& counter : listActiveCounters) total += float(Util::Round(60 * counter->GetPassengerPerSec(true), 2));
  counterStation->UpdatePassengerPerMin(total);
}
