/*
 * Plays an event world from the first visit to its end and on into the next event, and then the
 * candy machine that stands there. World 99 holds the event's save, with its own money,
 * passengers, candy and missions, which have to start afresh with the next event. Tests enter,
 * move the time on and check the state, which goes from Active over Finish to Countdown and back
 * to Active, or straight to Active if the next event already runs. Pointers into the game are
 * fetched again with Look after a restart.
 */
#include "progression/event/EventWorldManager.h"

#include <numeric>

#include "core/GrownPort.h"
#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/FeatureManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/File.h"
#include "engine/screen/Text.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterManager.h"
#include "popups/missions/PopupCandyMachine.h"
#include "popups/missions/PopupEventMilestone.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionDBData.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "tutorial/TutorialManager.h"
#include "ui/panels/LevelMilestoneUIItem.h"
#include "ui/panels/UpgradeRocketPopupNew.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

using namespace TimeUtil;

namespace {
// On 5 January 2026, when an event is ten days from its end.
struct EventVisit : GrownPort {
  EventWorldManager* world = nullptr;
  EventWorldData* event = nullptr;

  void SetUp() override {
    GrownPort::SetUp();
    Look();
  }
  // Needed after a restart, which replaces the whole game, and used where a new event has begun
  // and its data may be other than before. The pointer to the candy machine is not renewed here.
  void Look() {
    game = run.main->gameManager;
    player = game->userData->gameplayData.get();
    world = game->eventWorldManager.get();
    event = player->GetWorldData(99)->eventData.get();
  }
  void Enter() {
    game->worldSwitch->SwitchToEventWorld();
    // A failed ASSERT leaves only this helper. The test itself goes on, so later failures may just
    // follow from this one.
    ASSERT_TRUE(Arrives());
  }
  // Starts the game again at a moment that lies the given time after it was left. The step after
  // SetAway lets the game notice that it is being left. The new run's clock is moved by the
  // difference to the wanted moment, so that 0 goes on where the last run stopped.
  void Restart(int64_t later) {  // ms
    run.app->SetAway(true);
    run.Step();
    const int64_t now = run.app->engine.clock.Now() + later;
    run.Start();
    run.app->engine.clock.Skip(now - run.app->engine.clock.Now());
    ASSERT_TRUE(run.IsReady());
    Look();
  }
  // Gives the window a second to open by itself. A test that expects no end must have closed it
  // before.
  bool ShowsEnd() {
    run.Play(1);
    return game->uiManager->popupEventMilestone->isShowing;
  }
  void Leave() {  // as the exit screen does
    game->uiManager->popupEventMilestone->ClosePopup();
    // A player who is already at home has no journey to make, but must still leave the event in
    // the next line.
    if (game->IS_IN_EVENT_WORLD) game->worldSwitch->SwitchWorld(int(event->lastWorld));
    world->ExitFromEvent();
    ASSERT_TRUE(Arrives());
  }
};

struct CandyMachine : EventVisit {
  CandyGeneratorManager* machine = nullptr;

  // The world is entered first, because the tests start with the player standing at the machine.
  void SetUp() override {
    EventVisit::SetUp();
    Enter();
    machine = game->candyGeneratorManager.get();
  }
  CandyGeneratorData& Data() { return machine->candyGeneratorData(); }
  // Clears every colour before filling the first one, so the total is exactly count, even if that
  // is more than the jar holds.
  void Fill(int count) {
    for (int& colour : Data().candyGeneratorContainer) colour = 0;
    Data().candyGeneratorContainer[0] = count;
  }
  // Time in ms until the next candy is done.
  int64_t Left() { return Data().candyGeneratorTimer->remaining; }
};
}  // namespace

TEST_F(EventVisit, BeginsOnceWithItsOwnMoneyAndLeavesThePlanetsAlone) {
  EXPECT_EQ(world->state, EventWorldState::Active);
  const double atHome = player->currentMoney;
  Enter();
  EXPECT_TRUE(world->hasJoinedEvent);
  EXPECT_EQ(event->currentMoney, 50);
  // Earned in the event world, so it goes to the event's money: 50 + 7 = 57 at the second visit,
  // which must not pay the 50 again.
  game->activityManager->AddMoney(7, true);
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  // Not less, rather than equal, because the port at home may have earned meanwhile.
  EXPECT_GE(player->currentMoney, atHome);
  Enter();
  EXPECT_EQ(event->currentMoney, 57);
  player->GetWorldData(99)->unlocked = false;  // another phone knows of the event, but not its port
  event->currentMoney = 0;
  // With the world locked, the intro counts as the first visit and pays the starting money again.
  world->ShowIntro();
  EXPECT_EQ(event->currentMoney, 50);
}

