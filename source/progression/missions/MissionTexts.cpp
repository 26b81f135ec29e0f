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
#include "progression/modifiers/BoosterManager.h"
#include "progression/research/ExplorationLength.h"
#include "progression/research/ExplorationManager.h"

using Target = MissionRequirementTarget;
using Type = MissionRequirementType;

// By its place in the list; the last one stands for all beyond it.
template <class T, size_t N>
static T Pick(const T (&list)[N], int place) {
  return list[std::clamp(place, 0, int(N) - 1)];
}

static std::string StationTask(const MissionDBData& row, int value, const std::string& world) {
  constexpr const char* kOrdinals[] = {"first", "second", "third", "fourth"};
  const char* rocket = Pick(kOrdinals, row.requirementSubTarget);
  const int gate = row.requirementSubTarget + 1;
  const bool isRocket = row.requirementTarget == Target::Rocket, isGate = row.requirementTarget == Target::Gate;
  switch (row.requirementType) {
    case Type::UpgradeStationLevel:
      if (isRocket) return world + Format("Upgrade {0} rocket to level {1}", rocket, value);
      if (isGate) return world + Format("Upgrade Gate {0} to level {1}", gate, value);
      return row.requirementTarget == Target::Train ? world + Format("Upgrade the train to level {0}", value) : "";
    case Type::UnlockStation:
      if (isRocket) return world + Format("Unlock {0} rocket", rocket);
      return isGate ? world + Format("Unlock Gate {0}", gate) : "";
    default:
      if (isRocket) return world + Format("Automate the {0} rocket", rocket);
      return isGate ? world + Format("Automate Gate {0}", gate) : "Automate the Train";
  }
}

static std::string SkillTask(const MissionDBData& row, const std::string& world) {
  constexpr const char* kSkills[] = {"cut check in or travel time", "cut upgrade costs", "increase transport capacity",
                                     "increase ticket price"};
  switch (row.requirementTarget) {
    case Target::Gate:
      return world + "Activate Check-In manager's skill";
    case Target::Train:
      return world + "Activate Train manager's skill";
    case Target::Rocket:
      return world + "Activate Rocket manager's skill";
    case Target::BuffType:
      return world + Format("Use manager to {0}", Pick(kSkills, row.requirementSubTarget));
    default:
      return {};
  }
}

static std::string HireTask(const MissionDBData& row, int value) {
  constexpr const char* kKinds[] = {"", " Check-In", " Train", " Rocket"};  // by MissionRequirementTarget
  if (row.requirementTarget > Target::Rocket) return {};
  return Format("Hire {0}{1} manager(s)", value, kKinds[int(row.requirementTarget)]);
}

static std::string ResearchTask(const MissionDBData& row, int value, bool inEvent) {
  constexpr const char* kPurposes[] = {
      "", " to boost Gate", " to boost Train", " to boost Rocket", " to boost Expedition", " to boost Ads"};
  return Format("{0} {1} items{2}", inEvent ? "Sorcerize Candy" : "Research", value,
                Pick(kPurposes, row.requirementSubTarget));
}

static std::string StoneTask(const MissionDBData& row, int value) {
  constexpr const char* kColours[] = {"any", "blue", "red", "green", "yellow"};
  return Format("Collect {0} {1} ore{2}", value, Pick(kColours, row.requirementSubTarget), value >= 2 ? "s" : "");
}

static std::string ExpeditionTask(const MissionDBData& row, const ExplorationManager& expeditions) {
  constexpr ExplorationLength kLengths[] = {ExplorationLength::Short, ExplorationLength::Medium,
                                            ExplorationLength::Long};
  const int length = row.requirementSubTarget;
  return Format("Launch {0} expedition",
                length == 0 ? "any" : expeditions.GetNextExplorationDuration(Pick(kLengths, length - 1)));
}

BoosterType MissionData::Booster(int subTarget) {
  constexpr BoosterType kBoosters[] = {BoosterType::IncreaseAllTicketPrice, BoosterType::ReduceAllUpgradePrice,
                                       BoosterType::MultiplyRocketCap, BoosterType::MultiplyTrainCap,
                                       BoosterType::TimeWarp};
  return Pick(kBoosters, subTarget - 1);
}

static std::string BoosterTask(const MissionDBData& row, const BoosterManager& boosters, const std::string& world) {
  if (row.requirementSubTarget == 0) return world + "Use any boosters";
  const auto booster = boosters.GetBooster(MissionData::Booster(row.requirementSubTarget));
  return booster ? world + Format("Use {0} booster", booster->copyName()) : "";
}

bool MissionData::ShowsWorld() const {
  return IsMissionWorldSpecific() && World(dbData.worldTarget) != World::Event &&
         (dbData.worldTarget > 0 || game.featureManager->IsFeatureUnlocked(Feature::WorldMap));
}

std::string MissionData::GetMissionDesc() const {
  const int value = GetDemanded();
  const std::string world = ShowsWorld() ? game.worldManager->GetColoredWorldPortName(dbData.worldTarget, ": ") : "";
  switch (dbData.requirementType) {
    case Type::UpgradeStationLevel:
    case Type::UnlockStation:
    case Type::BuyStationAuto:
      return StationTask(dbData, value, world);
    case Type::ActivateCoffeeTime:
      return world + "Boost the Port with Coffee Time";
    case Type::ActivateManagerSkill:
      return SkillTask(dbData, world);
    case Type::GetManager:
      return HireTask(dbData, value);
    case Type::BuyResearch:
      return world + ResearchTask(dbData, value, game.IS_IN_EVENT_WORLD);
    case Type::CollectElementStone:
      return StoneTask(dbData, value);
    case Type::RunExploration:
      return ExpeditionTask(dbData, *game.explorationManager);
    case Type::CollectCashTruck:
      return world + "Collect money from the Cash Trucks";
    case Type::UseBooster:
      return BoosterTask(dbData, *game.boosterManager, world);
    case Type::UnlockWorld:
      return Format("Unlock the {0}", game.worldManager->GetColoredWorldPortName(dbData.requirementSubTarget, ""));
    case Type::UpgradeGenerator:
      return Format("Upgrade Candy Machine to level {0}", value);
    case Type::CollectCandy:
      return Format("Collect {0} candies from candy generator", value);
    case Type::None:
      return {};
  }
  return {};
}
