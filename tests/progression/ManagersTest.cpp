/*
 * Follows managers through hiring, levels, posts, skills and rests, and through restarts, journeys
 * and cloud copies, in a running game. Most tests write a manager's saved level and state
 * directly, give him a slot, start his skill and then move the clock to see it turn into a rest
 * and the rest into idleness. A skill shows as entries in the buff manager's lists, so counting
 * those tells whether it works. The recruitment tests go through the gacha manager instead, whose
 * draws wait in the player's queue until they are hired.
 */
#include <gtest/gtest.h>

#include <set>

#include "core/GrownPort.h"
#include "core/data/GameConfig.h"
#include "core/save/CloudSaveData.h"
#include "core/startup/GameSupport.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/script/Script.h"
#include "ground/facilities/HRStation.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BuffManager.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"

namespace {

// A grown port whose player has managers.
struct Managers : GrownPort {
  // Writes the save data directly and so goes round recruitment, its costs and the list of new
  // managers. The reference belongs to the current game and must not be used after RestartAfter.
  StaffData& Hire(const char* id, int level = 1) {
    StaffData& manager = *game->staffManager->GetStaffData(id);
    manager.SaveData->level = level;
    manager.SaveData->state = StaffState::Idle;
    return manager;
  }
  StaffData& Place(const char* id, int slot, int level = 1) {
    StaffData& manager = Hire(id, level);
    // The first argument is the manager who leaves the slot, the second the one who takes it;
    // either may be null.
    game->staffManager->AssignManager(nullptr, &manager, slot);
    return manager;
  }
  size_t Boosts(Buff::Target target = Buff::Target::Counter) { return game->buffManager->GetBuffList(target).size(); }
  int64_t Now() const { return game->timeManager->now; }
  // Saves, starts the game anew and sets the clock to the old moment plus the given seconds.
  // Stopped 10 s after kStart, a restart after 30 skips 40,000 ms.
  void RestartAfter(int seconds) {
    run.main->Save();
    const int64_t time = run.app->engine.clock.Now() - Script::kStart + seconds * 1000;
    run.Start();
    run.app->engine.clock.Skip(time);
    // A failed ASSERT leaves only this helper, not the test that called it.
    ASSERT_TRUE(run.IsReady());
    // Both pointers still lead into the previous game and have to be fetched again.
    game = run.main->gameManager;
    player = game->userData->gameplayData.get();
  }
  // Looks the manager up by id, so it also works after a restart, when older references are stale.
  StaffState State(const char* id) { return game->staffManager->GetStaffData(id)->SaveData->state; }
};

}  // namespace

TEST_F(Managers, RiseByOneLevelWithEnoughCopies) {
  // The first copy unlocks level 1. Level 2 needs three copies: one more at exp 1 only makes 2,
  // one more at exp 2 gives level 3 and exp 0. Five at once from level 1 still give a single level
  // with nothing left over. At level 10 copies are counted but no longer raise the level.
  StaffData& penny = *game->staffManager->GetStaffData("m001");
  struct {
    int level, exp, copies;
    bool rises;
    int toLevel, toExp;
  } cases[] = {{0, 0, 1, true, 1, 0},   {2, 1, 1, false, 2, 2},   {1, 0, 5, true, 2, 0},       {2, 2, 1, true, 3, 0},
               {9, 16, 1, true, 10, 0}, {10, 0, 1, false, 10, 1}, {10, 998, 1, false, 10, 999}};
  for (auto& c : cases) {
    penny.SaveData->level = c.level;
    penny.SaveData->exp = c.exp;
    // Must come before AddExp, which changes the data. With false, the simulation reports the old
    // level even where the copies suffice for the next.
    EXPECT_EQ(penny.SimulateAddExp(c.copies, false).level, c.level);
    EXPECT_EQ(penny.AddExp(c.copies), c.rises) << c.level;
    EXPECT_EQ(penny.SaveData->level, c.toLevel);
    EXPECT_EQ(penny.SaveData->exp, c.toExp);
  }
  EXPECT_EQ(penny.GetLevelData().ExpText(), "MAX");
  // Seven additions, but a single entry in the list of new managers; giving her a post then
  // removes it and makes her idle.
  EXPECT_EQ(game->staffManager->newStaffData, std::vector{&penny});
  game->staffManager->AssignManager(nullptr, &penny, 0);
  EXPECT_EQ(penny.SaveData->state, StaffState::Idle);
  EXPECT_TRUE(game->staffManager->newStaffData.empty());
}