TEST_F(EventVisit, ShowsOnItsTracksOnlyLevelsThatCanBeReachedThere) {
  UIManager& ui = *game->uiManager;
  // Counts the active steps on the panel's track. There must be as many as the station has levels
  // in the current world.
  const auto expectSteps = [](const Popup& panel, int topLevel) {
    EXPECT_EQ(std::ranges::count_if(panel.object->GetAll<LevelMilestoneUIItem>(),
                                    [](auto* step) { return step->object->IsActive(); }),
              topLevel);
  };
  for (const bool isThere : {false, true}) {
    if (isThere) Enter();
    // The highest levels are asked for in each round, since they may differ between home and the
    // event world.
    const AirportLevelManager& port = *game->airportLevelManager;
    ui.ShowUpgradeTransportPopup();
    expectSteps(*ui.popupUpgradeTransportNew, port.GetTrainMaxLevel());
    for (int rocket = 0; rocket < 4; ++rocket) {
      ui.ShowUpgradeRocketPopup(rocket);
      expectSteps(*ui.popupUpgradeRocketNew, port.GetRocketMaxLevel()[rocket]);
      ui.CloseAllPanels();
    }
  }
}

TEST_F(EventVisit, WaitsWithoutABadgeOnTheMapWhereItIsNotShown) {
  Enter();
  player->GetWorldData(99)->counters[0]->buildState = BuildState::WaitingActivation;
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  // The same waiting gate makes the world ready, yet must not count for the badge.
  EXPECT_TRUE(game->worldManager->IsReadyElsewhere(99));
  EXPECT_FALSE(game->worldManager->IsProgressCompleteOnAnotherWorld());
}

TEST_F(EventVisit, PaysEveryPrizeOnce) {
  Enter();
  EventMilestoneManager& prizes = *game->eventMilestoneManager;
  const auto& all = prizes.GetAllMilestoneData();
  ASSERT_EQ(all.size(), 7u);
  EXPECT_FALSE(prizes.ClaimMilestone(all[0]));
  // Halfway between the second and the third requirement, so two prizes are unlocked and the bar
  // stands at 2.5 of 7 steps.
  world->AddTransportedPassenger((all[1].configData.requirement + all[2].configData.requirement) / 2);
  EXPECT_EQ(prizes.currentMilestoneLevel, 2);
  EXPECT_NEAR(player->eventMilestoneProgressValue, 2.5f / 7, 1e-5);
  EXPECT_TRUE(prizes.ClaimMilestone(all[0]));
  // The second claim is refused, and the candies below show that the prize was paid once.
  EXPECT_FALSE(prizes.ClaimMilestone(all[0]));
  EXPECT_EQ(event->candyA, all[0].configData.value);
  EXPECT_EQ(event->candyC, all[0].configData.value);

  event->passengerPerSec = 1000;  // the time away counts, but unlocks only with the next rocket
  // 1000 passengers a second for 3600 s. The prizes stay at two, because this call does not unlock
  // any.
  EXPECT_EQ(world->GetOfflineTransportedPassenger(hourMS), 3'600'000);
  EXPECT_EQ(prizes.GetUnlockedMilestone().size(), 2u);
  // One more passenger is enough to have the whole total checked, which now clears all seven
  // prizes.
  world->AddTransportedPassenger(1);
  EXPECT_TRUE(world->IsEventCleared());
  EXPECT_EQ(world->GetVisualMilestoneProgress(), 1);
}

