/*
 * Drives a mission manager inside a grown port and checks what missions count, pay, describe and
 * picture. Some tests build a MissionData from a hand-written row, so that one requirement stands
 * alone; others use the list the manager keeps for the running game. An action goes through the
 * manager to its active missions, and each writes its progress into its own save data, where the
 * helper Counted reads it. Claiming changes both that list and the saved records, so the tests on
 * claims compare the two. After a world switch the list is looked at only once the arrival has
 * been confirmed.
 */
#include "core/GrownPort.h"
#include "core/data/DBManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/base/Enum.h"
#include "engine/screen/Image.h"
#include "popups/missions/PopupMission.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "progression/managers/ManagerData.h"
#include "progression/missions/MissionData.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BoosterType.h"
#include "progression/research/ExplorationLength.h"

namespace {
using Type = MissionRequirementType;
using Target = MissionRequirementTarget;

struct Missions : GrownPort {
  // Borrowed from the game, which owns the manager; it is null until SetUp has run the base class
  // and there is a game to ask.
  MissionManager* missions = nullptr;

  void SetUp() override {
    GrownPort::SetUp();
    missions = game->missionManager.get();
  }
  // How much the action counts for a mission of this kind.
  int Counted(Type type, Target target, int subTarget, int world, const std::function<void()>& act) {
    MissionDBData row{.requirementType = type, .requirementTarget = target, .requirementSubTarget = subTarget};
    // The goal lies far above the largest count in the table below, 15, so no action here
    // completes its mission.
    row.requirementValue = 100;
    row.worldTarget = world;
    const auto mission = std::make_shared<MissionData>(*game, row, std::make_shared<MissionSaveData>());
    // Replaces the whole list, so that the action meets just this mission and nothing is left over
    // from an earlier case. The list shares ownership with the local pointer, which is still
    // needed afterwards to read the progress.
    missions->currActiveMissionDataList = {mission};
    act();
    return mission->saveData->requirementProgress;
  }
};
}  // namespace

