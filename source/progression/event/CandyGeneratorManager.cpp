/*
 * Runs the candy machine of the event world: it fills a jar candy by candy, upgrades the machine
 * and applies its speed and capacity boosters. Each finished candy starts the next through a timer
 * until the jar is full, and claiming or more room starts the chain again. On return, the time
 * away is first turned into candies, then the boosters and the running candy are resumed. All
 * lasting state lies in the saved event data, so Init must run after the save is loaded. Upgrades
 * go from Inactive over Active to Ready, and the level rises only at the claim.
 */
#include "progression/event/CandyGeneratorManager.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/tree/Engine.h"
#include "ground/scene/AirportStation.h"
#include "popups/missions/PopupCandyMachine.h"
#include "progression/event/CandyGeneratorStation.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/research/ResearchManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using UpgradeState = CandyGeneratorUpgradeTimerState;

// A booster with its two timers: that of the machine, and a copy for the displays of other worlds.
struct CandyGeneratorManager::Booster {
  std::shared_ptr<BoosterItem> item;
  // Shared with the save, so a Booster passed by value still acts on the saved timers.
  std::shared_ptr<Timer> timer, copy;
  Callback<> onEnd;
  const char* source;
};

// Asks for the event world by its number and not for the current world, so upgrades and claims
// also work from elsewhere.
EventWorldData& CandyGeneratorManager::Event() const {
  return *game->userData->gameplayData->GetWorldData(int(World::Event))->eventData;
}
CandyGeneratorData& CandyGeneratorManager::candyGeneratorData() const { return *Event().candyGeneratorData; }

void CandyGeneratorManager::Init() {
  rows = game->dbManager->GetCandyGeneratorDB();
  candyGeneratorMaxLevel = int(rows.size());
  // A saved level beyond the end of the table is lowered to the last row.
  candyGeneratorData().level = std::min(candyGeneratorData().level, candyGeneratorMaxLevel);
  const EventWorldConfig& config = game->main->gameConfig->eventWorldConfig;
  boosterGeneratorSpeed = std::make_shared<BoosterItem>(BoosterData(config.boosterCandyGeneratorSpeed));
  boosterGeneratorCapacity = std::make_shared<BoosterItem>(BoosterData(config.boosterCandyGeneratorCapacity));
  // An upgrade goes on in any world, while candies are only resumed inside the event world.
  ResumeUpgrade();
  if (game->IS_IN_EVENT_WORLD) OnResume();
}

// ---- the jar

int CandyGeneratorManager::GetTotalProducedCandies() const {
  const auto& jar = candyGeneratorData().candyGeneratorContainer;
  return std::accumulate(std::begin(jar), std::end(jar), 0);
}

bool CandyGeneratorManager::IsClaimCandyType(CandyType type) const {
  return candyGeneratorData().candyGeneratorContainer[int(type)] > 0;
}

void CandyGeneratorManager::ProduceCandy(CandyType type) {
  // A candy without room in the jar goes straight to the player's stock and isn't lost.
  if (IsFull()) return AddCandy(type, 1);
  ++candyGeneratorData().candyGeneratorContainer[int(type)];
  ShowProduction();
}

void CandyGeneratorManager::AddCandy(CandyType type, int count) {
  EventWorldData& event = Event();
  if (type == CandyType::Red) event.candyA += count;
  if (type == CandyType::Green) event.candyB += count;
  if (type == CandyType::Blue) event.candyC += count;
  game->researchManager->ShowAvailable();
}

void CandyGeneratorManager::ClaimCandies() {
  game->soundManager->playSFX(SoundManager::SFX::GetCandy);
  const int total = GetTotalProducedCandies();
  // Each colour is emptied in the same step that pays it out, so no candy is paid twice.
  for (CandyType type : {CandyType::Red, CandyType::Green, CandyType::Blue})
    AddCandy(type, std::exchange(candyGeneratorData().candyGeneratorContainer[int(type)], 0));
  if (total > 0) {
    game->missionManager->OnClaimCandy(total);
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::CollectCandy, total);
  }
  // Production rests once the jar is full, so it is started again here. A candy under way keeps
  // its time.
  if (GetCandyGeneratorTimeRemaining() == 0) StartCandyGenerator();
  ShowProduction();
  game->uiManager->hud->SetButtonNotifCollectCandy(false);
}