TEST_F(EventVisit, CarriesPassengersAloneOnceItRunsByItself) {
  Enter();
  world->UpdatePassengerPerSec();
  EXPECT_EQ(event->passengerPerSec, 0);
  // Gate, train and rocket are all set to run by themselves. Before that the rate was 0, since
  // nobody was carried without the player.
  game->counterManager->GetAllCounterItem()[0]->isAuto = true;
  game->transportStationManager->transportStation->isAuto = true;
  game->rocketStationManager->GetRocket(0).isAuto = true;
  world->UpdatePassengerPerSec();
  const float rate = event->passengerPerSec;
  EXPECT_GT(rate, 0);

  const double wanted = game->eventMilestoneManager->GetAllMilestoneData()[0].configData.requirement;
  // Leaving makes the game write down its planned notifications, which are then read from its
  // folder.
  run.app->SetAway(true);
  run.Step();
  const std::string planned = *File::Read(run.folder.path / "services/notifications.json");
  const size_t prize = planned.find(Say("LOCALNOTIF_MILESTONE_REACHED"));
  // Looks backwards from the prize's text for the nearest delay, so it relies on the delay
  // standing before the text in the same entry. It is given in seconds: the passengers still
  // missing, divided by the rate.
  const size_t delay = planned.rfind("\"delay\":", prize) + std::string("\"delay\":").size();
  ASSERT_NE(prize, std::string::npos);
  EXPECT_NEAR(std::stod(planned.substr(delay)), (wanted - event->totalTransportedPassenger) / rate, 0.1);
  run.app->SetAway(false);
  run.Step();

  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  EXPECT_EQ(world->GetPassengerPerSec(), rate);  // not that of the port at home
}

TEST_F(EventVisit, EndsWhereverThePlayerIsAndMakesRoomForTheNext) {
  Enter();
  StaffData& manager = *game->staffManager->staffData[0];
  manager.AddExp(manager.ExpToNextLevel());
  game->staffManager->AssignManager(nullptr, &manager, 0);
  // The event's list forgets him while he still has his post, so the end must not rely on that
  // list to free him.
  event->assignedStaffIds.clear();  // a manager whom a copy from the cloud has placed there
  event->totalTransportedPassenger = 1'000'000;
  // Leads to 16 January, when the old event is over and the next has not begun.
  Restart(11 * dayMS);  // in the week between two events
  EXPECT_EQ(world->state, EventWorldState::Finish);
  EXPECT_TRUE(game->IS_IN_EVENT_WORLD);
  EXPECT_TRUE(ShowsEnd());
  EXPECT_EQ(game->eventMilestoneManager->GetUnlockedMilestone().size(), 7u);
  EXPECT_FALSE(game->staffManager->staffData[0]->IsPlaced());
  // The end has to be shown again after each start until the player has left the event.
  Restart(0);  // nothing was claimed yet
  EXPECT_TRUE(ShowsEnd());
  Leave();
  EXPECT_EQ(player->currentWorld, 0);
  // A finished event that was left cannot be entered again, so no journey begins.
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_FALSE(game->isChangingWorld);

  // This start prepares the next event: the passengers and the progress of the old one are gone,
  // and there is no end to show.
  Restart(0);
  EXPECT_EQ(world->state, EventWorldState::Countdown);
  EXPECT_EQ(event->totalTransportedPassenger, 0);
  EXPECT_EQ(player->eventMilestoneProgressValue, 0);
  EXPECT_FALSE(ShowsEnd());
  // 16 January and 7 days make 23 January, when the next event runs. The first visit brings the
  // starting money again.
  Restart(7 * dayMS);
  EXPECT_EQ(world->state, EventWorldState::Active);
  Enter();
  EXPECT_EQ(event->currentMoney, 50);
}

TEST_F(EventVisit, IsFollowedByTheNextInAGameThatStaysOpen) {
  Enter();
  world->AddTransportedPassenger(1'000'000);
  event->currentMoney = 1000;
  // Leaves an upgrade under way when the event ends. The next event must not take it over, as the
  // check of its timer below shows.
  EXPECT_TRUE(game->candyGeneratorManager->UpgradeGenerator());
  // The event times are in ms and Leave takes seconds, hence the division.
  run.Leave(float(11 * dayMS) / 1000);
  EXPECT_TRUE(ShowsEnd());
  Leave();
  EXPECT_EQ(world->state, EventWorldState::Finish);
  // Right after leaving, the state is still Finish. The countdown is expected a day later, without
  // a restart.
  run.Leave(float(dayMS) / 1000);
  run.Play(1);
  Look();
  EXPECT_EQ(world->state, EventWorldState::Countdown);
  EXPECT_EQ(event->totalTransportedPassenger, 0);
  run.Leave(float(7 * dayMS) / 1000);
  run.Play(1);
  EXPECT_EQ(world->state, EventWorldState::Active);
  Enter();
  EXPECT_EQ(event->currentMoney, 50);
  EXPECT_EQ(event->candyGeneratorData->upgradeTimerState, CandyGeneratorUpgradeTimerState::Inactive);
  EXPECT_TRUE(game->eventMilestoneManager->GetUnlockedMilestone().empty());
}