TEST_F(Missions, CountWhatTheyAskFor) {
  // Gives back a function instead of using the booster at once, because the action has to wait
  // until Counted has put its mission into the list. The type is captured by value, since the
  // outer call has ended by then.
  const auto use = [this](BoosterType type) { return [this, type] { missions->OnUseBooster(type); }; };
  const auto explore = [this](ExplorationLength length) {
    return [this, length] { missions->OnRunExpedition(length); };
  };
  // Powers of two let a sum tell which stones went into it: 1 + 2 + 4 + 8 = 15 when every colour
  // counts. The sub-targets don't follow the order of the arguments: 1 takes the third (4), 2 the
  // first (1) and 4 the last (8).
  const auto stones = [this] { missions->OnCollectResearchStone(1, 2, 4, 8); };
  // One manager serves four rows: he counts by his station for Rocket but not for Gate, and by his
  // effect for buff 2 but not for buff 3. The function below holds him by reference, so he has to
  // outlive the loop.
  const ManagerData pilot{.station = StationName::AirTrafficOperator, .effect2 = ManagerEffect::AddPassengerQuantity};
  const auto skill = [this, &pilot] { missions->OnActivateManagerSkill(pilot); };
  const auto truck = [this] { missions->OnCollectCashTruck(); };
  // Sub-target 0 accepts any kind of booster, stone or expedition, except the tutorial expedition,
  // which counts 0. A truck or booster counts nothing for a mission of world 1, while expeditions
  // and stones do count there, and candy counts even for world 99.
  const struct {
    Type type;
    Target target;
    int subTarget, world, counted;
    std::function<void()> act;
  } cases[] = {
      {Type::CollectCashTruck, Target::None, 0, 0, 1, truck},
      {Type::CollectCashTruck, Target::None, 0, 1, 0, truck},  // of another world
      {Type::UseBooster, Target::BoosterType, 0, 0, 1, use(BoosterType::MultiplySpeedGate)},
      {Type::UseBooster, Target::BoosterType, 1, 0, 1, use(BoosterType::IncreaseAllTicketPrice)},
      {Type::UseBooster, Target::BoosterType, 5, 0, 0, use(BoosterType::IncreaseAllTicketPrice)},
      {Type::UseBooster, Target::BoosterType, 0, 1, 0, use(BoosterType::TimeWarp)},
      {Type::RunExploration, Target::ExplorationType, 0, 1, 1, explore(ExplorationLength::Medium)},
      {Type::RunExploration, Target::ExplorationType, 3, 0, 1, explore(ExplorationLength::Long)},
      {Type::RunExploration, Target::ExplorationType, 3, 0, 0, explore(ExplorationLength::Short)},
      {Type::RunExploration, Target::ExplorationType, 0, 0, 0, explore(ExplorationLength::Tutorial)},
      {Type::CollectElementStone, Target::ElementType, 0, 0, 15, stones},
      {Type::CollectElementStone, Target::ElementType, 1, 1, 4, stones},  // blue
      {Type::CollectElementStone, Target::ElementType, 2, 0, 1, stones},  // red
      {Type::CollectElementStone, Target::ElementType, 4, 0, 8, stones},  // yellow
      {Type::ActivateManagerSkill, Target::Rocket, 0, 0, 1, skill},
      {Type::ActivateManagerSkill, Target::Gate, 0, 0, 0, skill},
      {Type::ActivateManagerSkill, Target::BuffType, 2, 0, 1, skill},
      {Type::ActivateManagerSkill, Target::BuffType, 3, 0, 0, skill},
      {Type::ActivateCoffeeTime, Target::None, 0, 0, 1,
       [this] { game->earningMultiplierManager->AddMultiplierDuration(); }},
      {Type::CollectCandy, Target::None, 0, 99, 7, [this] { missions->OnClaimCandy(7); }},
  };
  // All cases share one running game, so what an action changes there stays for the later rows;
  // only the mission and its save data are new each time.
  for (auto& test : cases)
    EXPECT_EQ(Counted(test.type, test.target, test.subTarget, test.world, test.act), test.counted)
        << Enum::Name(test.type) << ' ' << Enum::Name(test.target) << ' ' << test.subTarget;
}

TEST_F(Missions, FollowEachOtherAndPayOnce) {
  // A reference, so it shows the list as it is after each claim. The entry taken from it below is
  // a copied shared pointer and stays valid when the claim removes the mission from the list.
  const auto& active = missions->currActiveMissionDataList;
  ASSERT_EQ(active.size(), 3u);
  const auto first = active[0];  // the port's first gate has long been where it is wanted
  EXPECT_TRUE(first->RequirementMeet());
  // No time is played between this reading and the checks, so earnings of the port can't blur the
  // exact comparison with the reward.
  const double money = player->currentMoney;
  const auto next = missions->ClaimMissionReward(*first, vec2(0));
  EXPECT_EQ(player->currentMoney - money, first->dbData.rewardCashValue);
  // The successor joins at the end: with missions 1 to 3 active, claiming the first brings in
  // mission_04.
  EXPECT_EQ(next, active.back());
  EXPECT_EQ(next->ID(), "mission_04");
  EXPECT_GT(next->saveData->missionIssueTime, 0);
  // A second claim of the same mission yields no successor. The money is still measured from
  // before the first claim, so a second payment would show as twice the reward.
  EXPECT_FALSE(missions->ClaimMissionReward(*first, vec2(0)));
  EXPECT_EQ(player->currentMoney - money, first->dbData.rewardCashValue);
  EXPECT_TRUE(player->missionProgress->missionSaveData[0]->claimed);
}