// ---- production

const CandyGeneratorDB* CandyGeneratorManager::GetCandyDbData(int level) const {
  // Levels count from 1 and rows from 0: level 1 is row 0. Outside the table the answer is null.
  return level >= 1 && level <= int(rows.size()) ? &rows[size_t(level - 1)] : nullptr;
}

// Always gives a row, so callers need no null check: the last one for a level outside the table,
// and one of default values when the table is empty.
const CandyGeneratorDB& CandyGeneratorManager::Row() const {
  static const CandyGeneratorDB none;
  const CandyGeneratorDB* row = GetCandyDbData(candyGeneratorData().level);
  return row ? *row : rows.empty() ? none : rows.back();
}

// Without a running booster the factor is 1, so callers can divide or multiply by it unasked.
float CandyGeneratorManager::SpeedPower() const {
  return candyGeneratorData().generatorSpeedBoosterTimer->remaining > 0 ? boosterGeneratorSpeed->baseData.buff.power
                                                                        : 1;
}

int CandyGeneratorManager::Capacity(const CandyGeneratorDB& row, bool isBoosted) const {
  // The boosted value is cut to a whole number: 25 places at power 1.5 give 37.
  return isBoosted ? int(boosterGeneratorCapacity->baseData.buff.power * float(row.capacity)) : row.capacity;
}

int CandyGeneratorManager::GetCandyMaxCapacity() const {
  return Capacity(Row(), candyGeneratorData().generatorCapacityBoosterTimer->remaining > 0);
}

bool CandyGeneratorManager::IsFull() const { return GetTotalProducedCandies() >= GetCandyMaxCapacity(); }

float CandyGeneratorManager::CalculateProducePerMin(int level) const {
  const CandyGeneratorDB* row = GetCandyDbData(level);
  // A minute in ms over the time for one candy: 30000 ms at power 2 gives 4 candies a minute.
  return row ? 60'000 * SpeedPower() / float(row->produceTime) : 0;
}

int64_t CandyGeneratorManager::GetCandyGeneratorTimeRemaining() const {
  return std::max<int64_t>(candyGeneratorData().candyGeneratorTimer->remaining, 0);
}

void CandyGeneratorManager::StartCandyGenerator() {
  // This is where the chain of candies ends when the jar is full. Otherwise the power shortens the
  // cycle: 30000 ms at power 2 become 15000.
  if (IsFull()) return;
  game->scheduleManager->StartTimer(candyGeneratorData().candyGeneratorTimer,
                                    int64_t(float(Row().produceTime) / SpeedPower()),
                                    {this, &CandyGeneratorManager::OnCandyProduceFinish});
}

void CandyGeneratorManager::StopCandyGenerator() {
  game->scheduleManager->UnregisterTimer(candyGeneratorData().candyGeneratorTimer);
}

// No candy is under way.
void CandyGeneratorManager::EmptyTimer() {
  // Must come before the timer is replaced, since the schedule knows the old object and not the
  // new one.
  StopCandyGenerator();
  candyGeneratorData().candyGeneratorTimer = std::make_shared<Timer>();
}

void CandyGeneratorManager::OnCandyProduceFinish() {
  ProduceCandy(CandyType(game->GetEngine().random.Below(int(CandyType::Count))));
  // Called without a check, as it does nothing once this candy has filled the jar; the HUD is then
  // told below.
  StartCandyGenerator();
  if (IsFull()) game->uiManager->hud->SetButtonNotifCollectCandy(true);
  game->researchManager->ShowAvailable();
}

void CandyGeneratorManager::ShowProduction() {
  game->airportStation->candyGeneratorStation->UpdateCandyCount();
  game->uiManager->popupCandyMachine->UpdateVisualCandyProgress();
}

// ---- time away

void CandyGeneratorManager::OnEnterEventWorld() {
  // Has to come before ResumeBoosters: it needs the booster time that was left when the player
  // went away, and the refresh there would change it.
  CalculateOfflineCandyGenerated();
  ResumeBoosters();
  if (IsFull()) EmptyTimer();  // its booster may have ended in the middle of a candy
  game->uiManager->hud->SetButtonNotifCollectCandy(IsFull());
}