TEST_F(EventVisit, IsFollowedAtOnceByOneThatRunsAlready) {
  Enter();
  // 17 days lead to 22 January, past the week between the events, so the next one already runs
  // when the player comes back. The old end has to be shown first.
  Restart(17 * dayMS);
  EXPECT_TRUE(ShowsEnd());
  // Kept from before Leave, after which the id must be that of the new event.
  const std::string last = world->eventID;
  Leave();
  run.Play(3);
  EXPECT_EQ(world->state, EventWorldState::Active);
  EXPECT_NE(world->eventID, last);
  EXPECT_TRUE(IsVisible("buttonEventShowDetail"));
  Enter();
  Look();
  EXPECT_EQ(event->currentMoney, 50);
}

// They got lost, those of the last day with the new ones of midnight.
TEST_F(EventVisit, PaysMissionsAtItsEndThatNobodyHasClaimed) {
  Enter();
  world->StopIntro();
  // Stops 10 s before the end, so that the missions are still those of the last day when they are
  // completed.
  run.Leave(float(world->eventTimer->remaining - 10 * secondMS) / 1000);
  run.Play(1);
  EventDailyMissionManager& missions = *game->eventDailyMissionManager;
  const EventDailyMissionItemData today = missions.GetEventDailyMissionItems()[0];
  // One mission is completed by progress and one from the list directly in the save. Neither is
  // claimed, so both are owed.
  EXPECT_TRUE(missions.OnDailyMissionProgression(today.type, today.requirementValue));
  event->missionProgress->missionSaveData[3]->requirementReached = true;
  const int ofList = game->dbManager->GetEventMissionDB()[3].rewardCrystalValue;
  EXPECT_GT(ofList, 0);
  const int owed = missions.GetRewardValue(today.type) + ofList;
  run.Play(10);
  EXPECT_TRUE(ShowsEnd());

  Restart(0);  // before the window was answered
  EXPECT_TRUE(ShowsEnd());
  const int gems = player->currentGems;
  // The sum must have survived the restart, though the player has not answered the window yet.
  EXPECT_EQ(world->GetMissionGems(), owed);
  Leave();
  EXPECT_EQ(player->currentGems, gems + owed);
  // Another start must not pay the same missions again.
  Restart(0);
  EXPECT_EQ(player->currentGems, gems + owed);
}

TEST_F(EventVisit, EndsWhileItIsPlayed) {
  Enter();
  run.Leave(float(11 * dayMS) / 1000);
  run.Play(1);
  EXPECT_EQ(world->state, EventWorldState::Finish);
  EXPECT_TRUE(IsVisible("buttonBackToEarthShowDetail"));
}

// The machine sold boosters for gems until it was closed, and who was placed meanwhile stayed there for good.
TEST_F(EventVisit, EndsUnderAnOpenWindow) {
  Enter();
  world->StopIntro();
  game->uiManager->popupCandyMachine->ShowPopup();
  run.Play(1);
  // Shifts the timer by its whole rest, so the event ends while the machine's window is open. That
  // window must make way for the one at the end.
  world->eventTimer->CalibrateTime(-world->eventTimer->remaining, *game->timeManager);
  EXPECT_TRUE(ShowsEnd());
  EXPECT_FALSE(game->uiManager->popupCandyMachine->isShowing);
  StaffData& manager = *game->staffManager->staffData[0];
  manager.AddExp(manager.ExpToNextLevel());
  // Placed after the end but before the player leaves, so leaving has to free this manager as
  // well.
  game->staffManager->AssignManager(nullptr, &manager, 0);
  Leave();
  EXPECT_FALSE(manager.IsPlaced());
}

