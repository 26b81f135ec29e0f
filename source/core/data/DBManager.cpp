/*
 * Reads tab-separated tables out of the db bundles into typed lists, checks them and hands out
 * copies. Init reads the general tables, LoadWorldDB those of one world and LoadEventTables those
 * of the event. All go through ReadTable to LoadTsv, and a table that breaks a rule is logged and
 * ends in a std::runtime_error. A bundle must be open before its tables are read: Init and
 * LoadWorldDB count on the caller for that, while LoadDBEvent, RenewDBEvent and FindBroken see to
 * the bundles themselves.
 */
#include "core/data/DBManager.h"

#include <map>
#include <stdexcept>

#include "core/data/AssetManager.h"
#include "core/data/TableRow.h"
#include "core/data/TableRules.h"
#include "core/economy/AirportLevelDb.h"
#include "core/economy/FeatureData.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSettingData.h"
#include "departures/rockets/RocketData.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/train/StationMilestone.h"
#include "departures/train/TransportStationData.h"
#include "engine/base/Attempt.h"
#include "engine/base/Log.h"
#include "framework/boot/KVX.h"
#include "framework/media/AssetBundleManager.h"
#include "ground/facilities/FacilityData.h"
#include "ground/hall/CounterData.h"
#include "ground/hall/CounterMilestone.h"
#include "progression/event/CandyGeneratorDB.h"
#include "progression/event/EventDailyMissionDBData.h"
#include "progression/event/EventRewardData.h"
#include "progression/managers/ManagerData.h"
#include "progression/missions/MissionDBData.h"
#include "progression/modifiers/PermanentBoosterData.h"
#include "progression/research/ResearchData.h"

// Holds all lists in one copyable value, so that RenewDBEvent can save and restore them together.
// A new table belongs in here to be covered by that.
struct DBManager::Tables {
  std::vector<CounterData> counterList;
  std::vector<TransportStationData> transportStationList;
  std::vector<RocketData> rocketList;
  std::vector<CounterMilestone> counterMilestoneList;
  std::vector<StationMilestone> stationMilestoneList;
  std::vector<RocketMilestone> rocketMilestoneList;
  std::vector<FeatureData> featureList;
  std::vector<ResearchData> researchList;
  std::vector<ManagerData> managerDataList;
  std::vector<MissionDBData> missionDataList, eventMissionDataList;
  std::vector<WorldSettingData> worldSettingDataList;
  std::vector<EventRewardData> eventWorldRewardList;
  std::vector<CandyGeneratorDB> candyGeneratorList;
  std::vector<EventDailyMissionDBData> eventDailyMissionDataList;
  std::vector<PermanentBoosterData> permanentBoosterDataList;
  std::vector<AirportLevelDb> airportLevelDbData;
  std::vector<FacilityData> facilityList;
  std::map<DBConfigType, bool> configDBList;
};

namespace {
const std::string kGeneral = "db", kEvent = "dbevent";

using Cells = DBManager::Cells;

// Keeps empty cells, so columns don't shift: "a", two tabs and "b" give three parts. Even an empty
// text gives one part.
Cells Split(const std::string& text, char separator) {
  Cells parts(1);
  for (char c : text) {
    if (c == separator)
      parts.emplace_back();
    else
      parts.back() += c;
  }
  return parts;
}

void ReadTable(const std::string& bundleName, const std::string& table, const std::string& firstCell,
               const std::function<void(const Cells&)>& parse, const std::function<void()>& check = {}) {
  try {
    // A table that isn't found becomes an empty text, which LoadTsv refuses, so both cases fail in
    // the same way.
    DBManager::LoadTsv(KVX.Asset->GetText(bundleName, table).value_or(""), firstCell,
                       [&](const Cells&, const Cells& cells) { parse(cells); });
    // Runs after the last row, since rules look at the table as a whole.
    if (check) check();
  } catch (const std::runtime_error& fault) {
    // Names the table in the log and throws on, as the caller has to decide whether to go without
    // it.
    Log::Error("table " + bundleName + "/" + table + ": " + fault.what());
    throw;
  }
}

template <class Row>
using Rule = std::function<void(const std::vector<Row>&)>;

// Reads one table into list and then applies its rule. std::type_identity_t keeps Row from being
// deduced from the rule, so plain functions and lambdas can be passed. The list is cleared first:
// after a failure it holds just the rows read so far, not its former content.
template <class Row>
void Load(std::vector<Row>& list, const std::string& bundleName, const std::string& table, const std::string& firstCell,
          const std::type_identity_t<Rule<Row>>& rule = {}) {
  list.clear();
  const auto parse = [&](const Cells& cells) { list.push_back(TableRow(cells).As<Row>()); };
  ReadTable(bundleName, table, firstCell, parse, [&] {
    // A table with a header but no rows is a fault. Code after a successful Load can count on at
    // least one row.
    TableRules::Demand(!list.empty(), "there are no rows");
    if (rule) rule(list);
  });
}

// World 1 reads from "db1" and the event from "dbevent", the same names that AssetManager gives
// these bundles.
std::string BundleOf(int world) { return World(world) == World::Event ? kEvent : kGeneral + std::to_string(world); }
}  // namespace