void CandyGeneratorManager::OnExitEventWorld() {
  for (const Booster& booster : {Speed(), Capacity()}) {
    game->scheduleManager->UnregisterTimer(booster.timer);
    game->uiManager->ShowBoosterIcon(booster.item, false);
  }
  game->uiManager->hud->SetButtonNotifCollectCandy(false);
  // Start of the time away, from which the next entry counts its candies.
  candyGeneratorData().lastSaveTime = game->timeManager->now;
}

void CandyGeneratorManager::OnResume() {
  OnEnterEventWorld();
  if (IsFull()) return;
  const auto& timer = candyGeneratorData().candyGeneratorTimer;
  // A candy that is finished by now is made at once. Its timer leaves the schedule first, because
  // OnCandyProduceFinish may start it anew.
  if (timer->Refresh(*game->timeManager)) {
    StopCandyGenerator();
    return OnCandyProduceFinish();
  }
  game->scheduleManager->RegisterTimer(timer, {this, &CandyGeneratorManager::OnCandyProduceFinish});
}

static void LogCandy(int inJar, int produced, int capacity) {
  Log::Message("-- Producing Candy...");
  Log::Message(Format("-- Initial Candy on Container = {0}", inJar));
  Log::Message(Format("-- Produced Candy = {0}", produced));
  Log::Message(Format("-- Max Candy Capacity = {0}", capacity));
}

// The last candy that fits, and the one that is being made, are left to the normal production.
void CandyGeneratorManager::CalculateOfflineCandyGenerated() {
  CandyGeneratorData& data = candyGeneratorData();
  const TimeManager& clock = *game->timeManager;
  // Without an earlier visit there is no time away, and so no candies.
  int64_t elapsed = data.lastSaveTime > 0 ? clock.now - data.lastSaveTime : 0;
  // Moved on at once, even when the method returns early, so that the same span is never counted
  // twice.
  data.lastSaveTime = clock.now;
  const int inJar = GetTotalProducedCandies();
  if (elapsed < 1 || inJar >= GetCandyMaxCapacity()) return;

  const CandyGeneratorDB& row = Row();
  const float speed = SpeedPower();
  int64_t speedLeft = data.generatorSpeedBoosterTimer->remaining;
  int64_t capacityLeft = data.generatorCapacityBoosterTimer->remaining;
  // The first cycle is only the rest of the candy that was under way; without one it is a whole
  // cycle.
  int64_t cycle = data.candyGeneratorTimer->remaining > 0 ? data.candyGeneratorTimer->remaining : row.produceTime;
  int count = 0;
  Log::Message(Format("Candy Offline Calculation: initial delta time = {0}s", elapsed / 1000));
  // Each round spends one cycle of the time away. With 25000 ms away, 4000 left on the first
  // candy, 10000 per candy, no booster and ample room, the time falls to 21000, 11000 and 1000,
  // which makes 3 candies. The fourth round reaches -9000, so that candy has 9000 ms to go.
  while (true) {
    speedLeft = std::max<int64_t>(speedLeft - cycle, 0);
    capacityLeft = std::max<int64_t>(capacityLeft - cycle, 0);
    elapsed -= cycle;
    Log::Message(Format("- cycle {0}", count + 1));
    Log::Message(Format("- delta time = {0}s", elapsed / 1000));
    if (elapsed < 1) {
      // What the last cycle overshot is what this candy still needs. If it came out even, 1 ms is
      // left, so the normal production finishes it.
      data.candyGeneratorTimer->Set(std::max<int64_t>(-elapsed, 1), clock.now, clock);
      break;
    }
    const int capacity = Capacity(row, capacityLeft > 0);
    // Stops one short of full: with 6 in the jar and room for 10, 3 are added and the jar holds 9.
    if (inJar + count + 1 >= capacity) {
      Log::Message("--- Remove Last Produced Candy...");
      Log::Message(Format("--- Produced Candy = {0}", count));
      EmptyTimer();
      break;
    }
    // The count is raised inside this call, so the line does more than log and can't be dropped.
    LogCandy(inJar, ++count, capacity);
    // The booster speeds up a cycle only if more of it is left than a whole unboosted cycle. The
    // time is rounded up: 10000 ms at power 3 become 3334.
    cycle = speedLeft > row.produceTime ? int64_t(std::ceil(float(row.produceTime) / speed)) : row.produceTime;
  }
  // The jar is filled only after the loop, because the loop's room test adds the count to the jar
  // as it was at the start.
  for (int i = 0; i < count; ++i) ++data.candyGeneratorContainer[game->GetEngine().random.Below(int(CandyType::Count))];
  Log::Message(Format("Candy Offline Calculation: Total offline candy = {0}", count));
}