// They go with it.
TEST_F(EventVisit, SellsNothingForItsCoinsOnceItIsOver) {
  game->featureManager->UnlockFeature(Feature::IapPack);
  Enter();
  world->StopIntro();
  CounterItem& gate = *game->counterManager->GetAllCounterItem()[0];
  RocketItem& rocket = game->rocketStationManager->GetRocket(0);
  // Gate, rocket and train run by themselves, so that the time away earns something for the
  // welcome window to show.
  gate.isActive = gate.isAuto = rocket.isActive = rocket.isAuto = true;
  game->transportStationManager->transportStation->isAuto = true;
  player->packCounter = 2;  // a pack is offered at every third welcome
  Restart(11 * dayMS);
  ASSERT_TRUE(run.PlayUntil([this] { return IsVisible("popupOfflineEarning"); }));
  run.Play(1);
  for (const char* offer : {"watchVideoButton", "watchVideoButton1", "buyIAPButton"}) EXPECT_FALSE(IsVisible(offer));
  run.Click("popupOfflineEarning/closeButton1");
  // With packCounter at 2 this welcome would be the third, but the pack must stay away and the end
  // must follow.
  EXPECT_FALSE(game->uiManager->popupPromo->isShowing);
  EXPECT_TRUE(ShowsEnd());
}

TEST_F(EventVisit, SellsItsPacksOnlyWhileItIsOpenForThePlayer) {
  UIManager& ui = *game->uiManager;
  game->featureManager->UnlockFeature(Feature::IapPack);
  ui.ShowStore();
  run.Play(1);
  EXPECT_TRUE(IsVisible("starterPackRow"));
  EXPECT_FALSE(IsVisible("eventPack1Row"));
  game->featureManager->UnlockFeature(Feature::EventWorld);
  // The store is already open, so the row has to appear as soon as the feature is unlocked,
  // without another frame.
  EXPECT_TRUE(IsVisible("eventPack1Row"));
  Enter();
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());

  ui.ShowStore();
  ui.popupPromo->ShowPopup(IAPType::IAPEventStarterPack1);
  run.Play(1);
  EXPECT_TRUE(IsVisible("eventPack1Row") && IsVisible("iapPackEventNotification") && ui.popupPromo->isShowing);
  // Ends the event with the store and the offer both open. Row, badge and offer must all be gone a
  // second later, as the check joins them with "or".
  world->eventTimer->CalibrateTime(-world->eventTimer->remaining, *game->timeManager);
  run.Play(1);
  EXPECT_FALSE(IsVisible("eventPack1Row") || IsVisible("iapPackEventNotification") || ui.popupPromo->isShowing);
}

TEST_F(EventVisit, SaysWhoMayComeAndWhatStaysAtTheEnd) {
  const auto says = [this](const char* text) {
    return dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), text)).PlainText();
  };
  run.Click("buttonEventShowDetail");
  EXPECT_EQ(says("textEventCountdownSubtitle"), "Reach spaceport level 7 on Earth to join in");
  Enter();
  world->StopIntro();
  // One passenger short of the target. The share is rounded down, so it reads 99% and not 100%.
  world->AddTransportedPassenger(world->GetTargetTransportedPassenger() - 1);
  game->uiManager->popupEventMilestone->ShowPopup();
  run.Play(0.5f);
  EXPECT_EQ(says("textEventDate"), "January 1, 2026 - January 14, 2026");
  EXPECT_EQ(says("textEventProgress"), "99%");
  game->uiManager->popupEventMilestone->ClosePopup();
  run.Play(1);
  for (const auto& [left, text] : {std::pair{4 * dayMS, "Every passenger"},
                                   {2 * dayMS, "Soon candy and coins are gone"},
                                   {0 * dayMS, "Gems and luggage go home"}}) {
    // Passes the difference, so the timer ends up at exactly the wanted rest: with 4 days left, 2
    // wanted days shift it by -2.
    world->eventTimer->CalibrateTime(left - world->eventTimer->remaining, *game->timeManager);
    run.Play(1);
    if (left > 0) game->uiManager->popupEventMilestone->ShowPopup();  // at the end it comes by itself
    run.Play(1);
    EXPECT_TRUE(says("textEventCharacterBubble").starts_with(text)) << says("textEventCharacterBubble");
    game->uiManager->popupEventMilestone->ClosePopup();
    run.Play(1);
  }
}

// The guide waited for ever for a manager who had gone home.
TEST_F(EventVisit, EndsAtTheGuidesLessonToo) {
  Enter();
  world->StopIntro();
  StaffData& manager = *game->staffManager->GetStaffData("m001");
  manager.AddExp(manager.ExpToNextLevel());
  game->counterManager->GetAllCounterItem()[0]->isAuto = true;
  game->staffManager->AssignManager(nullptr, &manager, 0);
  // Marks the lesson as not yet given, so that it starts with the manager who has just been
  // placed.
  player->tutorialDatas[size_t(TutorialEvent::FirstStaffSkill)].flags = 0;
  run.Play(3);
  ASSERT_TRUE(game->tutorialManager->IsRunning(TutorialEvent::FirstStaffSkill));
  // The event ends in the middle of the lesson, which must not hold back the window at the end.
  world->eventTimer->CalibrateTime(-world->eventTimer->remaining, *game->timeManager);
  EXPECT_TRUE(ShowsEnd());
}

