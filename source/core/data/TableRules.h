#pragma once
#include <string>
#include <vector>

struct AirportLevelDb;
struct CandyGeneratorDB;
struct CounterData;
struct EventDailyMissionDBData;
struct FacilityData;
struct RocketData;
struct TransportStationData;
struct WorldSettingData;

// What the port relies on in its tables, checked once so that nobody else needs to. Each check throws a sentence that
// says what is wrong.
namespace TableRules {

void Gates(const std::vector<CounterData>& rows);
void Train(const std::vector<TransportStationData>& rows);
void Rockets(const std::vector<RocketData>& rows);
void PortLevels(const std::vector<AirportLevelDb>& rows);
void Planets(const std::vector<WorldSettingData>& rows);
void Facilities(const std::vector<FacilityData>& rows);
void CandyLevels(const std::vector<CandyGeneratorDB>& rows);
void DailyMissions(const std::vector<EventDailyMissionDBData>& rows);

void Demand(bool isMet, const std::string& otherwise);

// Each of so many stations has rows from its first level on, in their order.
template <class Row>
void Milestones(const std::vector<Row>& rows, size_t stations) {
  std::vector<const Row*> last(stations);
  for (const Row& row : rows) {
    Demand(row.target >= 0 && size_t(row.target) < stations, "there is no station " + std::to_string(row.target));
    const Row*& before = last[size_t(row.target)];
    Demand(before ? row.level > before->level : row.level <= 1,
           "station " + std::to_string(row.target) + " lacks a level before " + std::to_string(row.level));
    before = &row;
  }
  for (const Row* row : last) Demand(row, "a station has no rows");
}

}  // namespace TableRules