// ---- levels

bool CandyGeneratorManager::UpgradeGenerator() {
  CandyGeneratorData& data = candyGeneratorData();
  const CandyGeneratorDB& row = Row();
  if (data.level >= candyGeneratorMaxLevel || data.upgradeTimerState != UpgradeState::Inactive) return false;
  // The payment is the last condition, so a refused upgrade costs nothing. Price and time come
  // from the row of the present level.
  if (!game->activityManager->Buy(row.upgradePrice)) return false;
  data.upgradeTimerState = UpgradeState::Active;
  data.upgradeTimer->Set(row.upgradeTime, game->timeManager->now, *game->timeManager);
  // Needs the state Active set above, or it would return without registering the timer.
  ResumeUpgrade();
  return true;
}

void CandyGeneratorManager::ResumeUpgrade() {
  CandyGeneratorData& data = candyGeneratorData();
  if (data.upgradeTimerState != UpgradeState::Active) return;
  // An upgrade that ended while the game was away becomes Ready here, without passing through the
  // schedule.
  if (data.upgradeTimer->Refresh(*game->timeManager)) return OnUpgradeDelivered();
  game->scheduleManager->RegisterTimer(data.upgradeTimer, {this, &CandyGeneratorManager::OnUpgradeDelivered});
}

void CandyGeneratorManager::OnUpgradeDelivered() { candyGeneratorData().upgradeTimerState = UpgradeState::Ready; }

bool CandyGeneratorManager::AutoFinishGeneratorUpgradeTimer() {
  const CandyGeneratorData& data = candyGeneratorData();
  if (data.upgradeTimerState != UpgradeState::Active) return false;
  const int price = GemSkip::GetPrice(*game, *data.upgradeTimer);
  // If the gems aren't paid, the timer runs on and the state stays as it was.
  if (!GemSkip::Pay(*game, price, "Upgrade Candy Generator Auto Finish")) return false;
  GemSkip::Finish(*game, data.upgradeTimer);
  // The flag lets the claim pass even if the state is still Active after the timer was finished.
  return ClaimGenerateUpgrade(true);
}

bool CandyGeneratorManager::ClaimGenerateUpgrade(bool isSkipWithGems) {
  CandyGeneratorData& data = candyGeneratorData();
  if (data.upgradeTimerState == UpgradeState::Inactive) return false;
  if (data.upgradeTimerState == UpgradeState::Active && !isSkipWithGems) return false;
  // Time and fullness are read before the level changes, because Row and the capacity follow the
  // level.
  const int64_t before = Row().produceTime;
  const bool wasFull = IsFull();
  data.upgradeTimerState = UpgradeState::Inactive;
  data.level = std::min(data.level + 1, candyGeneratorMaxLevel);
  // The candy under way is shifted by the difference between the rows: from 10000 to 8000 ms that
  // is -2000. A full jar had none under way, so a new one is started if the new level brings room.
  if (!wasFull)
    data.candyGeneratorTimer->CalibrateTime(Row().produceTime - before, *game->timeManager);
  else if (game->IS_IN_EVENT_WORLD)
    StartCandyGenerator();
  game->missionManager->OnUpgradeCandyGenerator(data.level);
  ShowProduction();
  return true;
}

// ---- boosters

CandyGeneratorManager::Booster CandyGeneratorManager::Speed() {
  return {boosterGeneratorSpeed,
          candyGeneratorData().generatorSpeedBoosterTimer,
          game->userData->gameplayData->eventWorldProgress->boosterGeneratorSpeedTimer,
          {this, &CandyGeneratorManager::OnSpeedEnd},
          "Booster Candy Generator Speed"};
}