DBManager::DBManager() : tables(std::make_unique<Tables>()) {}
// Stands after the definition of Tables because std::unique_ptr needs the complete type to delete
// it.
DBManager::~DBManager() = default;

void DBManager::Init() {
  Load(tables->managerDataList, kGeneral, "ManagerData", "id");
  Load(tables->missionDataList, kGeneral, "Mission", "id");
  Load(tables->featureList, kGeneral, "Feature", "feature");
  Load(tables->worldSettingDataList, kGeneral, "WorldsSetting", "worldId", TableRules::Planets);
  Load(tables->permanentBoosterDataList, kGeneral, "PermanentBooster", "boosterType");
  tables->configDBList.clear();
  ReadTable(kGeneral, "Config", "key", [&](const Cells& cells) {
    // cells[1] exists, since LoadTsv passes on no row with fewer than two cells. A value above 0
    // means on.
    const bool on = TextUtility::ParseInt(cells[1]) > 0;
    // emplace doesn't overwrite: a key that is already there makes second false, so a repeated
    // switch is refused instead of the last one winning.
    if (!tables->configDBList.emplace(Util::ToEnum<DBConfigType>(cells[0]), on).second)
      throw std::runtime_error("\"" + cells[0] + "\" is no switch, or stands there twice");
  });
  Load(tables->facilityList, kGeneral, "Facility", "facilityType", TableRules::Facilities);
}

// Replaces the tables of the former world. The order matters, as the milestone rules take their
// station counts from the counter and rocket lists loaded just before.
void DBManager::LoadWorldDB(int world, bool fromEventWorld) {
  const std::string bundle = BundleOf(world);
  if (bundle == kEvent) {
    LoadEventTables();
    // In the event world its own missions take the place of the general ones.
    tables->missionDataList = tables->eventMissionDataList;
  }
  // Coming back from the event, the list still holds the event's missions, so the general ones are
  // read again. This needs the "db" bundle to be open.
  if (fromEventWorld) Load(tables->missionDataList, kGeneral, "Mission", "id");
  const auto milestonesOf = [](size_t stations) {
    return [stations](auto& rows) { TableRules::Milestones(rows, stations); };
  };
  Load(tables->counterList, bundle, "Counter", "id", TableRules::Gates);
  Load(tables->transportStationList, bundle, "TrainStation", "stationCapacity", TableRules::Train);
  Load(tables->rocketList, bundle, "RocketStation", "id", TableRules::Rockets);
  // One less than the rows of the counter table: 7 rows give 6. The subtraction can't wrap below
  // zero, because Load has refused an empty list.
  Load(tables->counterMilestoneList, bundle, "CounterMilestone", "target",
       milestonesOf(tables->counterList.size() - 1));
  Load(tables->stationMilestoneList, bundle, "StationMilestone", "target", milestonesOf(1));
  Load(tables->rocketMilestoneList, bundle, "RocketMilestone", "target", milestonesOf(tables->rocketList.size()));
  Load(tables->researchList, bundle, "Research", "id");
  Load(tables->airportLevelDbData, bundle, "AirportLevel", "level", TableRules::PortLevels);
}

void DBManager::LoadDBEvent() {
  // Asks for one of the event's tables to find out whether its bundle is open, and loads the
  // bundle only if there is no text.
  if (!KVX.Asset->GetText(kEvent, "EventReward")) game->assetManager->LoadBundle(kEvent);
  LoadEventTables();
}

void DBManager::LoadEventTables() {
  Load(tables->eventWorldRewardList, kEvent, "EventReward", "id");
  Load(tables->eventDailyMissionDataList, kEvent, "DailyMission", "missionType", TableRules::DailyMissions);
  Load(tables->eventMissionDataList, kEvent, "Mission", "id");
  Load(tables->candyGeneratorList, kEvent, "CandyGenerator", "level", TableRules::CandyLevels);
}

// Swaps in a newly delivered event bundle while another world may be in play. All of the event
// world's tables are read as a trial, and the result tells whether they passed.
bool DBManager::RenewDBEvent() {
  game->assetManager->UnloadBundle(kEvent);
  game->assetManager->LoadBundle(kEvent);
  // LoadWorldDB overwrites the lists of the world in play, so the whole set is copied first and
  // put back after the trial, passed or not.
  const Tables ofPort = *tables;
  const bool isSound = Attempt("the next event", [this] { LoadWorldDB(int(World::Event), false); });
  *tables = ofPort;
  // Putting the copy back also restored the former event lists, so the new ones are read once
  // more. After a failed trial the former ones stay in use.
  if (isSound) LoadEventTables();
  return isSound;
}

