// What missions say of themselves.
#include <algorithm>

#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "engine/base/Format.h"
#include "progression/missions/MissionData.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/research/ExplorationLength.h"
#include "progression/research/ExplorationManager.h"

using Target = MissionRequirementTarget;
using Type = MissionRequirementType;

// By its place in the list; the last one stands for all beyond it.
template <class T, size_t N>
static T Pick(const T (&list)[N], int place) {
  // A negative place gives the first entry. In a list of 4, place 9 gives entry 3.
  return list[std::clamp(place, 0, int(N) - 1)];
}

static std::string StationTask(const MissionDBData& row, int level) {
  // Gates and rockets count from 0 in the data and from 1 on screen, so sub-target 2 reads "Open
  // gate 3".
  const int number = row.requirementSubTarget + 1;
  const bool isRocket = row.requirementTarget == Target::Rocket, isGate = row.requirementTarget == Target::Gate;
  if (row.requirementType == Type::UnlockStation) return Format(isRocket ? "Open pad {0}" : "Open gate {0}", number);
  const std::string station = isRocket ? Format("the rocket on pad {0}", number)
                              : isGate ? Format("gate {0}", number)
                                       : "the train";
  return row.requirementType == Type::BuyStationAuto ? "Automate " + station
                                                     : Format("Upgrade {0} to level {1}", station, level);
}

// Starts with a space because it is appended to a finished phrase; a count of 1 adds nothing.
static std::string Times(int count) { return count == 1 ? "" : Format(" {0} times", count); }

static std::string ManagerOf(Target station) {
  constexpr const char* kManagers[] = {"manager", "gate manager", "train manager", "rocket manager"};
  // The list follows the enum from None to Rocket. Later targets, such as BuffType, get the plain
  // "manager".
  return kManagers[station > Target::Rocket ? 0 : int(station)];
}

static std::string SkillTask(const MissionDBData& row, int count) {
  constexpr const char* kUses[] = {"cut check-in or trip time", "cut upgrade costs", "add seats",
                                   "raise ticket prices"};
  // With BuffType, sub-target 1 and a count of 2, this becomes "Use a manager's skill 2 times to
  // cut upgrade costs".
  const std::string task = Format("Use a {0}'s skill", ManagerOf(row.requirementTarget)) + Times(count);
  return row.requirementTarget == Target::BuffType ? task + " to " + Pick(kUses, row.requirementSubTarget) : task;
}

// Who comes twice makes the team no larger.
static std::string HireTask(const MissionDBData& row, int count) {
  // "Different" matches GetManagerCount, which counts each unlocked manager once.
  return "Hire " + Util::Counted(count, (count == 1 ? "" : "different ") + ManagerOf(row.requirementTarget));
}

static std::string ResearchTask(const MissionDBData& row, int count) {
  // Entries 0 to 3 go with GetResearchCount: all stations, then gates, train and rockets.
  constexpr const char* kPurposes[] = {
      "", " for gates", " for the train", " for rockets", " for expeditions", " for Coffee Time"};
  return (World(row.worldTarget) == World::Event ? "Cast " + Util::Counted(count, "spell")
                                                 : "Research " + Util::Counted(count, "upgrade")) +
         Pick(kPurposes, row.requirementSubTarget);
}

static std::string StoneTask(const MissionDBData& row, int count) {
  // Same order as the amounts in OnCollectResearchStone. If the two drift apart, the text names
  // one colour while another is counted.
  constexpr const char* kOres[] = {"ore", "blue ore", "red ore", "green ore", "yellow ore"};
  return Format("Collect {0} from expeditions", Util::Counted(count, Pick(kOres, row.requirementSubTarget)));
}

static std::string ExpeditionTask(const MissionDBData& row, int count, const ExplorationManager& expeditions) {
  constexpr ExplorationLength kLengths[] = {ExplorationLength::Short, ExplorationLength::Medium,
                                            ExplorationLength::Long};
  const int length = row.requirementSubTarget;
  // Length 0 means any, and 1 is the first entry, Short. OnRunExpedition compares the same number
  // less 1 with the enum value, so text and counting agree as long as Short, Medium and Long are
  // 0, 1 and 2.
  return "Launch " + Util::Counted(count, "expedition") +
         (length == 0 ? "" : " of " + expeditions.GetNextExplorationDuration(Pick(kLengths, length - 1)));
}

// Both the counting in OnUseBooster and the text in BoosterTask come here, so they can't disagree.
// Callers deal with 0, which means any booster, beforehand; here it would give the first entry.
// Numbers above 5 give the time warp.
BoosterType MissionData::Booster(int subTarget) {
  constexpr BoosterType kBoosters[] = {BoosterType::IncreaseAllTicketPrice, BoosterType::ReduceAllUpgradePrice,
                                       BoosterType::MultiplyRocketCap, BoosterType::MultiplyTrainCap,
                                       BoosterType::TimeWarp};
  return Pick(kBoosters, subTarget - 1);
}

static std::string BoosterTask(const MissionDBData& row, int count) {
  const int kind = row.requirementSubTarget;
  return "Use " +
         Util::Counted(count, (kind == 0 ? "" : BoosterItem::NameOf(MissionData::Booster(kind)) + " ") + "booster");
}

bool MissionData::ShowsWorld() const {
  // The event's world is not named. World 0 is named only once the world map is unlocked, while
  // any higher number is named at once.
  return IsMissionWorldSpecific() && World(dbData.worldTarget) != World::Event &&
         (dbData.worldTarget > 0 || game.featureManager->IsFeatureUnlocked(Feature::WorldMap));
}

std::string MissionData::GetMissionDesc() const {
  return (ShowsWorld() ? game.worldManager->GetColoredWorldPortName(dbData.worldTarget, ": ") : "") + GetTask();
}

std::string MissionData::GetTask() const {
  // Means a level for upgrades and a number of times or things elsewhere. For unlocking and
  // automating it is 1 and the text leaves it out.
  const int count = GetDemanded();
  switch (dbData.requirementType) {
    case Type::UpgradeStationLevel:
    case Type::UnlockStation:
    case Type::BuyStationAuto:
      return StationTask(dbData, count);
    case Type::ActivateCoffeeTime:
      return "Boost the port with Coffee Time" + Times(count);
    case Type::ActivateManagerSkill:
      return SkillTask(dbData, count);
    case Type::GetManager:
      return HireTask(dbData, count);
    case Type::BuyResearch:
      return ResearchTask(dbData, count);
    case Type::CollectElementStone:
      return StoneTask(dbData, count);
    case Type::RunExploration:
      return ExpeditionTask(dbData, count, *game.explorationManager);
    case Type::CollectCashTruck:
      return Format("Collect money from {0}", Util::Counted(count, "cash truck"));
    case Type::UseBooster:
      return BoosterTask(dbData, count);
    case Type::UnlockWorld:
      // The world to build on is the sub-target, the same field that GetReached looks at, and not
      // worldTarget.
      return "Build a spaceport on " + game.worldManager->GetColoredWorldPortName(dbData.requirementSubTarget, "");
    case Type::UpgradeGenerator:
      return Format("Upgrade the Candy Machine to level {0}", count);
    case Type::CollectCandy:
      return Format("Collect {0} from the Candy Machine",
                    count == 1 ? "1 candy" : Util::CountToString(count) + " candies");
    case Type::None:
      return {};
  }
  // Reached only by a value outside the enum. The switch has no default, so a compiler that warns
  // of unhandled enumerators will point out a new type that still lacks its text.
  return {};
}
