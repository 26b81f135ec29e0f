/*
 * Plays a running port and checks the panels of its gates, train and rockets, together with the
 * port's progress window and the gem offer. The tests set levels and wallet directly on the game's
 * data, open a panel through the UIManager, tap buttons by field name and compare figures, marks
 * and money. Levels written straight into an item skip the game's own steps, so some tests call
 * RefreshData or an upgrade method afterwards. Play lets animations and timers run; where a wait
 * would be long, the timer is moved instead.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "PlayedGame.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "core/worlds/WorldSwitch.h"
#include "departures/TripMilestone.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/script/TapPoint.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/GemOfferManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialEvent.h"
#include "ui/Spot.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/TransportMilestoneUI.h"
#include "ui/panels/UpgradeCounterPopupNew.h"
#include "ui/panels/UpgradeRocketPopupNew.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

namespace {

// A player who has finished the tutorial, with a wallet to spend.
struct StationPanels : testing::Test, PlayedGame {
  StationPanels() {
    // Marks each tutorial event as done. Tests about a new player assign empty entries again.
    player->tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
    player->currentMoney = 1000;
    player->currentGems = 100;
  }
  template <class T>
  static T& Field(const Component& owner, std::string_view name) {
    // There is no check for a missing name: the field must exist, and its object must carry a T.
    const auto found = std::ranges::find(owner.fields, name, &Component::Field::name);
    return *found->object->template Get<T>();
  }
  static void Tap(const Component& owner, std::string_view button) {
    // Calls the button itself instead of going through the pointer, so it makes no difference here
    // where the button is or what lies over it.
    Field<Button>(owner, button).Down();
    Field<Button>(owner, button).Up();
  }

  UIManager& ui = *game->uiManager;
};

}  // namespace

TEST_F(StationPanels, AGateIsPaidOnceHoweverFastItIsTapped) {
  ui.ShowUpgradeCounterPopup(1);
  const CounterRow& row = *ui.popupUpgradeCounterNew->GetCounterRow(1);
  const CounterItem& gate = game->counterManager->GetCounterItem(1);
  // Read before the tap, because the cost belongs to the gate's present level and state.
  const double price = gate.GetUpgradeCost().moneyCost;
  Tap(row, "buttonNew");
  // Finds the gate already under construction; the wallet below shows that the price was taken
  // once.
  Tap(row, "buttonNew");
  EXPECT_EQ(gate.buildState, BuildState::Building);
  EXPECT_EQ(player->currentMoney, 1000 - price);

  // buildTime is in milliseconds and Play takes seconds; the extra second carries it past the end.
  Play(float(gate.buildTime) / 1000 + 1);
  Tap(row, "buttonActivateOpen");
  // Must not count as an upgrade of the gate that has just opened, so the level stays at 1.
  Tap(row, "buttonActivateOpen");
  EXPECT_TRUE(gate.isActive);
  EXPECT_EQ(gate.level, 1);
}

TEST_F(StationPanels, OnlyTheFirstGateIsFree) {
  // Back to a player who has done nothing of the tutorial and has no money, the case in which the
  // first gate costs nothing.
  player->tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {});
  player->currentMoney = 0;
  ui.ShowUpgradeCounterPopup(0);
  Tap(*ui.popupUpgradeCounterNew->GetCounterRow(0), "buttonNew");
  EXPECT_EQ(game->counterManager->GetCounterItem(0).buildState, BuildState::Building);
  ui.menuHandler->Close();  // with the back key
  // With an empty wallet even a price of 1 is refused, so the gift did not carry over to the next
  // purchase.
  EXPECT_FALSE(game->activityManager->Buy(1));
}

TEST_F(StationPanels, RedrawNothingWhenNothingHasChanged) {
  const auto expectStill = [](auto& panel) {
    const Widget& sheet = *panel.rectTransform;
    // The first round settles whatever is still pending. Only the second is measured: refreshing
    // with unchanged data must leave the count of Looks as it was.
    panel.RefreshAll();
    sheet.LayOut();
    const unsigned before = sheet.Looks();
    panel.RefreshAll();
    sheet.LayOut();
    EXPECT_EQ(sheet.Looks(), before) << panel.object->name;
  };
  ui.ShowUpgradeCounterPopup(0);
  Play(1);
  expectStill(*ui.popupUpgradeCounterNew);
  ui.ShowUpgradeRocketPopup(0);
  Play(1);
  expectStill(*ui.popupUpgradeRocketNew);
}

TEST_F(StationPanels, PromiseNothingAboveTheTopLevel) {
  const auto expectNext = [](const Component& panel, std::initializer_list<const char*> figures, bool shown) {
    for (const char* figure : figures) EXPECT_EQ(Field<Widget>(panel, figure).IsActive(), shown) << figure;
  };
  const AirportLevelManager& port = *game->airportLevelManager;
  CounterItem& gate = game->counterManager->GetCounterItem(0);
  RocketItem& rocket = game->rocketStationManager->GetRocket(0);
  gate.isActive = rocket.isActive = true;
  // First one level below the top, where the figures for the next level are shown, then at the
  // top, where they are hidden. The count itself serves as the flag, and this order lets the
  // levels rise from one round to the next.
  for (const int missing : {1, 0}) {
    gate.level = port.GetCounterMaxLevel()[0] - missing;
    gate.RefreshData();
    ui.ShowUpgradeCounterPopup(0);
    expectNext(*ui.popupUpgradeCounterNew->GetCounterRow(0), {"nextTicketText"}, missing);

    game->transportStationManager->transportStation->UpgradeTolevel(port.GetTrainMaxLevel() - missing);
    ui.ShowUpgradeTransportPopup();
    expectNext(*ui.popupUpgradeTransportNew, {"nextTransportCapacityText", "nextPassengerPerMinText"}, missing);

    rocket.level = port.GetRocketMaxLevel()[0] - missing;
    rocket.RefreshData();
    ui.ShowUpgradeRocketPopup(0);
    expectNext(*ui.popupUpgradeRocketNew, {"nextCapacityText", "nextPassengerPerMinText", "nextProcessTimeText"},
               missing);
  }
}

TEST_F(StationPanels, CountThePassengersWhoReallyTravel) {
  TransportStationItem& line = *game->transportStationManager->transportStation;
  RocketItem& rocket = game->rocketStationManager->GetRocket(0);
  line.isAuto = rocket.isAuto = rocket.isActive = true;
  // Enough waiting passengers that trips should not leave short of people, as the panels' figures
  // are compared with what is really carried.
  line.passengerInStation = game->rocketStationManager->rocketStation->passengerInStation = 10'000;
  game->transportStationManager->PrepareTransport(true, false);
  game->rocketStationManager->PrepareRocket(0, true, false);
  Play(60);  // until the first ones have gone
  // A reference to counters that go on rising, so the values at the start are copied and
  // subtracted later.
  const TrackingDataGamePlay& counted = GamePlayData(*game);
  const int byTrain = counted.trainPassengerWasDepart, byRocket = counted.rocketPassengerWasTravel[0];
  constexpr int kMinutes = 20;
  Play(kMinutes * 60);
  const auto expectPerMinute = [](const Component& panel, std::string_view figure, int passengers) {
    const double perMinute = double(passengers) / kMinutes;
    // Compares as a ratio and allows 4 percent, since trips do not end exactly with the minute.
    // With 2,000 passengers in 20 minutes the real rate is 100, and a panel showing 96 to 104
    // passes. stod reads the leading number and ignores what follows it.
    EXPECT_NEAR(std::stod(Field<Text>(panel, figure).PlainText()) / perMinute, 1, 0.04) << figure;
  };
  ui.ShowUpgradeTransportPopup();
  expectPerMinute(*ui.popupUpgradeTransportNew, "passengerPerMinCountText", counted.trainPassengerWasDepart - byTrain);
  ui.ShowUpgradeRocketPopup(0);
  for (const char* figure : {"passengerPerMinText", "totalPaxCount"})
    expectPerMinute(*ui.popupUpgradeRocketNew, figure, counted.rocketPassengerWasTravel[0] - byRocket);
}

TEST_F(StationPanels, NameThePortsLevelThatUnlocksTheirNext) {
  AirportLevelData& port = *game->airportLevelManager->CurrentAirportLevelData;
  RocketItem& rocket = game->rocketStationManager->GetRocket(0);
  port.level = 7;
  rocket.isActive = true;
  rocket.level = 8;  // also the highest of the port's level 8
  ui.ShowUpgradeRocketPopup(0);
  EXPECT_EQ(Field<Text>(*ui.popupUpgradeRocketNew, "upgradeLockedText").PlainText(),
            "Reach spaceport level 9 on Earth");
  port.level = 21;
  // Here too the port's very next level, 22, would not be enough for a line that is already at 22,
  // so the text has to name 23.
  game->transportStationManager->transportStation->UpgradeTolevel(22);
  ui.ShowUpgradeTransportPopup();
  EXPECT_EQ(Field<Text>(*ui.popupUpgradeTransportNew, "upgradeLockedText").PlainText(),
            "Reach spaceport level 23 on Earth");
}

TEST_F(StationPanels, ThePortsNextLevelIsAnnouncedWhateverItsLastGoalIsOnceTheyHaveGone) {
  const AirportLevelManager& port = *game->airportLevelManager;
  port.CurrentAirportLevelData->level = 3;  // its first gate must reach level 40, which brings no milestone
  player->currentMoney = 1e12;
  const AirportLevelDb& goals = port.GetCurrentAirportLevelDb();
  for (int i = 0; i < 4; ++i) {
    CounterItem& gate = game->counterManager->GetCounterItem(i);
    gate.isActive = true;
    // Meets the goal of each gate except the first, which stays one level short. The single tap on
    // its upgrade button below then completes the last goal.
    gate.UpgradeToLevel(goals.requirementCounter[i] - (i == 0));
  }
  game->transportStationManager->transportStation->UpgradeTolevel(goals.requirementTrain);
  game->rocketStationManager->rocketStation->UpgradeToLevel(0, goals.requirementRocket[0]);
  ui.ShowUpgradeCounterPopup(0);
  Play(1);
  EXPECT_FALSE(Names::FindVisible(app->engine.Root(), "buttonOpenPlanetProgress"));
  Tap(*ui.popupUpgradeCounterNew->GetCounterRow(0), "buttonUpgrade");
  Play(1);
  EXPECT_TRUE(Names::FindVisible(app->engine.Root(), "buttonOpenPlanetProgress"));

  // Looks for the button under the HUD's notice only, as the panel shows one of the same name
  // while it is open.
  const auto isAnnounced = [this] {
    return Names::FindVisible(app->engine.Root(), "hudNotifPlanetProgress/buttonOpenPlanetProgress") != nullptr;
  };
  // In the first round the port could rise but has not, so the notice appears once the panel has
  // closed and goes when it opens again. In the second the level is raised while the panel is
  // open, and closing it must announce nothing.
  for (const bool isRisen : {false, true}) {
    EXPECT_FALSE(isAnnounced());
    if (isRisen) ++port.CurrentAirportLevelData->level;
    ui.menuHandler->Close();
    Play(1);
    EXPECT_EQ(isAnnounced(), !isRisen);
    ui.ShowUpgradeCounterPopup(0);
    Play(1);
  }
}

TEST_F(StationPanels, TheGemOfferStaysInTheScreenAndItsPriceAwayFromTheFinger) {
  const Cost stones(0, 1, 0, 0, 0);
  InstantUpgradeInfoPopup& offer = *ui.popupInstantUpgrade;
  const Widget &screen = *offer.rectTransform, &bubble = Field<Widget>(offer, "bubble");
  // Close to one edge, close to the opposite one and in the middle, so the bubble cannot simply
  // keep to one side of its button.
  for (const float height : {0.1f, 0.95f, 0.5f}) {
    const Widget& button = AddSpot(app->engine, {0.5f, height});
    offer.ShowPopup(button, stones, stones, 0, {}, "", "");
    Play(0.5f);
    EXPECT_GE(bubble.Area().low.y, screen.Area().low.y) << height;
    EXPECT_LE(bubble.Area().high.y, screen.Area().high.y) << height;
    // The finger that opened the offer is still over the button; a bubble lying there could be
    // accepted by mistake.
    EXPECT_FALSE(bubble.Covers(button.ScreenPosition())) << height;
  }
}

TEST_F(StationPanels, TheGemOfferStaysWhileAFingerIsAnywhereOnItsButton) {
  const Cost stones(0, 1, 0, 0, 0);
  Widget& button = AddSpot(app->engine, {0.65f, 0.5f});
  button.SetSize({630, 124});
  ui.popupInstantUpgrade->ShowPopup(button, stones, stones, 0, {}, "", "");
  Play(0.5f);
  // On a button 630 wide these points lie 31.5 and 598.5 from its start, near the ends, where a
  // check around its middle would fail.
  for (const float along : {0.05f, 0.95f}) {
    app->engine.input.Down(0, button.ToScreen() * vec3(button.Size() * vec2(along, 0.5f), 1));
    Play(0.5f);
    EXPECT_TRUE(Names::FindVisible(app->engine.Root(), "buttonAcceptOffer")) << along;
    app->engine.input.Up(0, vec2(0));
    Play(0.1f);
  }
}

TEST_F(StationPanels, ThePortRisesAsSoonAsTheMoneyIsThere) {
  // Gates, train and rocket are put at levels that satisfy the port's goals, which leaves money as
  // the only thing missing.
  for (int gate : {0, 1}) {
    game->counterManager->GetCounterItem(gate).isActive = true;
    game->counterManager->GetCounterItem(gate).level = 10;
  }
  game->transportStationManager->transportStation->level = 2;
  game->rocketStationManager->GetRocket(0).isActive = true;
  game->rocketStationManager->GetRocket(0).level = 2;
  const PopupPlanetProgress& window = *ui.popupPlanetProgress;
  ui.popupPlanetProgress->ShowPopup();
  EXPECT_FALSE(Field<Button>(window, "buttonUpgrade").IsInteractable());
  // The window stays open, so its button must react to the money itself and not only when it is
  // shown.
  game->activityManager->AddMoney(2000, true);
  EXPECT_TRUE(Field<Button>(window, "buttonUpgrade").IsInteractable());
}

TEST_F(StationPanels, TheWayToAMissingGateLeadsToWhatHasToBeDoneFirst) {
  CounterManager& hall = *game->counterManager;
  main->userData->rateApp = true;
  player->currentMoney = 1e9;
  player->redStone = 2;
  game->airportLevelManager->CurrentAirportLevelData->level = 5;
  for (int i = 0; i < 4; ++i) {
    hall.GetCounterItem(i).level = 60;
    hall.UpgradeCounter(hall.GetCounterItem(i));
  }
  // Starts each time from the gates' panel with the progress window over it, and follows the
  // button that leads to the missing gate. TapPoint::Of throws if the place cannot be tapped,
  // which is how a wrong destination shows.
  const auto expectWayTo = [&](const char* place) {
    ui.ShowUpgradeCounterPopup(0);
    ui.popupPlanetProgress->ShowPopup();  // over the panel
    Play(1);
    Tap(*ui.popupPlanetProgress, "buttonSeeCounter");
    Play(2);
    EXPECT_NO_THROW(TapPoint::Of(app->engine, place)) << place;
  };
  // The four destinations follow the extension of the hall: ordering it, skipping the wait while
  // it is built, opening it when finished and, with the room there, buying the gate.
  expectWayTo("counterStation/buttonUpgrade");
  Tap(*hall.counterStation, "buttonUpgrade");
  expectWayTo("counterStation/skipButton");
  // Moves the timer by the whole building time, so the work is over without playing through it.
  hall.GetExpandCounterStationTimer()->CalibrateTime(-hall.expandBuildDuration, *game->timeManager);
  expectWayTo("expandStationFinishedClick");
  hall.ExpandCounterStation();
  expectWayTo("popupUpgradeCounterNew/buttonNew");
}

TEST_F(StationPanels, AllThatCanBeRaisedIsMarkedWhenThePortRisesAndAfterAFlight) {
  CounterItem& gate = game->counterManager->GetCounterItem(0);
  game->counterManager->UpgradeCounter(gate);
  gate.level = 10;
  game->transportStationManager->transportStation->level = 2;
  game->rocketStationManager->GetRocket(0).isActive = true;
  game->rocketStationManager->GetRocket(0).level = 2;
  player->currentMoney = 1e9;
  // Asks for the station objects at each call instead of keeping them, so the count after the
  // flight is about the stations that stand there then.
  const auto marks = [this] {
    const Component* const stations[] = {&game->counterManager->GetCounterObject(0),
                                         game->transportStationManager->transportStationObject,
                                         game->rocketStationManager->rocketStationObject};
    return std::ranges::count_if(stations,
                                 [](auto* station) { return Field<Widget>(*station, "upgradeIndicator").IsActive(); });
  };
  // Adds nothing and only makes the game look at the money again. The wallet is full, so it is the
  // port's level that holds the three stations back.
  game->activityManager->AddMoney(0, true);
  EXPECT_EQ(marks(), 0);
  game->airportLevelManager->PurchaseAirportLevelAutoFinish();
  EXPECT_EQ(marks(), 3);
  game->worldSwitch->SwitchWorld(0);
  ASSERT_TRUE(PlayUntil([this] { return !game->isChangingWorld; }));
  EXPECT_EQ(marks(), 3);
}

TEST_F(StationPanels, AGateIsMarkedAsLongAsABoostMakesItCheapEnough) {
  CounterItem& gate = game->counterManager->GetCounterItem(0);
  player->currentMoney = 0;
  game->counterManager->UpgradeCounter(gate);
  // Half the price is too little at first. The boost takes off 75 percent: at a price of 100 the
  // wallet holds 50 and the gate then costs 25, so the mark must appear, and go when the boost is
  // removed.
  player->currentMoney = gate.GetUpgradeCost().moneyCost / 2;
  const auto& mark = Field<Widget>(game->counterManager->GetCounterObject(0), "upgradeIndicator");
  EXPECT_FALSE(mark.IsActive());
  const Buff boost(Buff::Effect::ReduceUpgradePrice, Buff::Scope::All, 75, Buff::Target::Counter, 0);
  auto timer = std::make_shared<Timer>();
  timer->Set(60'000, game->timeManager->now, *game->timeManager);
  game->buffManager->AddTemporaryBuff("boost", boost, timer, {}, false);
  EXPECT_TRUE(mark.IsActive());
  game->buffManager->RemoveTemporaryBuff("boost");
  EXPECT_FALSE(mark.IsActive());
}

TEST_F(StationPanels, SeeOresThatComeWhileTheyAreOpen) {
  game->transportStationManager->transportStation->level = 11;  // the next one asks for ores
  ui.ShowUpgradeTransportPopup();
  const Text& price = Field<Text>(*ui.popupUpgradeTransportNew, "oresPriceText");
  // A copy of the words, as the text itself is expected to change while the panel stays open.
  const std::string missing = price.GetText();
  game->activityManager->AddStone("Test", 9, 9, 9, 9);
  EXPECT_NE(price.GetText(), missing);
}

TEST_F(StationPanels, ARocketIsForSaleUntilItIsOrdered) {
  const Text& state = Field<Text>(*ui.popupUpgradeRocketNew, "levelText");
  // Ores, money and the port's level are provided first, so that the order is the only thing
  // between the rocket and its building.
  game->activityManager->AddStone("Test", 9, 9, 9, 9);
  player->currentMoney = 1e6;
  game->airportLevelManager->CurrentAirportLevelData->level = 9;
  ui.ShowUpgradeRocketPopup(1);
  EXPECT_EQ(state.GetText(), "For sale");
  Tap(*ui.popupUpgradeRocketNew, "buildButton");
  EXPECT_EQ(state.GetText(), "Building");
  Play(1);
  // A day taken off the timer ends the building at once; the short Play then lets the panel notice
  // it.
  game->rocketStationManager->GetRocket(1).buildTimer->CalibrateTime(-TimeUtil::dayMS, *game->timeManager);
  Play(0.5f);
  EXPECT_EQ(state.GetText(), "Ready!");
}

TEST_F(StationPanels, TheQuestionToSkipGoesWhenThePartsArrive) {
  game->transportStationManager->StartBuildTrain();
  game->transportStationManager->SkipWaitingUpgrade({});
  Play(1);
  EXPECT_TRUE(ui.popupConfirm->isShowing);
  // Plays through the building time with the question left unanswered. It has to close by itself,
  // and the gems below are untouched because nobody agreed to pay.
  Play(float(game->transportStationManager->GetBuildTime()) / 1000);
  EXPECT_FALSE(ui.popupConfirm->isShowing);
  EXPECT_EQ(player->currentGems, 100);
}

TEST_F(StationPanels, GemsReplaceNoMoneyBeforeThePortEarnsByItself) {
  const Cost money(1, 0, 0, 0, 0);
  // The answer -1 means that there is no price in gems, which is different from a price of 0.
  EXPECT_EQ(game->gemOfferManager->GetCrystalPriceToFinishProcess(money, 0), -1);
}

TEST_F(StationPanels, AnOfferStaysWholeWhenTheNextOneCannotBeMade) {
  InstantUpgradeInfoPopup& bubble = *ui.popupInstantUpgrade;
  const Widget& button = AddSpot(app->engine, {0.5f, 0.5f});
  std::string bought;
  // Each purchase appends its name, so one made twice would read "firstfirst" and one with the
  // wrong action would show the other name.
  const auto offer = [&](const char* name, const Cost& missing) {
    bubble.ShowPopup(
        button, missing, missing, 0, [&bought, name] { bought += name; }, "Rocket", name);
  };
  offer("first", Cost(0, 1, 0, 0, 0));
  Play(0.5f);
  // This offer cannot be made, so the bubble must keep the action and the price of the first one.
  // The two taps below then buy that once, for 42 gems.
  offer("dear", Cost(0, 500, 0, 0, 0));
  Tap(bubble, "buttonAcceptOffer");
  Tap(bubble, "buttonAcceptOffer");
  EXPECT_EQ(bought, "first");
  EXPECT_EQ(player->currentGems, 100 - 42);

  Play(0.5f);
  offer("late", Cost(0, 1, 0, 0, 0));
  // A withdrawn offer must not be accepted afterwards, even though the tap reaches its button
  // directly.
  bubble.Withdraw();
  Play(0.5f);
  Tap(bubble, "buttonAcceptOffer");
  EXPECT_EQ(bought, "first");
}

TEST_F(StationPanels, ATrackFindsTheStepInForceWhereLevelsAreLeftOut) {
  auto& track = Field<TransportMilestoneUI>(*ui.popupUpgradeTransportNew, "transportMilestoneUI");
  const auto shown = [&track] {
    return std::ranges::count_if(track.object->GetAll<LevelMilestoneUIItem>(),
                                 [](auto* item) { return item->object->IsActive(); });
  };
  // Level 7 has no step of its own, so the one from level 5 is in force, the second of three, and
  // the line is 130 long. At level 12 the third step, from level 9, is in force and the line grows
  // to 260.
  track.Reset(*game, 7, 12,
              std::vector<TripMilestone>{{.level = 1}, {.level = 5, .visualProgressLevel = 1}, {.level = 9}});
  EXPECT_EQ(shown(), 3);
  EXPECT_EQ(Field<Widget>(track, "activeLine").Size().x, 130);
  track.UpgradeMilestone(12);
  Play(1);
  EXPECT_EQ(Field<Widget>(track, "activeLine").Size().x, 260);
  // Reset with a single step must also hide the two items left from the longer track.
  track.Reset(*game, 1, 12, std::vector<TripMilestone>{{.level = 1}});
  EXPECT_EQ(shown(), 1);
}

TEST_F(StationPanels, SurviveHastyTabs) {
  // In the order of the tab numbers, so that panels[tab] is the panel SlideToPanel(tab) leads to.
  const std::array<Popup*, 3> panels{ui.popupUpgradeCounterNew, ui.popupUpgradeTransportNew, ui.popupUpgradeRocketNew};
  panels[0]->ShowPopup();
  for (const std::vector<int>& tabs : {std::vector{1}, {2, 1}, {0, 1, 0}, {2, 0}, {1, 2, 0, 1}}) {
    for (int tab : tabs) {
      ui.SlideToPanel(tab);
      // Far shorter than the second given below for settling, so the next tab is chosen while the
      // panels are still moving. The game must count as being on a window throughout.
      Play(0.05f);
      EXPECT_TRUE(game->IS_ON_UI());
    }
    Play(1);
    // Only the last tab chosen wins: after {1, 2, 0, 1} the train's panel shows, and the other two
    // are switched off, not just out of sight.
    for (Popup* panel : panels) {
      EXPECT_EQ(panel->isShowing, panel == panels[tabs.back()]);
      EXPECT_EQ(panel->object->IsActive(), panel->isShowing);
    }
  }
  game->OnBackButtonPressed();  // the frame leaves
  Play(0.1f);
  ui.ShowUpgradeTransportPopup();
  Play(1);
  // Looks at the parents as well, because the end of the frame's interrupted leaving could switch
  // off the frame around a panel that is itself active.
  EXPECT_TRUE(panels[1]->object->IsActiveInTree());

  ui.SlideToPanel(0);
  // The key comes while the panels are sliding; the slide must not bring the frame back after it
  // has closed.
  game->OnBackButtonPressed();
  Play(1);
  EXPECT_FALSE(game->IS_ON_UI());
  EXPECT_FALSE(ui.menuHandler->object->IsActive());
}
