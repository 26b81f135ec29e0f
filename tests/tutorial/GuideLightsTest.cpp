/*
 * Plays the tutorial in a running game and checks where its spotlight, arrow and words lead the
 * taps of a player. Guided loads a story by name, leaves one tutorial step open and then acts as
 * the player: it presses, swipes and goes back through the engine's input while game time is
 * played forward. What is on the screen is looked up by name among the visible widgets, so a test
 * can wait for a light, sample what takes a finger inside it and tap that. The results are read
 * from the window shown, the step's done mark or the position of the view.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/UserData.h"
#include "departures/rockets/RocketItem.h"
#include "engine/base/Enum.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Text.h"
#include "engine/script/TapPoint.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterManager.h"
#include "popups/worlds/PopupMap.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/account/PopupSetting.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialUI.h"
#include "ui/frame/UIManager.h"

namespace {

// Somebody to whom the guide has only this step left to show.
struct Guided : RunningGame {
  // The order counts: the save can only be edited once userData exists, and the edits are made
  // before IsReady() lets the game go on. The manager "m001" comes last because it is unlocked
  // through the running game's staffManager and not through the save.
  Guided(const char* story, TutorialEvent step, ivec2 size = {1080, 1920}) : RunningGame(Later()) {
    StartLike(story, size);
    PlayUntil([this] { return main->userData != nullptr; });
    PlayerData& player = *main->userData->gameplayData;
    // An entry with flags = 1 counts as done, so the blank entry written next leaves exactly one
    // step open.
    player.tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
    player.tutorialDatas[size_t(step)] = {};
    player.worldData[0]->transportStation->passengerInStation = 5;
    player.worldData[0]->rocketStation->passengerInStation = 1;
    if (step == TutorialEvent::FirstTapQueue) player.currentMoney = 0;
    // This step is played in the world at index 2, with its train station and first rocket already
    // automatic.
    if (step == TutorialEvent::EventResearch) {
      player.currentWorld = player.worldData[2]->id;
      player.worldData[2]->transportStation->isAuto = true;
      player.worldData[2]->rocketStation->rocketItems[0]->isAuto = true;
    }
    IsReady();
    if (step == TutorialEvent::FirstStaffManager) main->gameManager->staffManager->UnlockManager("m001");
  }
  // One Step() between press and release lets the game see them apart. The pause that follows
  // gives windows time to open; tests of quick tapping pass a shorter one, such as 0.1 seconds.
  void Tap(vec2 at, float pause = 1) {
    app->engine.input.Down(0, at);
    Step();
    app->engine.input.Up(0, at);
    Play(pause);
  }
  // Moves sideways only. With way = 0 the finger stays where it is, which makes a slow tap of 0.15
  // seconds, and each call takes about 0.25 seconds in all.
  void Swipe(vec2 from, float way) {
    Input& fingers = app->engine.input;
    fingers.Down(0, from);
    Play(0.05f);
    fingers.Move(0, from + vec2(way, 0));
    Play(0.1f);
    fingers.Up(0, from + vec2(way, 0));
    Play(0.1f);
  }
  // Gives null when nothing visible has that name, so it also answers whether the thing is there.
  // The cast is unchecked: the name has to belong to a Widget.
  const Widget* Seen(const char* name) {
    return static_cast<const Widget*>(Names::FindVisible(app->engine.Root(), name));
  }
  // Listens until there is something to tap.
  bool ComesToLight() {
    // Each round plays a second before it looks. Words that show "tapMark" are tapped away, and a
    // spotlight counts only once "blockOverlay" is gone. After 15 rounds without one the answer is
    // false, which the loops below take as the end of the lights.
    for (int seconds = 0; seconds < 15; ++seconds) {
      Play(1);
      if (Seen("tapMark"))
        Tap({540, 960});
      else if (Seen("spotlight") && !Seen("blockOverlay"))
        return true;
    }
    return false;
  }
  void TapLight() {
    // A failed ASSERT leaves only this method, and the calling test goes on after it. The wait
    // also plays at least one more second when the light is already there.
    ASSERT_TRUE(ComesToLight());
    Tap(Seen("spotlight")->ScreenPosition());
  }
  // A point for each thing there that takes a finger, besides the guide.
  std::vector<vec2> PlacesOn(const Widget& area) {
    // The area is sampled at 24 x 24 = 576 points, so something smaller than a cell can be missed.
    // Points lie in the middle of their cells: i = 25 is column 1, row 1, at a share of 1.5 / 24 =
    // 0.0625 both ways.
    constexpr int kGrid = 24;
    std::map<int, std::vector<vec2>> things;
    for (int i = 0; i < kGrid * kGrid; ++i) {
      const vec2 share = (vec2(i % kGrid, i / kGrid) + 0.5f) / float(kGrid);
      const vec2 at = area.ToScreen() * vec3(share * area.Size(), 1);
      const Hit hit = app->engine.pointer.At(at);
      // Hits on the guide's own object are left out. The rest are grouped by the object that
      // receives the touch, so a label and the button that answers for it count as one thing. The
      // map sorts by object id, which sets the order of the places returned.
      if (hit && hit.object != main->gameManager->uiManager->tutorialUI->object)
        things[(hit.receiver ? hit.receiver->object : hit.object)->id].push_back(at);
    }
    std::vector<vec2> places;
    for (auto& [id, points] : things) {
      // The mean of the points can fall beside a thing that is bent or partly covered, so the
      // sampled point nearest to it is taken: that one is known to hit. A group is made by its
      // first point and so is never empty here.
      const vec2 middle = std::reduce(points.begin(), points.end(), vec2(0)) / float(points.size());
      places.push_back(*std::ranges::min_element(points, {}, [middle](vec2 at) { return glm::distance(at, middle); }));
    }
    return places;
  }
};

}  // namespace

TEST(GuideLights, LieOnWhatTheGuideAsksForOnEveryScreen) {
  using enum TutorialEvent;
  const std::pair<const char*, TutorialEvent> stories[] = {{"guide_ores", FirstCoffeeTime},
                                                           {"guide_ores", FirstExploration},
                                                           {"guide_managers", IntroRecruitment},
                                                           {"vip", FirstVIP},
                                                           {"guide_map", WorldMap}};
  // An upright screen, a taller one and a very wide one, each with a new game for each step.
  for (const ivec2 size : {ivec2(1080, 1920), ivec2(1080, 2400), ivec2(2560, 1080)})
    for (auto [story, step] : stories) {
      Guided player(story, step, size);
      ASSERT_TRUE(player.ComesToLight());
      // The arrow has to stand over or under the light: their middles may differ by at most 1
      // across, while the height is left open.
      EXPECT_NEAR(player.Seen("hintArrow")->Area().Middle().x, player.Seen("spotlight")->Area().Middle().x, 1);
      player.TapLight();
      EXPECT_TRUE(player.main->gameManager->IS_ON_UI()) << Enum::Name(step) << " on " << size.x << " x " << size.y;
    }
}

TEST(GuideLights, FrameButtonsAtTheEdgesOfEveryScreen) {
  const std::tuple<const char*, TutorialEvent, std::vector<const char*>> stories[] = {
      {"event", TutorialEvent::IntroHUDEvent, {"buttonEventShowDetail", "buttonVisit", "buttonEventMilestone"}},
      {"guide_managers", TutorialEvent::IntroRecruitment, {"hrStation", "ButtonGachaGold"}}};
  for (const ivec2 size : {ivec2(1080, 2700), ivec2(2560, 1080)})
    for (auto& [story, step, names] : stories) {
      Guided player(story, step, size);
      for (const char* name : names) {
        ASSERT_TRUE(player.ComesToLight()) << name;
        const Widget& light = *player.Seen("spotlight");
        // A name that isn't a visible Button skips the check of its place, but the light is tapped
        // all the same, because that tap leads on to the next name.
        if (auto* button = dynamic_cast<const Button*>(Names::FindVisible(player.app->engine.Root(), name))) {
          const auto place = button->ToScreen();
          // Two opposite corners are mapped to the screen, (0, 0) and the button's size. For an
          // upright button and light, both being covered means that the whole button is.
          EXPECT_TRUE(light.Covers(place * vec3(0, 0, 1)) && light.Covers(place * vec3(button->Size(), 1)))
              << name << " on " << size.x << " x " << size.y;
        }
        player.Tap(light.ScreenPosition());
      }
    }
}

// Every thing in a step's first light is tapped by a player of its own, who then taps all that lies in the next ones.
TEST(GuideLights, LeadToTheStepsOwnWindowOrNowhere) {
  using enum TutorialEvent;
  // The last string holds the windows that may show up, parted by spaces and searched as plain
  // text. An empty one allows no window at all, only "NONE".
  const std::tuple<const char*, TutorialEvent, std::string> stories[] = {
      {"stations", FirstBuyCounter, "popupUpgradeCounterNew"},
      {"port_level", FirstBuyManager, "popupUpgradeCounterNew"},
      {"guide_goals", BuyTrainAuto, "popupUpgradeTransportNew"},
      {"guide_goals", BuyRocketAuto, "popupUpgradeRocketNew"},
      {"guide_goals", OpenNewGate, "popupUpgradeCounterNew"},
      {"guide_goals", FirstUpgradeTrain, "popupUpgradeTransportNew"},
      {"attractions", ZentaraGoal, "popupMap"},
      {"attractions", FirstCashTruck, ""},
      {"guide_ores", FirstCoffeeTime, "popupCoffeeShop"},
      {"guide_ores", FirstExploration, "popupExplorationResearch"},
      {"recruitment", FirstResearch, "popupExplorationResearch"},
      {"guide_managers", IntroRecruitment, "popupHrd"},
      {"guide_managers", FirstStaffManager, "popupStaffPicker"},
      {"recruitment", FirstStaffSkill, ""},
      {"vip", FirstVIP, "popupVIP"},
      {"guide_map", WorldMap, "popupMap"},
      {"event", IntroHUDEvent, "popupLoadingSwitchWorld popupEventMilestone"},
      {"event_windows", EventResearch, "popupCandyMachine popupEventResearch"}};
  for (auto& [story, step, windows] : stories) {
    // How many things lie in the first light is known only after a player has looked, so the count
    // starts at 1 and is corrected in each round. With three things, three players start from the
    // same story and tap places 0, 1 and 2.
    size_t things = 1;
    for (size_t thing = 0; thing < things; ++thing) {
      Guided player(story, step);
      GameManager& game = *player.main->gameManager;
      const auto tap = [&](vec2 at) {
        player.Tap(at);
        const std::string shown = game.GetCurrentUI();
        EXPECT_TRUE(shown == "NONE" || windows.find(shown) != windows.npos) << Enum::Name(step) << " shows " << shown;
      };
      ASSERT_TRUE(player.ComesToLight()) << Enum::Name(step);
      const auto places = player.PlacesOn(*player.Seen("spotlight"));
      // Guards the index below, and also fails when the light holds nothing to tap.
      ASSERT_LT(thing, places.size()) << Enum::Name(step);
      things = places.size();
      tap(places[thing]);
      // Follows at most five more lights. The places are worked out once for each light, before
      // the first tap on it, so later taps may land after that light has gone; even then they must
      // not open a foreign window.
      for (int light = 0; light < 5 && player.ComesToLight(); ++light)
        for (vec2 at : player.PlacesOn(*player.Seen("spotlight"))) tap(at);
      // The VIP window is left through its own button before the step is checked.
      if (player.Seen("popupVIP")) player.Click("watchButton");
      EXPECT_TRUE(game.tutorialManager->IsDone(step)) << Enum::Name(step);
    }
  }
}

TEST(GuideLights, WaitBehindAWindowThatOpensAllTheSame) {
  Guided player("guide_map", TutorialEvent::WorldMap);
  ASSERT_TRUE(player.ComesToLight());
  UIManager& ui = *player.main->gameManager->uiManager;
  // The window is closed first by a tap on its button and then by the back key. Both have to reach
  // it although the guide is waiting with a light.
  for (bool byKey : {false, true}) {
    ui.popupSetting->ShowPopup();
    player.Play(1);
    byKey ? player.app->engine.input.Back() : player.Tap(TapPoint::Of(player.app->engine, "popupSetting/closeButton"));
    player.Play(1);
    EXPECT_FALSE(ui.popupSetting->isShowing) << byKey;
  }
  player.TapLight();
  EXPECT_TRUE(ui.popupMap->isShowing);
}

TEST(GuideLights, AreNotNeededForTheFirstTrainAndRocket) {
  for (auto [step, depart, station] :
       {std::tuple(TutorialEvent::FirstLaunchTrain, "Train/buttonDepartGO", "transportStationObject"),
        std::tuple(TutorialEvent::FirstLaunchRocket, "rocketPrefab/buttonDepartGO", "rocketStationObject")}) {
    Guided player("port_level", step);
    Engine& engine = player.app->engine;
    // The binding is copied into the capture because a lambda can't capture structured bindings in
    // C++17, nor with some C++20 compilers.
    ASSERT_TRUE(player.PlayUntil([&, button = depart] { return player.Seen(button); })) << depart;
    player.Play(0.5f);
    // There is no light to look into, so the whole screen is sampled. Everything that still takes
    // a finger has to belong to the station; a button elsewhere would show up here as a place of
    // its own.
    const auto places = player.PlacesOn(engine.Screens());
    EXPECT_FALSE(places.empty());
    for (vec2 at : places)
      EXPECT_TRUE(engine.pointer.At(at).object->IsBelow(*Names::FindVisible(engine.Root(), station))) << station;
  }
}

TEST(GuideLights, LeaveNoSecondTapToWhatComesInTheirPlace) {
  Guided player("guide_goals", TutorialEvent::FirstUpgradeTrain);
  player.TapLight();
  ASSERT_TRUE(player.ComesToLight());
  // The point is fixed before the first tap. That tap starts the upgrade, and the second, 0.4
  // seconds later, goes to the same spot, where it must neither press "buttonSkipUpgrade" nor open
  // a question or the store.
  const vec2 order = TapPoint::Of(player.app->engine, "popupUpgradeTransportNew/buttonUpgrade");
  for (int taps = 0; taps < 2; ++taps) player.Tap(order, 0.4f);
  EXPECT_TRUE(player.Seen("buttonSkipUpgrade"));
  EXPECT_FALSE(player.Seen("hintArrow") || player.Seen("popupConfirm") || player.Seen("popupStore"));
}

TEST(GuideLights, ShowTheFirstManagerThoughBetterOnesAreFree) {
  Guided player("guide_managers", TutorialEvent::FirstStaffManager, {1080, 2400});
  StaffManager& managers = *player.main->gameManager->staffManager;
  // "m001" is already unlocked by Guided. Freeing the others of the same station gives it rivals
  // in the picker, and the item tapped there still has to be "m001".
  for (auto& manager : managers.staffData)
    if (manager->DBData.station == StationName::GateKeeper) managers.UnlockManager(manager->DBData.id);
  player.TapLight();
  player.Play(1);
  player.Tap(TapPoint::Of(player.app->engine, "popupStaffPicker/ItemPrefab/ButtonSelect"));
  EXPECT_TRUE(managers.GetStaffData("m001")->IsPlaced());
}

TEST(GuideWords, AskForATapThatWorksAtOnceButNotTooEarly) {
  using enum TutorialEvent;
  // The number is how many lights have to be tapped before the words with the named thing appear.
  for (auto [story, step, lights, named] : {std::tuple("port_level", FirstTapQueue, 0, "passengerIndicator"),
                                            std::tuple("guide_map", WorldMap, 2, "unlockButton")}) {
    Guided player(story, step);
    for (int i = 0; i < lights; ++i) player.TapLight();
    ASSERT_TRUE(player.PlayUntil([&, thing = named] { return player.Seen("tutorialChat") && player.Seen(thing); }));
    Input& input = player.app->engine.input;
    // The widget is kept by reference, since Seen() would give null once it is hidden and the last
    // check asks exactly that.
    const Widget& thing = *player.Seen(named);
    const vec2 at = thing.ScreenPosition();
    // The finger goes down before "tapMark" appears and is lifted after it. Such a tap began too
    // early and must change nothing; the next full tap has to work at once, on the words and on
    // the thing they name.
    input.Down(0, at);
    ASSERT_TRUE(player.PlayUntil([&player] { return player.Seen("tapMark"); })) << named;
    input.Up(0, at);
    player.Play(1);
    EXPECT_TRUE(player.Seen("tapMark") && thing.IsActiveInTree()) << named;
    player.Tap(at);
    EXPECT_FALSE(player.Seen("guide") || thing.IsActiveInTree()) << named;
  }
}

TEST(GuideWords, LetAFingerThatTapsOnAndOnReachWhatTheyName) {
  Guided player("port_level", TutorialEvent::FirstTapQueue);
  ASSERT_TRUE(player.PlayUntil([&player] { return player.Seen("tutorialChat") && player.Seen("passengerIndicator"); }));
  const Widget& passenger = *player.Seen("passengerIndicator");
  const vec2 at = passenger.ScreenPosition();
  // The taps begin before the words accept any. Ten of them at 0.1 seconds last a little over a
  // second, so the early ones are lost and a later one has to get through.
  for (int tap = 0; tap < 10; ++tap) player.Tap(at, 0.1f);
  EXPECT_FALSE(player.Seen("guide") || passenger.IsActiveInTree());
}

TEST(GuideWords, LeaveNoSecondTapToWhatLiesBehindThem) {
  using enum TutorialEvent;
  for (auto [story, step, behind] : {std::tuple("guide_goals", FirstUpgradeTrainWaiting, "buttonSkipUpgrade"),
                                     std::tuple("port_level", FirstTapQueue, "buttonNewCheckIn")}) {
    Guided player(story, step);
    GameManager& game = *player.main->gameManager;
    // This step needs an upgrade under way, so one is ordered first through its window.
    if (step == FirstUpgradeTrainWaiting) {
      game.uiManager->ShowUpgradeTransportPopup();
      player.Play(1);
      player.Click("buttonUpgrade");
    }
    ASSERT_TRUE(player.PlayUntil([&player] { return player.Seen("tapMark"); })) << behind;
    ASSERT_TRUE(player.Seen(behind)) << behind;
    // A window may already be open, so the checks compare with what was shown before the taps and
    // not with "NONE".
    const std::string shown = game.GetCurrentUI();
    const vec2 at = player.Seen(behind)->ScreenPosition();
    // Five taps at 0.15 seconds make about 0.75 seconds. One of them sends the words away, and
    // those after it must not press the button behind. Only after a further 0.2 seconds does a tap
    // count there.
    for (int tap = 0; tap < 5; ++tap) player.Tap(at, 0.15f);
    EXPECT_FALSE(player.Seen("tapMark"));
    EXPECT_EQ(game.GetCurrentUI(), shown) << behind;
    player.Play(0.2f);
    player.Tap(at);
    EXPECT_TRUE(player.Seen("popupStore") || player.Seen("popupConfirm") || game.GetCurrentUI() != shown) << behind;
  }
}

TEST(GuideWords, NameTheButtonThatTheGateHasByNow) {
  Guided player("guide_goals", TutorialEvent::NewConstructCounter);
  GameManager& game = *player.main->gameManager;
  game.counterManager->StartBuildCounter(game.counterManager->GetCounterItem(1));
  game.uiManager->ShowUpgradeCounterPopup(1);
  // The window of the gate swaps its button as the building goes on. The words are read a second
  // after each button appears, and have to name the one that is there now.
  for (auto [button, words] : {std::pair("buttonSkipOpen", "FINISH NOW"), std::pair("buttonActivateOpen", "OPEN")}) {
    EXPECT_TRUE(player.PlayUntil([&player, name = button] { return player.Seen(name); }));
    player.Play(1);
    const std::string& said = static_cast<const Text*>(player.Seen("tutorialChatText"))->GetText();
    EXPECT_NE(said.find(words), said.npos) << said;
  }
}

// He says "the station" and "the rocket pad", not the sign above them.
TEST(GuideLights, LieOnTheFloorOfAStation) {
  for (auto [step, floor] : {std::pair(TutorialEvent::BuyTrainAuto, vec3(33, 1.5f, -73)),
                             std::pair(TutorialEvent::BuyRocketAuto, vec3(17, 1, -30))}) {
    Guided player("guide_goals", step);
    ASSERT_TRUE(player.ComesToLight());
    // The floor is given in world coordinates. It is turned into pixels only when the light is up,
    // because the guide may move the view before that and the same floor would then lie elsewhere
    // on the screen.
    player.Tap(player.app->engine.view.ToScreen(floor, player.app->engine.device.pixels));
    EXPECT_TRUE(player.main->gameManager->IS_ON_UI()) << Enum::Name(step);
  }
}

TEST(GuidedView, GoesBackUnlessThePlayerHasBoughtSomethingThere) {
  using enum TutorialEvent;
  // The last value says whether the view has to return to where it was before the first light.
  const std::tuple<const char*, TutorialEvent, bool> stories[] = {{"attractions", FirstCashTruck, true},
                                                                  {"attractions", ZentaraGoal, true},
                                                                  {"vip", FirstVIP, true},
                                                                  {"recruitment", FirstResearch, true},
                                                                  {"guide_map", WorldMap, true},
                                                                  {"guide_managers", FirstStaffManager, false}};
  for (auto [story, step, goesBack] : stories) {
    Guided player(story, step);
    GameManager& game = *player.main->gameManager;
    const vec2 before = player.app->engine.view.middle;
    for (int light = 0; light < 5 && player.ComesToLight(); ++light)
      for (vec2 at : player.PlacesOn(*player.Seen("spotlight"))) player.Tap(at);
    if (player.Seen("popupVIP")) player.Click("watchButton");
    // Windows still open are closed one by one with the back key, so that the wait below runs with
    // nothing in front of the view.
    player.Play(2);
    while (game.IS_ON_UI()) player.app->engine.input.Back(), player.Play(1);
    ASSERT_TRUE(game.tutorialManager->IsDone(step)) << Enum::Name(step);
    player.Play(2);
    // One comparison serves both cases: less than 1 from the old middle counts as returned, and
    // that must be equal to what the story expects.
    EXPECT_EQ(glm::distance(player.app->engine.view.middle, before) < 1, goesBack) << Enum::Name(step);
  }
}

TEST(GuidedView, StaysWhenSomebodySwipesTheWordsAway) {
  for (const char* from : {"tutorialChatText", "passengerIndicator", "buttonNewCheckIn"}) {
    Guided player("port_level", TutorialEvent::FirstTapQueue);
    ASSERT_TRUE(player.PlayUntil([&player] { return player.Seen("tapMark"); }));
    const vec2 before = player.app->engine.view.middle;
    // The swipe of 300 starts on the words, on what they name or on a button behind. Each time it
    // has to send the guide away without dragging the view along.
    player.Swipe(player.Seen(from)->ScreenPosition(), 300);
    player.Play(1);
    EXPECT_FALSE(player.Seen("guide")) << from;
    EXPECT_LT(glm::distance(player.app->engine.view.middle, before), 1) << from;
  }
}

TEST(GuidedView, IsThePlayersAsSoonAsHeWantsIt) {
  // Each wish is acted out while the guide has the view. The last value tells whether the view
  // still returns afterwards: a real move by the player or the game cancels the return, mere taps
  // or a settings window don't.
  const std::tuple<const char*, std::function<void(Guided&, CameraController&)>, bool> wishes[] = {
      {"waits", [](auto&, auto&) {}, true},
      {"taps on",
       [](Guided& player, auto&) {
         // Eight swipes of no length are slow taps, about 2 seconds of them, and must not be taken
         // for a drag.
         for (int tap = 0; tap < 8; ++tap) player.Swipe({540, 700}, 0);
       },
       true},
      {"looks round",
       [](Guided& player, auto&) {
         player.Swipe({540, 700}, 200);
       },
       false},
      {"comes nearer", [](Guided& player, auto&) { player.app->engine.input.Turn(1, vec2(540, 700)); }, false},
      {"opens the map",
       [](Guided& player, auto&) {
         player.Tap(TapPoint::Of(player.app->engine, "worldMapClick"));
         EXPECT_TRUE(player.main->gameManager->IS_ON_UI());
         player.Click("popupMap/closeButton");
       },
       false},
      {"is told something",
       [](Guided& player, auto&) {
         player.main->gameManager->uiManager->popupSetting->ShowPopup();
         player.Play(1);
         player.Click("popupSetting/closeButton");
       },
       true},
      {"goes to the trains", [](auto&, CameraController& view) { view.FocusOnTrainStation(0.1f); }, false},
      {"travels", [](auto&, CameraController& view) { view.MoveToDefaultPosition(); }, false}};
  for (auto& [name, wish, goesBack] : wishes) {
    Guided player("attractions", TutorialEvent::FirstCashTruck);
    CameraController& view = *player.main->gameManager->camController;
    // The view starts away from its default position. Otherwise "travels", which moves to that
    // position, would look the same as going back.
    view.FocusOnRocketCountersStation(0);
    player.Play(0.1f);
    const vec2 before = player.app->engine.view.middle;
    player.TapLight();
    wish(player, view);
    player.Play(3);
    EXPECT_EQ(glm::distance(player.app->engine.view.middle, before) < 1, goesBack) << name;
  }
}
