/*
 * Checks how tables are parsed, loaded and validated. The fixture loads packaged bundles and
 * publishes them through KVX before a test body runs; its tests call Init first, then load a
 * world, then read the getters. The other tests need no bundles: they feed small texts to the TSV
 * loader or hand-made rows to TableRules, and compare the resulting text or error message.
 */
#include "core/data/DBManager.h"

#include <gtest/gtest.h>

#include "PackagedContent.h"
#include "core/data/TableRules.h"
#include "core/economy/AirportLevelDb.h"
#include "core/economy/FeatureData.h"
#include "core/worlds/WorldSettingData.h"
#include "departures/rockets/RocketData.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/train/StationMilestone.h"
#include "departures/train/TransportStationData.h"
#include "engine/base/Enum.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/media/AssetBundleManager.h"
#include "ground/facilities/FacilityData.h"
#include "ground/hall/CounterData.h"
#include "ground/hall/CounterMilestone.h"
#include "progression/event/CandyGeneratorDB.h"
#include "progression/event/EventDailyMissionDBData.h"
#include "progression/event/EventDailyMissionType.h"
#include "progression/event/EventRewardData.h"
#include "progression/managers/ManagerData.h"
#include "progression/missions/MissionDBData.h"
#include "progression/modifiers/PermanentBoosterData.h"
#include "progression/research/ResearchData.h"

namespace {
// bundles is built from engine.models, so engine must stay declared before it.
struct Tables : testing::Test {
  Engine engine;
  AssetBundleManager bundles{engine.models};
  DBManager db;

  Tables() {
    // Directory order is unspecified, so live must hold a single version folder for this choice to
    // be definite.
    const std::filesystem::directory_iterator versions(PackagedContent() / "../online/zentara/bundle/android/live");
    for (auto name : {"db", "db0", "db1", "dbevent"})
      EXPECT_TRUE(bundles.LoadBundle(name, versions->path() / name)) << name;
    KVX.Asset = &bundles;
  }
  // KVX.Asset points at a member of this fixture; clearing it before the members are destroyed
  // leaves no dangling pointer behind.
  ~Tables() override { KVX = {}; }
};

// Flattens each row the loader hands over into header count, colon and comma-ended cells, so one
// string shows what was kept or skipped.
std::string Rows(const std::string& table) {
  std::string rows;
  DBManager::LoadTsv(table, "id", [&](const auto& header, const auto& cells) {
    rows += std::to_string(header.size()) + ":";
    for (auto& cell : cells) rows += cell + ",";
    rows += " ";
  });
  return rows;
}
}  // namespace

TEST(Table, IsSplitIntoRowsAndCells) {
  // A row ahead of the first header arrives with zero header cells. Blank lines and lines without
  // a tab are dropped, a carriage return stays in its cell, surplus cells pass, and ID is data
  // because the match is case-sensitive.
  EXPECT_EQ(Rows("early\t1\nid\tname\n1\tEarth\r\n\nno tab\n2\tMars\tred\nID\tx\n"),
            "0:early,1, 2:1,Earth\r, 2:2,Mars,red, 2:ID,x, ");
  EXPECT_EQ(Rows("id\ta\tb\nid\ta\n1\t2\n"), "2:1,2, ");  // a later header counts from there on
}

TEST(Table, TellsWhatIsWrongWithIt) {
  const auto fault = [](const std::string& table) {
    try {
      return Rows(table);
    } catch (const std::runtime_error& error) {
      return std::string(error.what());
    }
  };
  EXPECT_EQ(fault(""), "Failed, File not found?");
  // Too few cells is an error, unlike too many: the first row fills all three columns, the second
  // only two.
  EXPECT_EQ(fault("id\ta\tb\n1\t2\t3\n4\t5\n"), "Failed loading, cells count mismatch: 2");
}

TEST_F(Tables, OfAllWorldsCanBeRead) {
  db.Init();
  EXPECT_FALSE(db.GetDBConfigValue(DBConfigType::SkipTutorial));
  const auto managers = db.GetManagerDB();
  EXPECT_EQ(managers.at(0).id, "m001");
  EXPECT_EQ(managers.at(0).station, StationName::GateKeeper);
  EXPECT_EQ(managers.at(0).effect1, ManagerEffect::IncreaseTicketPrice);
  EXPECT_EQ(managers.at(0).imageName, "m001");
  const auto worlds = db.GetWorldSettingDB();
  ASSERT_EQ(worlds.size(), 2);
  EXPECT_EQ(worlds[1].unlockPrice, 200000000000);
  EXPECT_EQ(worlds[1].levelRequirement, 11);
  EXPECT_EQ(db.GetFeatureDB().size(), 15);
  EXPECT_EQ(db.GetPermanentBoosterDB().at(1).level, 2);
  EXPECT_EQ(db.GetFacilityDB().at(0).buildCost, Cost(700000, 0, 0, 0, 0));
  EXPECT_EQ(db.GetFacilityDB().at(0).buildTime, 240000);

  // The same db takes the three worlds in turn, so each load must replace the rows of the last:
  // four rocket stations appended to four would count eight.
  for (int world : {0, 1, 99}) {
    db.LoadWorldDB(world, false);
    EXPECT_EQ(db.GetCounterDB().back().id, 100) << world;
    EXPECT_EQ(db.GetTransportStationDB().transportTime, 9000) << world;
    EXPECT_EQ(db.GetRocketStationDB().size(), 4) << world;
    EXPECT_EQ(db.GetCounterMilestoneDB().at(1).rewardType, RewardType::Gems) << world;
    EXPECT_GE(db.GetStationMilestoneDB().at(1).buildTime, 30000) << world;
    EXPECT_GE(db.GetRocketMilestoneDB().at(1).buildTime, 30000) << world;
    EXPECT_EQ(db.GetResearchDB().at(0).buffTarget, "Counter") << world;
    const auto levels = db.GetAirportLevelDB();
    for (size_t i = 0; i < levels.size(); ++i) EXPECT_GT(levels[i].requirementTrain, 0) << world << " " << i;
    EXPECT_EQ(levels.at(0).requirementRocket[0], 2) << world;
    EXPECT_EQ(levels.at(0).requirementRocket[1], 0) << world;
  }
}