TEST_F(Missions, LeaveNoRowWhenTheyRunOut) {
  const auto& records = player->missionProgress->missionSaveData;
  // Leaves the last two records open: of 10 records, 0 to 7 are claimed. Adding 2 to the index
  // avoids subtracting from an unsigned size, which would wrap round on a list shorter than two.
  for (size_t i = 0; i + 2 < records.size(); ++i) records[i]->claimed = true;
  // The records were changed behind the manager's back, so it has to build its active list anew
  // from them.
  missions->Reset();
  game->uiManager->MissionList().ShowPopup();
  run.Play(0.5f);
  // Rows are numbered from 0, so two remaining missions fill #0 and #1, and #2 must not be shown.
  EXPECT_TRUE(IsVisible("popupMission/itemPrefab#1"));
  EXPECT_FALSE(IsVisible("popupMission/itemPrefab#2"));
  // Index 0 both times, because a claimed mission leaves the list and the other one moves up.
  // Nothing is played afterwards, so the button has to vanish within the claim itself.
  for (int i = 0; i < 2; ++i) missions->ClaimMissionReward(*missions->currActiveMissionDataList[0], vec2(0));
  EXPECT_FALSE(IsVisible("hud/buttonMission"));
}

TEST_F(Missions, OfTheEventAreAListOfTheirOwn) {
  // Moves the planets' list one step on, so that coming back to it can be told from starting
  // afresh: mission_02 leads it afterwards.
  missions->ClaimMissionReward(*missions->currActiveMissionDataList[0], vec2(0));
  // Comparing the whole progress as text reveals a change in any saved field, not just in the
  // missions looked at here.
  const std::string planets = ToJson(*player->missionProgress);
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(missions->currActiveMissionDataList[0]->ID(), "event_mission_01");
  EXPECT_GT(missions->currActiveMissionDataList[0]->saveData->missionIssueTime, 0);
  // The event mission has just received its issue time, so this also shows that the time was
  // written to records apart from those of the planets.
  EXPECT_EQ(ToJson(*player->missionProgress), planets);
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(missions->currActiveMissionDataList[0]->ID(), "mission_02");
  EXPECT_EQ(ToJson(*player->missionProgress), planets);
}

TEST_F(Missions, AllSayWhatTheyWant) {
  // Goes through every row of the game's own data; a row without a text or with a goal of 0 is
  // reported by its id.
  for (const MissionDBData& row : game->dbManager->GetMissionDB()) {
    const MissionData mission(*game, row, std::make_shared<MissionSaveData>());
    EXPECT_NE(mission.GetMissionDesc(), "") << row.id;
    EXPECT_GT(mission.GetTargetProgressValue(), 0) << row.id;
  }
}

