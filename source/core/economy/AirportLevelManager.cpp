/*
 * Carries the current world's spaceport from one level to the next. Reset fetches the level table
 * and a shared pointer to the world's level, on which the queries rest, so it has to run first and
 * again when the world changes. The levels of the stations are held against the current row to
 * find progress, locks and eligibility. A purchase pays, raises the level, gives the finished
 * row's reward, then shows and saves the result.
 */
#include "core/economy/AirportLevelManager.h"

#include <algorithm>
#include <span>

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/Cost.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/worlds/WorldsManager.h"
#include "engine/base/Format.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/PopupLevelUp.h"

namespace {
// A demand of 0 sets no condition. levels must be at least as long as demands.
bool AreReached(std::span<const int> levels, std::span<const int> demands) {
  for (size_t i = 0; i < demands.size(); ++i)
    if (demands[i] > 0 && levels[i] < demands[i]) return false;
  return true;
}

// The share of the way from the demands before to the new ones, over all stations that have one.
float Progress(std::span<const int> levels, std::span<const int> before, std::span<const int> demands) {
  float sum = 0;
  int count = 0;
  for (size_t i = 0; i < demands.size(); ++i) {
    if (demands[i] <= 0) continue;
    ++count;
    // An unbought station adds nothing but still counts: one at 0.4 and one unbought average 0.2.
    if (levels[i] == 0) continue;
    const float way = float(demands[i] - before[i]);
    // With 10 before, 25 now and level 16 the share is 6 / 15 = 0.4. An unchanged demand would
    // divide by zero and counts as met.
    sum += way == 0 ? 1 : std::min(float(levels[i] - before[i]) / way, 1.f);
  }
  return count == 0 ? 1 : sum / float(count);
}
}  // namespace

void AirportLevelManager::Init() {
  Reset();
  initialized = true;
}

void AirportLevelManager::Reset() {
  CurrentAirportDbData = game->dbManager->GetAirportLevelDB();
  CurrentAirportLevelData = game->userData->gameplayData->currentWorldData->airportLevelData;
}

const AirportLevelDb& AirportLevelManager::GetCurrentAirportLevelDb() const {
  // Level 1 is row 0. Buying the last row leaves the level one past the table, hence the cap; the
  // table must not be empty.
  return CurrentAirportDbData[std::min(CurrentAirportLevelData->level, AirportLevelMax()) - 1];
}

const AirportLevelDb* AirportLevelManager::GetPrevAirportLevelDb() const {
  // Level 2 gives row 0. With 10 rows, level 11 gives row 9, which is also the current row, so
  // bought stations then count as full.
  const int row = CurrentAirportLevelData->level - 2;
  return row < 0 ? nullptr : &CurrentAirportDbData[std::min(row, AirportLevelMax() - 1)];
}

Cost AirportLevelManager::GetCurrentAirportLevelRequirementCost() const {
  const AirportLevelDb& row = GetCurrentAirportLevelDb();
  // Cost takes blue before green, unlike the row's fields.
  return {row.priceCoin, row.priceStoneRed, row.priceStoneBlue, row.priceStoneGreen, row.priceStoneYellow};
}

bool AirportLevelManager::IsCounterStationLocked(int index, int level) const {
  // With a demand of 10 a gate is locked from level 10 on; with 0 even an unbought one is. An
  // index out of range counts as not locked.
  return index >= 0 && index < 8 && level >= GetCurrentAirportLevelDb().requirementCounter[index];
}

bool AirportLevelManager::IsTrainStationLocked(int level) const {
  return level >= GetCurrentAirportLevelDb().requirementTrain;
}

bool AirportLevelManager::IsRocketStationLocked(int index, int level) const {
  return index >= 0 && index < 4 && level >= GetCurrentAirportLevelDb().requirementRocket[index];
}

std::array<int, 8> AirportLevelManager::GetCounterMaxLevel() const {
  return std::to_array(CurrentAirportDbData.back().requirementCounter);
}

int AirportLevelManager::GetTrainMaxLevel() const { return CurrentAirportDbData.back().requirementTrain; }

std::array<int, 4> AirportLevelManager::GetRocketMaxLevel() const {
  return std::to_array(CurrentAirportDbData.back().requirementRocket);
}

// The last matching row wins, which relies on demands that do not fall. Demands of 0, 0, 0 and 10
// in levels 1 to 4 give 3 for an unbought gate: the level to complete before it opens.
int AirportLevelManager::GetAirportLevelRequiredToBuyCounter(int index, int level) const {
  int required = 0;
  for (const AirportLevelDb& row : CurrentAirportDbData)
    if (row.requirementCounter[index] <= level) required = row.level;
  return required;
}

// Takes the first row that allows the level, less one: caps of 0, 5 and 10 in levels 1 to 3 give 2
// for level 6. A level beyond the table gives 0 as well.
int AirportLevelManager::GetAirportLevelRequiredForRocketUpgrade(int index, int level) const {
  if (index < 0 || index >= 4) return 0;
  for (const AirportLevelDb& row : CurrentAirportDbData)
    if (row.requirementRocket[index] >= level) return row.level - 1;
  return 0;
}

int AirportLevelManager::GetAirportLevelRequiredForTrainUpgrade(int level) const {
  for (const AirportLevelDb& row : CurrentAirportDbData)
    if (row.requirementTrain >= level) return row.level - 1;
  return 0;
}