// Returns the name of the first db bundle whose tables fail, or an empty string when all pass. It
// fills the real tables while doing so and closes each bundle it opened, "db" included, so bundles
// have to be opened again before anything else is read from them.
std::string DBManager::FindBroken() {
  AssetManager& assets = *game->assetManager;
  const auto isSound = [&](const std::string& bundle, const std::function<void()>& read) {
    assets.LoadBundle(bundle);
    bool isRead = true;
    try {
      read();
    } catch (const std::runtime_error&) {  // the log says why
      isRead = false;
    }
    assets.UnloadBundle(bundle);
    return isRead;
  };
  // The event goes first and leaves its missions in missionDataList. Init at the end reads the
  // general ones over them, and the world lists are left with Earth's tables.
  for (int world : {int(World::Event), int(World::Mars), int(World::Earth)})
    if (!isSound(BundleOf(world), [&] { LoadWorldDB(world, false); })) return BundleOf(world);
  return isSound(kGeneral, [this] { Init(); }) ? "" : kGeneral;
}

void DBManager::LoadTsv(const std::string& rawData, const std::string& firstCell,
                        const std::function<void(const Cells& header, const Cells& cells)>& parse) {
  if (rawData.empty()) throw std::runtime_error("Failed, File not found?");
  Cells header;
  for (const std::string& row : Split(rawData, '\n')) {
    Cells cells = Split(row, '\t');
    // Lines without a tab, blank ones among them, aren't data and are skipped.
    if (cells.size() <= 1) continue;
    // The header is known by its first cell, not by its position, so a data row must never begin
    // with that word.
    if (cells[0] == firstCell) {
      header = std::move(cells);
      continue;
    }
    // Rows may be longer than the header but not shorter, so a reader can use every column that
    // the header names.
    if (cells.size() < header.size())
      throw std::runtime_error("Failed loading, cells count mismatch: " + std::to_string(cells.size()));
    parse(header, cells);
  }
}

// A switch that has no row in the table counts as off.
bool DBManager::GetDBConfigValue(DBConfigType type) const {
  const auto found = tables->configDBList.find(type);
  return found != tables->configDBList.end() && found->second;
}

// The getters return copies: a caller's changes don't reach the tables, and a list fetched earlier
// doesn't follow a later world switch.
std::vector<CounterData> DBManager::GetCounterDB() const { return tables->counterList; }
// One row describes the station. Before LoadWorldDB has filled the list, at(0) throws
// std::out_of_range.
TransportStationData DBManager::GetTransportStationDB() const { return tables->transportStationList.at(0); }
std::vector<RocketData> DBManager::GetRocketStationDB() const { return tables->rocketList; }
std::vector<CounterMilestone> DBManager::GetCounterMilestoneDB() const { return tables->counterMilestoneList; }
std::vector<StationMilestone> DBManager::GetStationMilestoneDB() const { return tables->stationMilestoneList; }
std::vector<RocketMilestone> DBManager::GetRocketMilestoneDB() const { return tables->rocketMilestoneList; }
std::vector<FeatureData> DBManager::GetFeatureDB() const { return tables->featureList; }
std::vector<ResearchData> DBManager::GetResearchDB() const { return tables->researchList; }
std::vector<ManagerData> DBManager::GetManagerDB() const { return tables->managerDataList; }
std::vector<MissionDBData> DBManager::GetMissionDB() const { return tables->missionDataList; }
std::vector<MissionDBData> DBManager::GetEventMissionDB() const { return tables->eventMissionDataList; }
std::vector<WorldSettingData> DBManager::GetWorldSettingDB() const { return tables->worldSettingDataList; }
std::vector<EventRewardData> DBManager::GetEventWorldRewardDB() const { return tables->eventWorldRewardList; }
std::vector<CandyGeneratorDB> DBManager::GetCandyGeneratorDB() const { return tables->candyGeneratorList; }
std::vector<EventDailyMissionDBData> DBManager::GetDailyMissionDB() const { return tables->eventDailyMissionDataList; }
std::vector<PermanentBoosterData> DBManager::GetPermanentBoosterDB() const { return tables->permanentBoosterDataList; }
std::vector<AirportLevelDb> DBManager::GetAirportLevelDB() const { return tables->airportLevelDbData; }
std::vector<FacilityData> DBManager::GetFacilityDB() const { return tables->facilityList; }