// The guide would point at a building that is not there, for ever.
TEST_F(EventVisit, LeavesLessonsAboutTheBuildingsAtHomeForLater) {
  Enter();
  world->StopIntro();
  game->featureManager->UnlockAllFeature();
  // The three lessons are open again and every feature is unlocked, so it is the event world alone
  // that has to hold them back.
  for (auto step : {TutorialEvent::FirstExploration, TutorialEvent::IntroRecruitment, TutorialEvent::FirstResearch})
    player->tutorialDatas[size_t(step)].flags = 0;
  run.Play(5);
  EXPECT_FALSE(game->IS_ON_UI()) << game->GetCurrentUI();
  EXPECT_FALSE(game->IS_ON_TUTORIAL());
}

TEST_F(EventVisit, SetsThreeDifferentTasksADay) {
  Enter();
  EventDailyMissionManager& missions = *game->eventDailyMissionManager;
  const auto today = missions.GetEventDailyMissionItems();
  EXPECT_NE(today[0].type, today[1].type);
  EXPECT_NE(today[1].type, today[2].type);
  EXPECT_NE(today[0].type, today[2].type);
  // Refers to the live mission, so the calls below change what it shows.
  EventDailyMissionItemData& first = today[0];
  EXPECT_FALSE(missions.ClaimDailyMission(first, {}));
  // Two more than required still complete the mission. After that further progress is refused, and
  // so is a second claim.
  EXPECT_TRUE(missions.OnDailyMissionProgression(first.type, first.requirementValue + 2));
  EXPECT_FALSE(missions.OnDailyMissionProgression(first.type, 1));
  const int gems = player->currentGems;
  EXPECT_TRUE(missions.ClaimDailyMission(first, {}));
  EXPECT_FALSE(missions.ClaimDailyMission(first, {}));
  EXPECT_EQ(player->currentGems - gems, missions.GetRewardValue(first.type));

  // An hour later it is still the same day, so the claim must be remembered. The 14 hours after
  // that lead into the next day with new missions.
  Restart(hourMS);
  EXPECT_TRUE(game->eventDailyMissionManager->GetEventDailyMissionItems()[0].claimed);
  run.Leave(14 * 3600);
  run.Play(1);
  EXPECT_FALSE(game->eventDailyMissionManager->GetEventDailyMissionItems()[0].completed);
}

// ---- the candy machine

TEST_F(CandyMachine, MakesEveryCandyOnceWhateverHappens) {
  EXPECT_EQ(machine->GetMaxCapacity(), 20);
  const int first = machine->GetTotalProducedCandies();
  // A candy takes 60 s, so five and a half minutes make five, and the sixth is half done.
  run.Leave(5 * 60 + 30);
  EXPECT_EQ(machine->GetTotalProducedCandies() - first, 5);
  for (int i = 0; i < 3; ++i) {
    run.Play(11);  // it saves meanwhile
    // The game is replaced without having been told that it is left, so it goes on from what it
    // saved by itself.
    run.Start();   // killed
    ASSERT_TRUE(run.IsReady());
    Look();
  }
  // Look does not renew this pointer, and the old machine went with its game.
  machine = game->candyGeneratorManager.get();
  // 330 s and three times 11 s make about six candies. One given at every start would make eight,
  // which the tolerance does not allow.
  EXPECT_NEAR(machine->GetTotalProducedCandies() - first, 6, 1);
  run.Leave(3600);
  run.Play(1);
  // An hour would make 60, but the jar stops at 20.
  EXPECT_EQ(machine->GetTotalProducedCandies(), 20);

  // The jar is full, so its total stays at 20. The gift is not lost, as the claim below brings 21.
  machine->ProduceCandy(CandyType::Red);  // the guide's gift
  EXPECT_EQ(machine->GetTotalProducedCandies(), 20);
  machine->ClaimCandies();
  EXPECT_EQ(machine->GetTotalProducedCandies(), 0);
  EXPECT_EQ(event->candyA + event->candyB + event->candyC, 21);
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  run.Leave(600);
  Enter();
  // The machine worked on during the ten minutes at home.
  EXPECT_NEAR(machine->GetTotalProducedCandies(), 10, 1);
}