AirportLevelManager::StationLevels AirportLevelManager::GetStationLevels() const {
  const PlayerWorldData& world = *game->userData->gameplayData->currentWorldData;
  StationLevels levels;
  // Inactive stations stay at 0. The train below is taken without that check.
  const auto take = [](auto& stations, auto& reached) {
    for (size_t i = 0; i < std::min(stations.size(), std::size(reached)); ++i)
      if (stations[i]->isActive) reached[i] = stations[i]->level;
  };
  take(world.counters, levels.counter);
  take(world.rocketStation->rocketItems, levels.rocket);
  levels.train = world.transportStation->level;
  return levels;
}

float AirportLevelManager::GetCounterUpgradeProgress() const {
  const AirportLevelDb none, *before = GetPrevAirportLevelDb();
  // At level 1 the empty row puts the start at 0. The arrays of levels belong to a temporary that
  // lives until Progress returns, so its spans must not be kept.
  return Progress(GetStationLevels().counter, (before ? *before : none).requirementCounter,
                  GetCurrentAirportLevelDb().requirementCounter);
}

float AirportLevelManager::GetTrainUpgradeProgress() const {
  const AirportLevelDb* before = GetPrevAirportLevelDb();
  const int reached = GetStationLevels().train, demandBefore = before ? before->requirementTrain : 0;
  return Progress({&reached, 1}, {&demandBefore, 1}, {&GetCurrentAirportLevelDb().requirementTrain, 1});
}

float AirportLevelManager::GetRocketUpgradeProgress() const {
  const AirportLevelDb none, *before = GetPrevAirportLevelDb();
  return Progress(GetStationLevels().rocket, (before ? *before : none).requirementRocket,
                  GetCurrentAirportLevelDb().requirementRocket);
}

float AirportLevelManager::GetAirportUpgradeProgress() const {
  // Gates, train and rockets weigh the same, however many stations each has.
  return (GetCounterUpgradeProgress() + GetTrainUpgradeProgress() + GetRocketUpgradeProgress()) / 3;
}

bool AirportLevelManager::IsAirportLevelEligibleToPurchase() const {
  const AirportLevelDb& row = GetCurrentAirportLevelDb();
  const StationLevels reached = GetStationLevels();
  // The last row can still be bought, but nothing after it. A row without a train demand is not
  // for sale, whereas a 0 for a gate or rocket is passed over.
  return AirportLevelMax() >= CurrentAirportLevelData->level && AreReached(reached.counter, row.requirementCounter) &&
         row.requirementTrain > 0 && reached.train >= row.requirementTrain &&
         AreReached(reached.rocket, row.requirementRocket);
}

bool AirportLevelManager::PurchaseAirportLevel() {
  const Cost cost = GetCurrentAirportLevelRequirementCost();
  // Asked first because the result of BuyWithOres is not looked at. Eligibility is not checked
  // here; that is up to the caller.
  if (!game->activityManager->CanAfford(cost)) return false;
  game->activityManager->BuyWithOres("Airport Progress", Format("Airport Level {0}", GetCurrentAirportLevelDb().level),
                                     cost);
  PurchaseAirportLevelAutoFinish();
  return true;
}

void AirportLevelManager::PurchaseAirportLevelAutoFinish() {
  // Taken before the level rises, so it stays the finished row: going from 3 to 4, reward and
  // popup are those of row 3.
  const AirportLevelDb& row = GetCurrentAirportLevelDb();
  ++CurrentAirportLevelData->level;
  CurrentAirportLevelData->isFirstStationMaxed = false;
  GiveAirportLevelMilestoneReward(row);
  game->activityManager->RefreshOffers();
  ShowLevelUp(row);
  game->main->gameSupport->trackingHandler->TrackSpacePortUpgrade(CurrentAirportLevelData->level);
  game->cloudSave->AutoSaveCloud();
}

void AirportLevelManager::GiveAirportLevelMilestoneReward(const AirportLevelDb& row) {
  using enum ExplorationElement;
  if (row.rewardGems > 0) return game->activityManager->AddGems(row.rewardGems, "Airport Level Milestone");
  const ElementCounts stones = row.RewardStones();
  // AddStone takes green before blue, the other way round from Cost.
  game->activityManager->AddStone(Format("Airport Level {0}", row.level), stones[Red], stones[Green], stones[Blue],
                                  stones[Yellow]);
}

void AirportLevelManager::ShowLevelUp(const AirportLevelDb& row) {
  const int world = game->worldManager->GetCurrentActiveWorld();
  // The reward is already in the wallet by now; claiming only starts the animation.
  game->uiManager->popupLevelUp->Show(
      {.isMilestone = false,
       .level = CurrentAirportLevelData->level,
       .title = Say(CopyEnum::SPACEPORTLVL_SUCCESS_HEADER),
       .icon = game->assetManager->GetPlanetIconByID(world),
       .rewardType = row.rewardGems > 0 ? RewardType::Gems : RewardType::None,
       .rewardValue = row.rewardGems,
       .rewardStones = row.RewardStones(),
       .onClaim = {this, &AirportLevelManager::AnimateMilestoneProgressOnPopupPlanetProgress}});
}

void AirportLevelManager::AnimateMilestoneProgressOnPopupPlanetProgress() {
  game->uiManager->popupPlanetProgress->RefreshMilestoneProgress(true);
}