CandyGeneratorManager::Booster CandyGeneratorManager::Capacity() {
  return {boosterGeneratorCapacity,
          candyGeneratorData().generatorCapacityBoosterTimer,
          game->userData->gameplayData->eventWorldProgress->boosterGeneratorCapacityTimer,
          {this, &CandyGeneratorManager::OnCapacityEnd},
          "Booster Candy Generator Capacity"};
}

void CandyGeneratorManager::ResumeBoosters() {
  for (const Booster& booster : {Speed(), Capacity()}) {
    if (booster.timer->remaining <= 0) continue;
    const bool isOver = booster.timer->Refresh(*game->timeManager);
    // The saved timer has outlived the schedule's entry, so it is registered again with its
    // callback, or taken off if it ran out meanwhile.
    if (isOver)
      game->scheduleManager->UnregisterTimer(booster.timer);
    else
      game->scheduleManager->RegisterTimer(booster.timer, booster.onEnd);
    game->uiManager->ShowBoosterIcon(booster.item, !isOver);
  }
  // Runs even when no booster is left, so that the station and the popup also show the candies
  // made while away.
  ShowBoosters();
}

void CandyGeneratorManager::ShowBoosters() {
  const CandyGeneratorData& data = candyGeneratorData();
  game->airportStation->candyGeneratorStation->ShowBoosters(data.generatorSpeedBoosterTimer->remaining > 0,
                                                            data.generatorCapacityBoosterTimer->remaining > 0);
  game->uiManager->popupCandyMachine->RefreshLayout();
  ShowProduction();
}

bool CandyGeneratorManager::Purchase(const Booster& booster, bool isFree) {
  // A running booster is neither extended nor paid for again.
  if (booster.timer->remaining > 0) return false;
  const BoosterData& data = booster.item->baseData;
  if (!isFree && !GemSkip::Pay(*game, data.GetPrice(), booster.source)) return false;
  game->scheduleManager->StartTimer(booster.timer, data.duration, booster.onEnd);
  // The copy has no callback: the end of the booster is handled once, through the machine's own
  // timer.
  game->scheduleManager->StartTimer(booster.copy, data.duration, {});
  game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::UseBooster, 1);
  game->uiManager->ShowBoosterIcon(booster.item, true);
  game->soundManager->playSFX(SoundManager::SFX::UseBooster);
  return true;
}

bool CandyGeneratorManager::PurchaseBoosterGeneratorSpeed(bool isFree) {
  // Comes first, because SpeedPower gives the booster's power only while its timer runs.
  if (!Purchase(Speed(), isFree)) return false;
  Timer& cycle = *candyGeneratorData().candyGeneratorTimer;
  // Shortens the candy under way too: 8000 ms left at power 2 are changed by -4000. Without one
  // there is nothing to shorten.
  if (cycle.remaining > 0)
    cycle.CalibrateTime(-int64_t(std::ceil(float(cycle.remaining) / SpeedPower())), *game->timeManager);
  ShowBoosters();
  return true;
}

bool CandyGeneratorManager::PurchaseBoosterGeneratorCapacity(bool isFree) {
  // Measured before the purchase and against the plain capacity, since afterwards the jar has more
  // room and no longer looks full.
  const bool wasFull = GetTotalProducedCandies() >= Row().capacity;
  if (!Purchase(Capacity(), isFree)) return false;
  // Only a jar that was full had stopped; otherwise a start here would throw away the progress of
  // the running candy.
  if (wasFull) StartCandyGenerator();
  ShowBoosters();
  return true;
}

void CandyGeneratorManager::OnSpeedEnd() {
  Timer& cycle = *candyGeneratorData().candyGeneratorTimer;
  // The unfinished rest is added once more, so 3000 ms left become 6000. A candy that is already
  // due is left alone.
  if (!cycle.Refresh(*game->timeManager)) cycle.AddDuration(cycle.remaining, *game->timeManager, false);
  game->uiManager->ShowBoosterIcon(boosterGeneratorSpeed, false);
  ShowBoosters();
}

// What is above the smaller capacity stays in the jar.
void CandyGeneratorManager::OnCapacityEnd() {
  // Compares with the plain capacity of the row, so the result doesn't depend on whether the
  // booster's timer already reads zero.
  if (GetTotalProducedCandies() >= Row().capacity) EmptyTimer();
  game->uiManager->ShowBoosterIcon(boosterGeneratorCapacity, false);
  ShowBoosters();
}