TEST_F(Managers, AreStrongerAndSaySoAtEachLevel) {
  ManagerData row{.id = "m",
                  .station = StationName::GateKeeper,
                  .effect1 = ManagerEffect::ReduceProcessSpeed,
                  .effect1BaseValue = 20,
                  .effect2 = ManagerEffect::AddPassengerQuantity,
                  .effect2BaseValue = 10};
  const StaffData manager(*game, row);
  EXPECT_DOUBLE_EQ(manager.GetEffect1Val(0), 20);
  EXPECT_DOUBLE_EQ(manager.GetEffect1Val(5), 34.4);
  // 10 - 0.25 + 3.3 is 13.05. The 3.3f has to stay a float, as a double differs by more than this
  // comparison allows.
  EXPECT_DOUBLE_EQ(manager.GetEffect2Val(2), 10 + (10 / -40. + 3.3f));
  EXPECT_EQ(StaffData::GetEffectDesc(row.effect1, row.station, 34.4), "<color=#2fb600>-34.4%</color> Check-In Time");
  // One decimal is shown and a zero is dropped: 13.0499 becomes 13, while 34.4 keeps its digit.
  EXPECT_EQ(StaffData::GetEffectDesc(row.effect2, row.station, 13.0499), "<color=#2fb600>+13%</color> Train Capacity");
  EXPECT_EQ(StaffData::GetEffectDesc(ManagerEffect::None, row.station, 0), "");
}

// ---- skills