TEST_F(Missions, SpeakPlainly) {
  const int event = int(World::Event);  // whose missions don't name their world
  // Stations are numbered from 0 in the data and from 1 in the text, so sub-target 2 reads "gate
  // 3". An amount of 1 picks the singular, and 1000 is written with a comma. For UnlockWorld the
  // sub-target is the planet itself, and in the event world research is worded as spells.
  const struct {
    Type type;
    Target target;
    int subTarget, amount, world;
    const char* text;
  } cases[] = {
      {Type::UpgradeStationLevel, Target::Gate, 2, 25, event, "Upgrade gate 3 to level 25"},
      {Type::UpgradeStationLevel, Target::Train, 0, 2, event, "Upgrade the train to level 2"},
      {Type::UpgradeStationLevel, Target::Rocket, 0, 3, event, "Upgrade the rocket on pad 1 to level 3"},
      {Type::UnlockStation, Target::Gate, 1, 1, 1, "<color=#fc9049>Mars: </color>Open gate 2"},
      {Type::UnlockStation, Target::Rocket, 1, 1, event, "Open pad 2"},
      {Type::BuyStationAuto, Target::Train, 0, 1, 1, "<color=#fc9049>Mars: </color>Automate the train"},
      {Type::ActivateCoffeeTime, Target::None, 0, 1, event, "Boost the port with Coffee Time"},
      {Type::ActivateManagerSkill, Target::Gate, 0, 1, event, "Use a gate manager's skill"},
      {Type::ActivateManagerSkill, Target::Rocket, 0, 2, event, "Use a rocket manager's skill 2 times"},
      {Type::ActivateManagerSkill, Target::BuffType, 1, 1, event, "Use a manager's skill to cut upgrade costs"},
      {Type::GetManager, Target::None, 0, 1, 0, "Hire 1 manager"},
      {Type::GetManager, Target::Train, 0, 2, 0, "Hire 2 different train managers"},
      {Type::BuyResearch, Target::ResearchCategory, 0, 1, 1, "<color=#fc9049>Mars: </color>Research 1 upgrade"},
      {Type::BuyResearch, Target::ResearchCategory, 3, 2, event, "Cast 2 spells for rockets"},
      {Type::CollectElementStone, Target::ElementType, 0, 1, 0, "Collect 1 ore from expeditions"},
      {Type::CollectElementStone, Target::ElementType, 2, 1000, 0, "Collect 1,000 red ores from expeditions"},
      {Type::RunExploration, Target::ExplorationType, 0, 1, 0, "Launch 1 expedition"},
      {Type::RunExploration, Target::ExplorationType, 3, 2, 0, "Launch 2 expeditions of 8 hours"},
      {Type::CollectCashTruck, Target::None, 0, 1, event, "Collect money from 1 cash truck"},
      {Type::CollectCashTruck, Target::None, 0, 2, event, "Collect money from 2 cash trucks"},
      {Type::UseBooster, Target::BoosterType, 0, 1, event, "Use 1 booster"},
      {Type::UseBooster, Target::BoosterType, 5, 2, event, "Use 2 Time Warp boosters"},
      {Type::UnlockWorld, Target::None, 1, 1, 0, "Build a spaceport on <color=#fc9049>Mars</color>"},
      {Type::UpgradeGenerator, Target::None, 0, 3, event, "Upgrade the Candy Machine to level 3"},
      {Type::CollectCandy, Target::None, 0, 1, event, "Collect 1 candy from the Candy Machine"},
      {Type::CollectCandy, Target::None, 0, 1200, event, "Collect 1,200 candies from the Candy Machine"},
  };
  for (auto& test : cases) {
    // The amount is converted explicitly, because braces don't allow an int variable to narrow to
    // double.
    const MissionDBData row{.requirementType = test.type,
                            .requirementTarget = test.target,
                            .requirementSubTarget = test.subTarget,
                            .requirementValue = double(test.amount),
                            .worldTarget = test.world};
    EXPECT_EQ(MissionData(*game, row, std::make_shared<MissionSaveData>()).GetMissionDesc(), test.text);
  }
}

TEST_F(Missions, ShowGatesByThePlanetsOfTheirPort) {
  // The row's own world decides the picture, so the same question can be put before and after a
  // switch of worlds.
  const auto picture = [this](int gate, int world) {
    const MissionDBData row{.requirementType = Type::UnlockStation,
                            .requirementTarget = Target::Gate,
                            .requirementSubTarget = gate,
                            .worldTarget = world};
    return MissionData(*game, row, std::make_shared<MissionSaveData>()).GetPicture();
  };
  // Needs the station to be visible at the time of the call, as the result of the search is
  // dereferenced. A widget of another kind makes the cast throw.
  const auto shown = [this](const char* station) {
    return dynamic_cast<Image&>(*Names::FindVisible(run.app->engine.Root(), station)).Picture();
  };
  EXPECT_EQ(picture(1, 0), "icon_mission_gate_02");
  // Writes the state of a finished port straight into the save, so that the switch needs neither
  // purchase nor building time.
  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  mars.firstTimeOpen = false;
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  // Picture numbers run on from planet to planet: gate 1 of world 0 has 02, and gate 0 of world 1
  // has 09.
  EXPECT_EQ(picture(0, 1), "icon_mission_gate_09");
  EXPECT_EQ(picture(1, 0), "icon_mission_gate_02");
  game->uiManager->popupPlanetProgress->ShowPopup();
  run.Play(0.5f);
  // The first station of the progress window has to carry the same number as its mission picture,
  // 9 and not 1.
  EXPECT_EQ(shown("multiplePlanetProgressItems[0]/StationImage"), "airport_level_icon_planet_9");
}
