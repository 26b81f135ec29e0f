/*
 * Loads three milestone tables, groups their rows by target and answers which row a level has
 * reached. The public getters are thin: List picks the target's rows, IndexAt turns a level into
 * an index, and At turns an index into a row or null. Reset has to run before any lookup, or every
 * list is empty.
 */
#include "progression/MilestoneManager.h"

#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"

template <class Row>
static std::map<int, std::vector<Row>> ByTarget(std::vector<Row> table) {
  std::map<int, std::vector<Row>> rows;
  // Rows keep the table's order within their target, and IndexAt depends on that.
  for (auto& row : table) rows[row.target].push_back(std::move(row));
  return rows;
}

// Replaces all three maps, so rows and lists handed out earlier must not be kept across it.
void MilestoneManager::Reset() {
  counterMilestones = ByTarget(game->dbManager->GetCounterMilestoneDB());
  stationMilestones = ByTarget(game->dbManager->GetStationMilestoneDB());
  rocketMilestones = ByTarget(game->dbManager->GetRocketMilestoneDB());
}

template <class Row>
const std::vector<Row>& MilestoneManager::List(const Rows<Row>& rows, int target) {
  // Shared and static, so that the returned reference stays valid for a target without rows.
  static const std::vector<Row> none;
  const auto found = rows.find(target);
  return found == rows.end() ? none : found->second;
}

template <class Row>
static int IndexAt(const std::vector<Row>& rows, int level) {
  // Needs rows in ascending level, as it stops at the first one too high. With rows at 10, 25 and
  // 50, level 30 gives index 1 and level 5 gives -1.
  int index = -1;
  while (index + 1 < int(rows.size()) && rows[index + 1].level <= level) ++index;
  return index;
}

template <class Row>
static const Row* At(const std::vector<Row>& rows, int index) {
  // Takes -1 and an index past the end, so callers can ask for the row after the last and get
  // null.
  return index >= 0 && index < int(rows.size()) ? &rows[index] : nullptr;
}

template <class Row>
static const Row* AtLevel(const std::vector<Row>& rows, int level) {
  return At(rows, IndexAt(rows, level));
}

const std::vector<CounterMilestone>& MilestoneManager::GetCounterMilestoneList(int id) const {
  return List(counterMilestones, id);
}
const CounterMilestone* MilestoneManager::GetCounterMilestone(int id, int level) const {
  return AtLevel(GetCounterMilestoneList(id), level);
}
int MilestoneManager::GetCounterMilestoneIndex(int id, int level) const {
  return IndexAt(GetCounterMilestoneList(id), level);
}
const CounterMilestone* MilestoneManager::GetCounterMilestoneWithIndex(int id, int index) const {
  return At(GetCounterMilestoneList(id), index);
}

const std::vector<StationMilestone>& MilestoneManager::GetStationMilestoneList() const {
  return List(stationMilestones, kTrain);
}
const StationMilestone* MilestoneManager::GetStationMilestone(int level) const {
  return AtLevel(GetStationMilestoneList(), level);
}
int MilestoneManager::GetStationMilestoneIndex(int level) const { return IndexAt(GetStationMilestoneList(), level); }
const StationMilestone* MilestoneManager::GetStationMilestoneWithIndex(int index) const {
  return At(GetStationMilestoneList(), index);
}

const std::vector<RocketMilestone>& MilestoneManager::GetRocketMilestoneList(int id) const {
  return List(rocketMilestones, id);
}
const RocketMilestone* MilestoneManager::GetRocketMilestone(int id, int level) const {
  return AtLevel(GetRocketMilestoneList(id), level);
}
int MilestoneManager::GetRocketMilestoneIndex(int id, int level) const {
  return IndexAt(GetRocketMilestoneList(id), level);
}
const RocketMilestone* MilestoneManager::GetRocketMilestoneWithIndex(int id, int index) const {
  return At(GetRocketMilestoneList(id), index);
}

void MilestoneManager::GiveReward(RewardType type, int value) {
  static constexpr char source[] = "Milestone";
  // Gives the value to one colour and 0 to the rest: GreenElement with 5 adds 0, 5, 0, 0.
  const auto stones = [&](RewardType color) { return type == color ? value : 0; };
  if (type == RewardType::Gems) game->activityManager->AddGems(value, source, true);
  // The range test needs the four elements to stay side by side in RewardType, red first and
  // yellow last.
  if (type >= RewardType::RedElement && type <= RewardType::YellowElement)
    game->activityManager->AddStone(source, stones(RewardType::RedElement), stones(RewardType::GreenElement),
                                    stones(RewardType::BlueElement), stones(RewardType::YellowElement));
}