TEST_F(CandyMachine, GoesOnAsBeforeWhenTheConnectionComesBack) {
  Fill(0);
  const int64_t began = game->timeManager->now, left = Left();
  run.Play(8);  // it saved before
  run.main->OnInternetAvailabilityChanged("0");
  run.Play(1);
  run.main->OnInternetAvailabilityChanged("1");
  run.Click("reconnectButton");
  // The timer must have lost as much as the game's time has gained. Going back to the save when
  // the connection returns would bring lost seconds back.
  EXPECT_NEAR(left - Left(), game->timeManager->now - began, 100);
}

TEST_F(CandyMachine, IsFasterAndLargerWithItsBoosters) {
  player->currentGems = 1000;
  run.Play(30);
  const int64_t left = Left();
  EXPECT_TRUE(machine->PurchaseBoosterGeneratorSpeed(false));
  // Refused while the first one runs, so the 50 gems are paid once.
  EXPECT_FALSE(machine->PurchaseBoosterGeneratorSpeed(false));
  EXPECT_EQ(player->currentGems, 950);
  // The candy already under way gets faster too: half of its remaining time is left.
  EXPECT_NEAR(Left(), left / 2, 100);

  Fill(20);
  EXPECT_TRUE(machine->PurchaseBoosterGeneratorCapacity(true));
  EXPECT_EQ(machine->GetMaxCapacity(), 40);
  Fill(30);
  // An hour and a second, after which the larger jar is gone. The 30 candies in it must stay,
  // though it now holds 20.
  run.Leave(3601);
  run.Play(1);
  EXPECT_EQ(machine->GetMaxCapacity(), 20);
  EXPECT_GE(machine->GetTotalProducedCandies(), 30);
}

TEST_F(CandyMachine, GoesOnWhenItsJarHasShrunkMeanwhile) {
  EXPECT_TRUE(machine->PurchaseBoosterGeneratorCapacity(true));
  Fill(30);
  machine->StartCandyGenerator();
  Timer& booster = *Data().generatorCapacityBoosterTimer;
  // Leaves the booster 15 s, so it ends while the player is at home and the jar holds more than it
  // may.
  booster.ReduceDuration(booster.remaining - 15'000, *game->timeManager);
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  run.Play(15);  // less than a candy takes
  Enter();
  EXPECT_EQ(machine->GetTotalProducedCandies(), 30);
  machine->ClaimCandies();
  // Once the jar has been emptied, the machine must start again by itself: one candy in 61 s.
  run.Play(61);
  EXPECT_EQ(machine->GetTotalProducedCandies(), 1);
}

TEST_F(CandyMachine, GrowsByALevelThatIsPaidOrderedAndInstalled) {
  // The 50 coins from the start do not pay for it. The price is 800, charged once: 1000 - 800 =
  // 200.
  EXPECT_FALSE(machine->UpgradeGenerator());
  event->currentMoney = 1000;
  EXPECT_TRUE(machine->UpgradeGenerator());
  EXPECT_FALSE(machine->UpgradeGenerator());
  EXPECT_EQ(event->currentMoney, 200);
  // The ordered upgrade cannot be installed before its time is up.
  EXPECT_FALSE(machine->ClaimGenerateUpgrade(false));
  // A full jar stops the machine. The new level makes room for 26, so the timer has to be running
  // again after the installation.
  Fill(20);
  run.Play(61);
  EXPECT_TRUE(machine->ClaimGenerateUpgrade(false));
  EXPECT_FALSE(machine->ClaimGenerateUpgrade(false));
  EXPECT_EQ(Data().level, 2);
  EXPECT_EQ(machine->GetMaxCapacity(), 26);
  EXPECT_GT(Left(), 0);
  event->currentMoney = 1e6;
  player->currentGems = 1000;
  EXPECT_TRUE(machine->UpgradeGenerator());
  // Paying gems skips the wait and installs the level at once, with no claim after it.
  EXPECT_TRUE(machine->AutoFinishGeneratorUpgradeTimer());
  EXPECT_EQ(Data().level, 3);
  EXPECT_LT(player->currentGems, 1000);
}