TEST_F(Managers, BoostTheirOwnStationAndRestOnce) {
  StaffData& lola = Place("m010", 1);  // 25 % quicker, tickets 30 % dearer
  const CounterItem &own = game->counterManager->GetCounterItem(1), &other = game->counterManager->GetCounterItem(2);
  const double price = own.GetTicketPrice(true), otherPrice = other.GetTicketPrice(true);
  game->staffManager->ActivateEffect(lola);
  const int64_t begun = Now();
  // A second start during the skill must change nothing: there are still two boosts, one for each
  // effect, and the end checked below still counts from the first start.
  game->staffManager->ActivateEffect(lola);
  EXPECT_EQ(Boosts(), 2);
  EXPECT_NEAR(own.GetTicketPrice(true), price * 1.3, price * 1e-6);
  EXPECT_EQ(other.GetTicketPrice(true), otherPrice);

  run.Play(121);
  EXPECT_EQ(lola.SaveData->state, StaffState::SkillCooldown);
  EXPECT_EQ(Boosts(), 0);
  EXPECT_EQ(own.GetTicketPrice(true), price);
  // The rest begins when the skill ran out, 120 s after its start, and not at the later frame that
  // noticed it. Time spent away must not move it either.
  EXPECT_EQ(lola.SaveData->effectActiveTime->start, begun + 120'000);
  run.Leave(600);
  EXPECT_EQ(lola.SaveData->effectActiveTime->start, begun + 120'000);
  run.Leave(600);
  run.Play(1);
  EXPECT_EQ(lola.SaveData->state, StaffState::Idle);
}

TEST_F(Managers, EndTheirSkillWhenTheyLeave) {
  StaffData &penny = Place("m001", 0), &otto = Hire("m002");
  game->staffManager->ActivateEffect(penny);
  run.Play(10);
  // Her skill is cut short after 10 s, yet she rests for the full 600 s, counted from this moment.
  game->staffManager->AssignManager(&penny, &otto, 0);
  EXPECT_EQ(Boosts(), 0);
  EXPECT_EQ(game->staffManager->GetAssigned(StationName::GateKeeper, 0), &otto);
  // Building GamePlayData takes a fresh snapshot of the game for tracking, so the new post must
  // already show in it.
  EXPECT_EQ(GamePlayData(*game).user_managerGate[0], "m002");
  EXPECT_EQ(penny.SaveData->effectActiveTime->start, Now());
  EXPECT_EQ(penny.SaveData->effectActiveTime->duration, 600'000);
  // 595 s are just short of the rest of 600, and 6 more go past it.
  run.Play(595);
  EXPECT_EQ(penny.SaveData->state, StaffState::SkillCooldown);
  run.Play(6);
  EXPECT_EQ(penny.SaveData->state, StaffState::Idle);
}

TEST_F(Managers, CountTheirTimeOverARestart) {
  Place("m001", 0);
  game->staffManager->ActivateEffect(*game->staffManager->GetStaffData("m001"));
  RestartAfter(30);
  EXPECT_EQ(State("m001"), StaffState::SkillActive);
  EXPECT_EQ(Boosts(), 1);
  RestartAfter(100);
  // The state changes in a played frame, not while the game loads.
  run.Play(1);
  EXPECT_EQ(State("m001"), StaffState::SkillCooldown);
  EXPECT_EQ(Boosts(), 0);
  // The rest of 600 s must count from the end of the skill while the game was closed. Counted from
  // the previous restart, only about 562 s would be over here and she would still be resting.
  RestartAfter(560);
  run.Play(1);
  EXPECT_EQ(State("m001"), StaffState::Idle);
}

TEST_F(Managers, StayBehindOnAJourney) {
  // Mars must be open, built and already visited, so that the journey is an ordinary one.
  player->GetWorldData(1)->unlocked = player->GetWorldData(1)->buildFinish = true;
  player->GetWorldData(1)->firstTimeOpen = false;
  StaffData& chip = Place("m017", 0);
  game->staffManager->ActivateEffect(chip);
  game->worldSwitch->SwitchWorld(int(World::Mars));
  ASSERT_TRUE(Arrives());
  // Boosts and posts are those of the current world: on Mars, Chip's running skill has no effect
  // and his slot number is free for another manager.
  EXPECT_EQ(Boosts(Buff::Target::Train), 0);
  EXPECT_EQ(game->staffManager->GetAssigned(StationName::TrainOperator, 0), nullptr);
  Place("m018", 0);
  EXPECT_EQ(GamePlayData(*game).user_world2_managerTrain, "m018");

  game->worldSwitch->SwitchWorld(int(World::Earth));
  ASSERT_TRUE(Arrives());
  EXPECT_EQ(Boosts(Buff::Target::Train), 1);
  EXPECT_EQ(game->staffManager->GetAssigned(StationName::TrainOperator, 0), &chip);
  // Dismissed from Earth, though his post is on Mars. It must clear the slot there and not the one
  // with the same number here, which is Chip's. The snapshot writes an empty post as "null".
  game->staffManager->AssignManager(game->staffManager->GetStaffData("m018"), nullptr, 0);
  EXPECT_EQ(GamePlayData(*game).user_world2_managerTrain, "null");
  EXPECT_EQ(game->staffManager->GetAssigned(StationName::TrainOperator, 0), &chip);
  run.Play(100);
  EXPECT_EQ(Boosts(Buff::Target::Train), 0);
  EXPECT_EQ(chip.SaveData->state, StaffState::SkillCooldown);
}

// Otherwise its end would remove managers who have moved to other planets meanwhile.
TEST_F(Managers, LeaveTheListOfTheEventWithTheirPlace) {
  game->worldSwitch->SwitchToEventWorld();
  ASSERT_TRUE(Arrives());
  StaffData& gus = Place("m004", 0);
  // A reference, so the last check sees the list change although the dismissal happens on Earth.
  const auto& listed = player->GetWorldData(int(World::Event))->eventData->assignedStaffIds;
  EXPECT_EQ(listed, std::vector<std::string>{"m004"});
  game->worldSwitch->SwitchWorld(int(World::Earth));
  ASSERT_TRUE(Arrives());
  game->staffManager->AssignManager(&gus, nullptr, 0);
  EXPECT_TRUE(listed.empty());
}

TEST_F(Managers, AreAsTheCloudCopySays) {
  StaffData &penny = Place("m001", 0), &gus = Hire("m004");
  gus.SaveData->assignId = 0;  // in the event of another device
  gus.SaveData->assignWorldId = int(World::Event);
  game->staffManager->ActivateEffect(penny);
  penny.ForceDeactivateEffect();
  player->gachaQueue = {"m002"};  // drawn and not yet seen
  // The copy is taken while Penny rests. What follows makes the running game differ from it, with
  // her skill active again, so that loading has something to undo.
  const std::string resting = ToJson(CloudSaveData{std::make_shared<UserData>(Clone(*run.main->userData)),
                                                   run.main->gameSupport->trackingHandler->trackingData});
  game->staffManager->FinishCooldownManager("m001");
  game->staffManager->ActivateEffect(penny);
  run.LoadFromCloud(resting);
  ASSERT_TRUE(Arrives());
  // Loading hires whoever waited in the queue of the copy.
  EXPECT_EQ(State("m002"), StaffState::New);
  // The copied event does not list him, so his post there must not survive.
  EXPECT_FALSE(gus.IsPlaced());
  EXPECT_EQ(Boosts(), 0);
  // 580 s and then 20 make up the full rest of 600, which began just before the copy was made.
  run.Play(580);
  EXPECT_EQ(State("m001"), StaffState::SkillCooldown);
  run.Play(20);
  EXPECT_EQ(State("m001"), StaffState::Idle);
  EXPECT_EQ(game->staffManager->GetAssigned(StationName::GateKeeper, 0), &penny);
}

TEST_F(Managers, RestShorterForAVideo) {
  struct {
    const char* id;
    double left;  // of the rest
  } cases[] = {{"m001", 0}, {"m009", 0.5}, {"m014", 0.66}};
  int slot = 0;
  for (auto& c : cases) {
    StaffData& manager = Place(c.id, slot++);
    // He is not resting yet, so there is nothing to cut and he must stay idle.
    game->staffManager->ReduceStaffCooldownTimerByPercentage(c.id);
    EXPECT_EQ(manager.SaveData->state, StaffState::Idle);
    game->staffManager->ActivateEffect(manager);
    manager.ForceDeactivateEffect();
    game->staffManager->WatchVideoReduceStaffCooldown(true, c.id, -1);
    EXPECT_EQ(manager.SaveData->state == StaffState::Idle, c.left == 0);
    if (c.left > 0) {
      // The configured rest is in seconds and the timer in milliseconds; half of a 1200 s rest
      // leaves 600,000. One millisecond is allowed for rounding.
      EXPECT_NEAR(double(manager.SaveData->effectActiveTime->remaining), manager.DBData.effectCooldown * 1000 * c.left,
                  1);
    }
    game->staffManager->FinishCooldownManager(c.id);
    game->staffManager->ActivateEffect(manager);  // the old rest must not end the new skill
    run.Play(1);
    EXPECT_EQ(manager.SaveData->state, StaffState::SkillActive);
  }
}

TEST_F(Managers, RestNoLongerAfterARestart) {
  StaffData& pim = Place("m009", 1);
  game->staffManager->ActivateEffect(pim);
  pim.ForceDeactivateEffect();
  game->staffManager->ReduceStaffCooldownTimerByPercentage("m009");
  // Copied as a number, since pim is gone with the old game. Starting may take some time, so less
  // may be left afterwards, but never more: the cut has to be saved.
  const int64_t left = pim.SaveData->effectActiveTime->remaining;
  RestartAfter(0);
  EXPECT_LE(game->staffManager->GetStaffData("m009")->SaveData->effectActiveTime->remaining, left);
}

// ---- recruitment

TEST_F(Managers, ComeByTheirOdds) {
  constexpr int kDraws = 100'000;
  struct {
    ChanceRate rate;
    double percent[3];
  } cases[] = {{ChanceRate::Low, {89, 8, 3}},
               {ChanceRate::Normal, {69, 25, 6}},
               {ChanceRate::High, {49, 40, 11}},
               {ChanceRate::Guaranteed, {0, 79, 21}}};
  for (auto& c : cases) {
    int drawn[3] = {};
    for (int i = 0; i < kDraws; ++i) ++drawn[int(game->gachaManager->GetManagerRarity(c.rate))];
    // With 100,000 draws a share near 50 % strays by about 0.16 points, so 0.7 is more than four
    // times that and chance hardly ever fails the test.
    for (int rarity = 0; rarity < 3; ++rarity) EXPECT_NEAR(drawn[rarity] * 100. / kDraws, c.percent[rarity], 0.7);
  }
}

TEST_F(Managers, ArePaidOnceAndHiredOnceWhateverHappensBetween) {
  // Enough for one gold roll at 300 and one reroll at 50, and nothing after that.
  player->currentGems = 350;
  game->gachaManager->RollGacha(GachaType::Gold, false, false);
  EXPECT_EQ(player->currentGems, 50);
  const auto drawn = player->gachaQueue;
  EXPECT_EQ(std::set(drawn.begin(), drawn.end()).size(), 3);
  game->gachaManager->RollGacha(GachaType::Gold, true, false);
  const auto rerolled = player->gachaQueue;
  EXPECT_EQ(player->currentGems, 0);
  // The reroll does not count as another roll, so the counter is 1, or 0 if a super manager came.
  EXPECT_EQ(player->pityTimerGold <= 1, true);

  game->gachaManager->RollGacha(GachaType::Gold, false, false);  // cannot be paid
  EXPECT_EQ(player->gachaQueue, rerolled);
  game->gachaManager->RollGacha(GachaType::Silver, false, true);  // by a ticket, before the others are hired
  const auto ticket = player->gachaQueue;
  EXPECT_EQ(ticket.size(), 2);

  // Started without Save, so the payments and the queue must already have been stored by the rolls
  // themselves.
  run.Start();  // killed
  ASSERT_TRUE(run.IsReady());
  game = run.main->gameManager;
  player = game->userData->gameplayData.get();
  int copies = 0;
  for (auto& manager : game->staffManager->staffData) copies += manager->SaveData->level + manager->SaveData->exp;
  // Three rerolled and two by ticket. The first copy gives level 1 and a second adds one to exp or
  // level, so the sum counts copies. The three replaced by the reroll must not appear, or it would
  // be 8.
  EXPECT_EQ(copies, 5);
  EXPECT_EQ(player->currentGems, 0);
  EXPECT_TRUE(player->gachaQueue.empty());
  for (const auto& id : rerolled) EXPECT_TRUE(game->staffManager->GetStaffData(id)->Unlocked());
}

TEST_F(Managers, AreSuperAfterEnoughRollsWithout) {
  const auto last = [this] { return game->staffManager->GetStaffData(player->gachaQueue.back())->DBData.rarity; };
  // Repeated, so that a lucky draw cannot pass for the rule.
  for (int i = 0; i < 20; ++i) {
    player->pityTimerSilver = 5;
    game->gachaManager->RollGacha(GachaType::Silver, false, true);
    EXPECT_EQ(last(), ManagerRarity::Super);
    EXPECT_EQ(player->pityTimerSilver, 0);
  }
  player->pityTimerGold = 2;
  game->gachaManager->RollGacha(GachaType::Gold, true, true);
  // A reroll neither advances the counter nor sets it back.
  EXPECT_EQ(player->pityTimerGold, 2);
}

// A table with few of a kind, or a long list of chances, takes the next best.
TEST_F(Managers, NeverFailToComeWhenPaid) {
  ManagerConfig& config = run.main->gameConfig->managerConfig;
  // One guaranteed chance for each manager there is: the better kinds run out, and the rest must
  // be filled from the others.
  config.goldRecruitmentChance.assign(game->staffManager->staffData.size(), "guaranteed");
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  EXPECT_EQ(player->gachaQueue.size(), game->staffManager->staffData.size());
  // One chance more than there are managers. Nobody is drawn twice in a roll, so the queue stays
  // at the full staff and the draw must still end.
  config.goldRecruitmentChance.push_back("Low");
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  EXPECT_EQ(player->gachaQueue.size(), game->staffManager->staffData.size());
}

TEST(FirstManagers, AreNoLongerFreeWhenACloudCopyEndsTheirLesson) {
  RunningGame run;
  run.StartLike("guide_managers");
  ASSERT_TRUE(run.IsReady());
  run.Play(6);
  GameManager& game = *run.main->gameManager;
  ASSERT_EQ(game.tutorialManager->currTutorial, TutorialEvent::IntroRecruitment);
  const CloudSaveData taught{std::make_shared<UserData>(Clone(*run.main->userData)),
                             game.main->gameSupport->trackingHandler->trackingData};
  // Marks each lesson as done in the clone only; the running game is still in the middle of its
  // lesson until the copy is loaded.
  taught.userData->gameplayData->tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
  run.LoadFromCloud(ToJson(taught));
  ASSERT_TRUE(run.PlayUntil([&] { return !game.isChangingWorld; }));
  run.Play(3);
  game.uiManager->ShowHrd();
  run.Play(1);
  EXPECT_TRUE(Names::FindVisible(run.app->engine.Root(), "popupHrd"));
  // The free gold roll belongs to the lesson, so its button must be gone once the loaded copy says
  // that the lesson is over.
  EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "ButtonGachaGoldFreeLayout"));
}

TEST_F(Managers, AreOfferedAtTheOfficeWhileAnyRecruitmentIsFree) {
  HRStation& office = *game->airportStation->hrStation;
  // Found by field name and used without a check, so the office must keep a field of this name.
  const Object& sign = *std::ranges::find(office.fields, "ButtonFreeGacha", &Component::Field::name)->object;
  office.ShowFreeSilverGacha(false);  // gold is free, too
  EXPECT_TRUE(sign.IsActive());
  // A running timer means that gold is no longer free; with silver not free either, the sign has
  // to go.
  player->goldGachaTimer->Set(1000, Now(), *game->timeManager);
  office.ShowFreeSilverGacha(false);
  EXPECT_FALSE(sign.IsActive());
}
