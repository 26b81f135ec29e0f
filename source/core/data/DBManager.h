#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/data/DBConfigType.h"
#include "core/startup/Manager.h"

struct AirportLevelDb;
struct CandyGeneratorDB;
struct CounterData;
struct CounterMilestone;
struct EventDailyMissionDBData;
struct EventRewardData;
struct FacilityData;
struct FeatureData;
struct ManagerData;
struct MissionDBData;
struct PermanentBoosterData;
struct ResearchData;
struct RocketData;
struct RocketMilestone;
struct StationMilestone;
struct TransportStationData;
struct WorldSettingData;

// The game's tables: the general ones, and those of the current world. Loading throws when one is missing or torn, and
// the log tells which.
class DBManager : public Manager {
public:
  DBManager();
  ~DBManager();

  std::string FindBroken();  // the first bundle whose tables the game cannot play with; none: ""
  void Init();               // loads the general tables
  void LoadWorldDB(int world, bool fromEventWorld);  // in place of those of the world before
  void LoadDBEvent();                                // the event's goals, for the other worlds
  bool RenewDBEvent();  // from a new bundle; false, and all stays as it is, when the event cannot be played with it

  bool GetDBConfigValue(DBConfigType type) const;

  // Copies of the rows, in their order: a later world does not change them.
  std::vector<CounterData> GetCounterDB() const;
  TransportStationData GetTransportStationDB() const;
  std::vector<RocketData> GetRocketStationDB() const;
  std::vector<CounterMilestone> GetCounterMilestoneDB() const;
  std::vector<StationMilestone> GetStationMilestoneDB() const;
  std::vector<RocketMilestone> GetRocketMilestoneDB() const;
  std::vector<FeatureData> GetFeatureDB() const;
  std::vector<ResearchData> GetResearchDB() const;
  std::vector<ManagerData> GetManagerDB() const;
  std::vector<MissionDBData> GetMissionDB() const;       // the event's own in the event world
  std::vector<MissionDBData> GetEventMissionDB() const;  // in every world
  std::vector<WorldSettingData> GetWorldSettingDB() const;
  std::vector<EventRewardData> GetEventWorldRewardDB() const;
  std::vector<CandyGeneratorDB> GetCandyGeneratorDB() const;
  std::vector<EventDailyMissionDBData> GetDailyMissionDB() const;
  std::vector<PermanentBoosterData> GetPermanentBoosterDB() const;
  std::vector<AirportLevelDb> GetAirportLevelDB() const;
  std::vector<FacilityData> GetFacilityDB() const;

  // Splits a table and hands on all its rows but the headers, which begin with `firstCell`.
  using Cells = std::vector<std::string>;
  static void LoadTsv(const std::string& rawData, const std::string& firstCell,
                      const std::function<void(const Cells& header, const Cells& cells)>& parse);

private:
  void LoadEventTables();

  struct Tables;
  std::unique_ptr<Tables> tables;
};
