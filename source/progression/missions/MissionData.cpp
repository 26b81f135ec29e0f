/*
 * Works out what a mission demands, how far the player has come, and which picture goes with it.
 * RequirementMeet and the shown progress both lead to GetReached, which for some types reads the
 * live game (stations, managers, research, worlds) and for the rest takes the counter that
 * MissionManager adds to in the save. GetStation and GetPort stand between a mission and its
 * world, so that a world not open yet reads as nothing reached. Nothing here changes the game or
 * the save.
 */
#include "progression/missions/MissionData.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/research/ResearchManager.h"

using Target = MissionRequirementTarget;
using Type = MissionRequirementType;

bool MissionData::IsMissionWorldSpecific() const {
  // For these types GetMissionDesc may put the name of the world before the task.
  constexpr Type kOfOneWorld[] = {
      Type::UpgradeStationLevel,  Type::UnlockStation, Type::BuyStationAuto,   Type::ActivateCoffeeTime,
      Type::ActivateManagerSkill, Type::BuyResearch,   Type::CollectCashTruck, Type::UseBooster};
  return std::ranges::count(kOfOneWorld, dbData.requirementType) > 0;
}

int MissionData::GetDemanded() const {
  const Type type = dbData.requirementType;
  // GetReached answers these with a bool, 0 or 1, so the demand has to be 1 whatever
  // requirementValue the row holds.
  const bool isYesOrNo = type == Type::UnlockStation || type == Type::BuyStationAuto || type == Type::UnlockWorld;
  return isYesOrNo ? 1 : Util::Truncate<int>(dbData.requirementValue);
}

// An automated train shows no progress before it is done.
int MissionData::GetCurrentProgressValue() const {
  const bool isTrain = dbData.requirementTarget == Target::Train;
  // RequirementMeet asks GetReached directly, so this 0 changes what is shown and not when the
  // mission is done.
  return dbData.requirementType == Type::BuyStationAuto && isTrain ? 0 : GetReached();
}

// Types with a case of their own are measured afresh at each call and can be met without any event
// being counted. The others depend on requirementProgress.
int MissionData::GetReached() const {
  const PlayerData& player = *game.userData->gameplayData;
  switch (dbData.requirementType) {
    case Type::UpgradeStationLevel:
      return GetStation().level;
    case Type::UnlockStation:
      return GetStation().isActive;
    case Type::BuyStationAuto:
      return GetStation().isAuto;
    case Type::GetManager:
      return GetManagerCount();
    case Type::BuyResearch:
      return GetResearchCount();
    case Type::UnlockWorld: {
      const PlayerWorldData* world = player.GetWorldData(dbData.requirementSubTarget);
      return world && world->unlocked;
    }
    case Type::UpgradeGenerator: {
      const PlayerWorldData* world = player.GetWorldData(dbData.worldTarget);
      return world ? world->eventData->candyGeneratorData->level : 0;
    }
    default:
      return saveData->requirementProgress;
  }
}

// A gate is shown by its planet, which differs from world to world.
std::string MissionData::GetPicture() const {
  int place = dbData.requirementSubTarget;
  const PlayerWorldData* port = GetPort();
  // The cast turns a negative number into a huge one, so one comparison covers both ends. Without
  // an open port the gate's own number picks the picture.
  if (dbData.requirementTarget == Target::Gate && port && size_t(place) < port->counters.size())
    place = port->counters[place]->GetPlanetIndex();
  return game.assetManager->GetMissionImage(dbData.requirementType, dbData.requirementTarget, place);
}

const PlayerWorldData* MissionData::GetPort() const {
  const PlayerData& player = *game.userData->gameplayData;
  const PlayerWorldData* port = player.GetWorldData(dbData.worldTarget);
  // The current world passes without a look at its flags. Another one must be unlocked, built and
  // already opened once.
  if (!port || port == player.currentWorldData.get()) return port;
  return port->unlocked && port->buildFinish && !port->firstTimeOpen ? port : nullptr;
}

MissionData::Station MissionData::GetStation() const {
  const PlayerWorldData* port = GetPort();
  if (!port) return {};
  const auto pick = [number = size_t(dbData.requirementSubTarget)](auto& stations) -> Station {
    // A number beyond the list gives an empty station: level 0, neither active nor automated.
    if (number >= stations.size()) return {};
    auto& station = *stations[number];
    // The level counts only once the station is active. One that is stored with level 1 but not
    // active reports 0, so it can't meet an upgrade mission early.
    return {station.isActive ? station.level : 0, station.isActive, station.isAuto};
  };
  switch (dbData.requirementTarget) {
    case Target::Gate:
      return pick(port->counters);
    case Target::Rocket:
      return pick(port->rocketStation->rocketItems);
    case Target::Train:
      return {port->transportStation->level, false, port->transportStation->isAuto};
    default:
      return {};
  }
}

bool MissionData::IsFor(Target target, StationName station) {
  switch (target) {
    case Target::Gate:
      return station == StationName::GateKeeper;
    case Target::Train:
      return station == StationName::TrainOperator;
    case Target::Rocket:
      return station == StationName::AirTrafficOperator;
    default:
      return false;
  }
}

int MissionData::GetManagerCount() const {
  const Target target = dbData.requirementTarget;
  return int(std::ranges::count_if(game.staffManager->staffData, [target](auto& manager) {
    // With no target, unlocked managers of all stations count. Otherwise IsFor has to match the
    // station.
    return manager->Unlocked() && (target == Target::None || IsFor(target, manager->DBData.station));
  }));
}

int MissionData::GetResearchCount() const {
  const auto count = [this](Buff::Target target) {
    return game.researchManager->GetActiveResearchIndexForType(target, dbData.worldTarget);
  };
  constexpr Buff::Target kStations[] = {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket};
  const int kind = dbData.requirementSubTarget;
  // Kinds count from 1, the list from 0: kind 2 reads kStations[1], the train. Kind 0 adds up all
  // three, so 2, 0 and 3 researched make 5.
  if (kind > 0) return kind <= int(std::size(kStations)) ? count(kStations[kind - 1]) : 0;
  int all = 0;
  for (Buff::Target station : kStations) all += count(station);
  return all;
}
