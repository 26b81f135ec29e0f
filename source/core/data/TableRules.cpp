/*
 * Checks rows that come from tables against what the game relies on, and throws a
 * std::runtime_error with a readable sentence at the first rule that is broken. All tests go
 * through Demand, so a check either returns quietly or leaves by the exception; the rows
 * themselves are not changed. InOrder serves the tables in which a number in the row must match
 * the row's place.
 */
#include "core/data/TableRules.h"

#include <set>
#include <stdexcept>

#include "core/economy/AirportLevelDb.h"
#include "core/worlds/WorldSettingData.h"
#include "departures/rockets/RocketData.h"
#include "departures/train/TransportStationData.h"
#include "engine/base/Enum.h"
#include "ground/facilities/FacilityData.h"
#include "ground/hall/CounterData.h"
#include "progression/event/CandyGeneratorDB.h"
#include "progression/event/EventDailyMissionDBData.h"
#include "progression/event/EventDailyMissionType.h"

void TableRules::Demand(bool isMet, const std::string& otherwise) {
  // The sentence is an ordinary argument, so callers build it even when the demand is met.
  if (!isMet) throw std::runtime_error(otherwise);
}

namespace {
using TableRules::Demand;

// Numbers that are also places: first, first + 1, first + 2 ...
template <class Row>
void InOrder(const std::vector<Row>& rows, int Row::*number, int first) {
  // With first = 2, rows numbered 2, 3, 5 fail at the third, which reports that row 4 is missing.
  // An empty list passes, so a table that needs a certain size must demand it separately.
  for (const Row& row : rows) {
    Demand(row.*number == first, "a row " + std::to_string(first) + " is missing, or stands elsewhere");
    ++first;
  }
}
}  // namespace

// The last row is the larger half of the hall.
void TableRules::Gates(const std::vector<CounterData>& rows) {
  constexpr int kExpansion = 100;
  constexpr size_t kFewest = 4, kMost = 8;
  // Needs at least one row, as back() and rows[0] have no meaning for an empty list.
  Demand(rows.back().id == kExpansion, "the row 100 is missing, or is not the last");
  // The expansion row is cut off first, because its 100 would break the count 0, 1, 2 ... of the
  // gates.
  const std::vector<CounterData> gates(rows.begin(), rows.end() - 1);
  Demand(gates.size() >= kFewest && gates.size() <= kMost, "the hall has places for 4 to 8 gates");
  InOrder(gates, &CounterData::id, 0);
  for (const CounterData& gate : gates) {
    const std::string& planet = gate.planetID;
    // The comparison of texts alone would also let "P010" through, which sorts between "P01" and
    // "P09"; the length rules it out.
    Demand(planet >= "P01" && planet <= "P09" && planet.size() == 3, "there is no planet \"" + planet + "\"");
    Demand(gate.passengerTime > 0 && gate.processTime > 0, "a gate needs time");
  }
}

void TableRules::Train(const std::vector<TransportStationData>& rows) {
  Demand(rows[0].transportCapacity > 0 && rows[0].stationCapacity > 0, "the train carries nobody");
  Demand(rows[0].transportTime > 0, "the train needs time");
}

void TableRules::Rockets(const std::vector<RocketData>& rows) {
  constexpr size_t kPads = 4;
  Demand(rows.size() == kPads, "the port has 4 rockets");
  InOrder(rows, &RocketData::id, 0);
  for (const RocketData& rocket : rows)
    Demand(rocket.transportCapacity > 0 && rocket.transportTime > 0, "a rocket needs seats and time");
}

// The port begins at level 1: the first row leads to the second.
void TableRules::PortLevels(const std::vector<AirportLevelDb>& rows) { InOrder(rows, &AirportLevelDb::level, 2); }

void TableRules::Planets(const std::vector<WorldSettingData>& rows) {
  constexpr size_t kPlanets = 2;
  Demand(rows.size() == kPlanets, "there are 2 planets");
  InOrder(rows, &WorldSettingData::id, 0);
}

void TableRules::Facilities(const std::vector<FacilityData>& rows) {
  std::set<FacilityType> kinds;
  // The set drops duplicates. If a kind occurs twice, there are more rows than kinds, and if one
  // is absent, there are fewer kinds than Count.
  for (const FacilityData& row : rows) kinds.insert(row.facilityType);
  Demand(kinds.size() == size_t(FacilityType::Count) && rows.size() == kinds.size(), "each building has one row");
}

void TableRules::CandyLevels(const std::vector<CandyGeneratorDB>& rows) {
  InOrder(rows, &CandyGeneratorDB::level, 1);
  for (const CandyGeneratorDB& row : rows)
    Demand(row.produceTime > 0 && row.capacity > 0, "the candy machine needs time and room");
}

void TableRules::DailyMissions(const std::vector<EventDailyMissionDBData>& rows) {
  Demand(rows.size() == size_t(EventDailyMissionType::COUNT), "there are 6 daily missions");
  for (size_t i = 0; i < rows.size(); ++i) {
    // The place in the table gives the enum value, and its name must be the row's missionType.
    // Whoever reorders the enum must reorder the table too.
    const std::string kind(Enum::Name(EventDailyMissionType(i)));
    Demand(rows[i].missionType == kind, "the row " + kind + " is missing, or stands elsewhere");
    Demand(rows[i].requirementValue > 0, "a daily mission demands something");
  }
}