TEST_F(Tables, TheEventWorldHasItsOwnMissionsWhileThePlayerIsThere) {
  db.Init();
  // Plain auto copies, so later loads cannot alter the list compared at the end.
  const auto before = db.GetMissionDB();
  db.LoadWorldDB(99, false);
  EXPECT_EQ(db.GetMissionDB().at(0).worldTarget, 99);
  EXPECT_EQ(db.GetCandyGeneratorDB().at(1).upgradeTime, 300000);
  EXPECT_EQ(db.GetEventWorldRewardDB().at(1).requirement, 4000);
  EXPECT_EQ(db.GetDailyMissionDB().size(), 6);
  db.LoadWorldDB(0, true);
  EXPECT_EQ(db.GetMissionDB(), before);
  // Loading the event tables alone must not bring the event missions back.
  db.LoadDBEvent();
  EXPECT_EQ(db.GetMissionDB(), before);
}

// Each of these used to end the game.
TEST(TableRules, TellWhatIsMissing) {
  // An empty string means the check passed; exceptions not derived from runtime_error escape and
  // fail the test.
  const auto fault = [](const auto& check) {
    try {
      check();
      return std::string();
    } catch (const std::runtime_error& error) {
      return std::string(error.what());
    }
  };
  const auto gates = [&](std::vector<int> ids, int processTime = 1) {
    std::vector<CounterData> rows;
    for (int id : ids) rows.push_back({.id = id, .planetID = "P01", .passengerTime = 1, .processTime = processTime});
    return fault([&] { TableRules::Gates(rows); });
  };
  EXPECT_EQ(gates({0, 1, 2, 3, 100}), "");
  EXPECT_EQ(gates({0, 1, 3, 4, 100}), "a row 2 is missing, or stands elsewhere");
  EXPECT_EQ(gates({0, 1, 2, 3}), "the row 100 is missing, or is not the last");
  EXPECT_EQ(gates({0, 1, 2, 3, 4, 5, 6, 7, 8, 100}), "the hall has places for 4 to 8 gates");
  EXPECT_EQ(gates({0, 1, 2, 3, 100}, 0), "a gate needs time");

  // Each pair is target and level; the 2 passed on is the station count, so targets 0 and 1 are
  // valid.
  const auto milestones = [&](std::vector<std::pair<int, int>> levels) {
    std::vector<RocketMilestone> rows(levels.size());
    for (size_t i = 0; i < levels.size(); ++i) std::tie(rows[i].target, rows[i].level) = levels[i];
    return fault([&] { TableRules::Milestones(rows, 2); });
  };
  EXPECT_EQ(milestones({{0, 1}, {1, 1}, {0, 5}}), "");
  EXPECT_EQ(milestones({{0, 1}, {0, 5}}), "a station has no rows");
  EXPECT_EQ(milestones({{0, 2}, {1, 1}}), "station 0 lacks a level before 2");
  // Station 1 has no rows here either, but the unknown target is what gets reported.
  EXPECT_EQ(milestones({{0, 1}, {2, 1}}), "there is no station 2");

  std::vector<EventDailyMissionDBData> missions;
  // COUNT and values outside the range are left out; the rest are added in kMembers order, which
  // the rule accepts.
  for (auto& type : Enum::kMembers<EventDailyMissionType>)
    if (type.value >= EventDailyMissionType{} && type.value < EventDailyMissionType::COUNT)
      missions.push_back({.missionType = std::string(type.name), .requirementValue = 1});
  const auto check = [&] { TableRules::DailyMissions(missions); };
  EXPECT_EQ(fault(check), "");
  std::swap(missions[1], missions[2]);
  EXPECT_EQ(fault(check), "the row UpgradeTrain is missing, or stands elsewhere");
  // The swapped rows are still in place, yet the message is about the count, so length is checked
  // before order.
  missions.pop_back();
  EXPECT_EQ(fault(check), "there are 6 daily missions");
}
