/*
 * Works the controls of the debug overlay as a tester would, in a new game, a grown port and the
 * event world, and expects no logged error and a save that loads again. Begin starts the game and
 * sets the game pointer, so the helpers that use it come after. Controls are found by name and
 * mostly called directly, without touch input. After a restart the pointer has to be fetched anew.
 */
#include <gtest/gtest.h>

#include <set>

#include "RunningGame.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/time/TimeManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "debug/overlay/DebugManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/Log.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Text.h"
#include "engine/screen/TextField.h"
#include "framework/boot/KVX.h"
#include "framework/platform/AdsManager.h"
#include "framework/save/SaveDataManager.h"
#include "ground/hall/CounterManager.h"

namespace {
class DebugOverlay : public testing::Test {
protected:
  // Has to be set before the start, because the overlay is built during it.
  DebugOverlay() { run.debug = true; }
  // The listener is not part of the fixture and would go on failing later tests.
  ~DebugOverlay() override { Log::Listen({}); }

  // Null starts a new game, a name starts from that story.
  void Begin(const char* story) {
    constexpr ivec2 kSmall{135, 240};  // some controls draw pictures, which takes its time
    story ? run.StartLike(story, kSmall) : run.Start(kSmall);
    ASSERT_TRUE(run.IsReady());
    game = run.main->gameManager;
    // Set once the game is ready, so it judges what the controls do and not the start.
    Log::Listen([](Log::Kind kind, const std::string& text) { EXPECT_NE(kind, Log::Kind::Error) << text; });
  }
  PlayerData& Player() { return *game->userData->gameplayData; }
  // The at(0) throws when no object has the name, so a renamed control fails the test instead of
  // reading past the end.
  Object& Find(const std::string& name) { return *Names::Find(run.app->engine.Root(), '"' + name + '"').at(0); }
  void Type(const std::string& field, const std::string& text) {
    Find("InputField_" + field).GetAll<TextField>().at(0)->onEndEdit(text);
  }
  void Press(const std::string& button) { dynamic_cast<Button&>(Find("Button_" + button)).onClick(); }
  // An ASSERT leaves only this helper, not the test that called it.
  void Arrive() {
    ASSERT_TRUE(run.PlayUntil([this] { return !game->isChangingWorld; }));
  }

  // Each with what people type into its field, reasonable or not.
  void PressAll() {
    // Left out of the sweep. "Reset World Data", for one, quits the app, which the end of PressAll
    // forbids.
    static const std::set<std::string> kEnds{"Trigger Error",
                                             "Select From Dropdown",
                                             "Select Database From Input",
                                             "Use Treatment Database",
                                             "Reset World Data",
                                             "Clear User Data",
                                             "Test Crash"};
    // The list is made once before the first press, so the buttons in it have to outlive whatever
    // the presses do.
    for (Button* button : Find("ScrollView").GetAll<Button>()) {
      // "Button_Add Money" gives "Add Money". Without an underscore, npos + 1 wraps to 0 and the
      // whole name is kept, which the next line then skips.
      const std::string label = button->name.substr(button->name.find('_') + 1);
      if (!button->name.starts_with("Button_") || kEnds.contains(label)) continue;
      SCOPED_TRACE(label);
      const auto fields = button->Parent()->GetAll<TextField>();
      // A lone field counts only if the parent carries the button's label; otherwise it may belong
      // to something else.
      const bool hasField = fields.size() == 1 && button->Parent()->name == "InputField_" + label;
      // Covers a negative number, one too large for int, the largest int, to which nothing can be
      // added, and a text that is no number.
      for (const char* text : {"1", "-7", "99999999999", "2147483647", "m001", "0"}) {
        if (hasField) fields[0]->onEndEdit(text);
        button->onClick();
        run.Play(0.1f);
        // The press may have begun a journey, and the next one should find the game settled.
        Arrive();
        // Without a field the texts make no difference, so one press will do.
        if (!hasField) break;
      }
    }
    // Leaves time for effects that come later than the press.
    run.Play(5);
    EXPECT_FALSE(run.app->engine.device.quits);
  }
  void ExpectSoundSave() {
    EXPECT_GE(Player().currentMoney, 0);
    EXPECT_GE(Player().currentGems, 0);
    EXPECT_GE(Player().redStone, 0);
    // Read before the restart, to be compared with what the save brings back.
    const int world = Player().currentWorld;
    Log::Listen({});
    run.Start();
    ASSERT_TRUE(run.IsReady());
    // The start has made a new game, so the old pointer must not be used any more.
    game = run.main->gameManager;
    EXPECT_EQ(Player().currentWorld, world);
  }

  RunningGame run{RunningGame::Later()};
  GameManager* game = nullptr;
};
}  // namespace

TEST_F(DebugOverlay, NoControlBreaksANewGame) {
  Begin(nullptr);
  PressAll();
  ExpectSoundSave();
}

TEST_F(DebugOverlay, NoControlBreaksAGrownPort) {
  Begin("grown_port");
  PressAll();
  ExpectSoundSave();
}

TEST_F(DebugOverlay, NoControlBreaksTheEventWorld) {
  Begin("grown_port");
  game->worldSwitch->SwitchWorld(int(World::Event));
  Arrive();
  PressAll();
  ExpectSoundSave();
}

TEST_F(DebugOverlay, IsNotBuiltWithoutItsSwitch) {
  run.debug = false;
  run.Start();
  ASSERT_TRUE(run.IsReady());
  EXPECT_TRUE(Names::Find(run.app->engine.Root(), "\"DebugCanvas\"").empty());
}

TEST_F(DebugOverlay, TypedAmountsCount) {
  Begin(nullptr);
  const double money = Player().currentMoney;
  Type("Add Money", "1234");
  Press("Add Money");
  EXPECT_EQ(Player().currentMoney, money + 1234);
  Press("Reset Money");
  EXPECT_EQ(Player().currentMoney, 0);

  const int64_t before = game->timeManager->now;
  Press("Add Time");  // 10 s unless something else is typed
  // The clock takes up the added time in the next step; the 50 ms allow for the time that passes
  // meanwhile.
  run.Step();
  EXPECT_NEAR(double(game->timeManager->now - before), 10'000, 50);
  Press("Reset Buffer Time");
  run.Step();
  EXPECT_NEAR(double(game->timeManager->now - before), 0, 50);

  Press("Add Research Stone");
  EXPECT_EQ(Player().blueStone, 999);
}

TEST_F(DebugOverlay, AnEmptiedCountryIsForcedNoMore) {
  Begin(nullptr);
  // The empty text has to replace "DE" and not be ignored as no input.
  for (const char* country : {"DE", ""}) {
    Type("Force Country", country);
    EXPECT_EQ(KVX.Save->GetString("DEBUG_ForceCountryGDPR"), country);
  }
}

TEST_F(DebugOverlay, ASliderGivesTheValueToWhichItIsMoved) {
  Begin(nullptr);
  float given = 0;
  KVX.Debug->AddSlider(
      "Pace", [&given](float value) { given = value; }, 10, 20, 15, "SLIDERS");
  // The callback runs with the initial value as soon as the slider is added.
  EXPECT_EQ(given, 15);
  KVX.Debug->Show(true);
  // Opens the section, so that the track has a place on the screen to touch.
  Press("SLIDERS");
  run.Play(0.2f);
  Input& input = run.app->engine.input;
  const auto& track = dynamic_cast<Widget&>(*Find("Pace").Find("BottomContainer"));
  input.Down(0, track.ScreenPosition());
  run.Step();
  // Far beyond the right end, so the value has to stop at the maximum of 20.
  input.Move(0, track.ScreenPosition() + vec2(2000, 0));
  run.Step();
  EXPECT_EQ(given, 20);
}

TEST_F(DebugOverlay, WhoeverSkipsTheGuidePlaysOnAtOnce) {
  Begin(nullptr);
  run.Play(2);
  Press("Skip All Tutorial");
  run.Play(1);
  EXPECT_TRUE(game->counterManager->isCounterReady);
  EXPECT_TRUE(Names::FindVisible(run.app->engine.Root(), "buttonSetting"));
  EXPECT_TRUE(
      run.PlayUntil([this] { return game->transportStationManager->transportStation->state == TrainState::Standby; }));
}

TEST_F(DebugOverlay, ALevelMayComeBeforeItsWindowWasEverOpened) {
  Begin("grown_port");
  const int level = Player().currentWorldData->airportLevelData->level;
  Press("Bypass Airport Level");
  run.Play(2);
  run.Click("popupLevelUp/claimButton");
  EXPECT_EQ(Player().currentWorldData->airportLevelData->level, level + 1);
}

TEST_F(DebugOverlay, HoldsInterstitialsBackUntilToldOtherwise) {
  Begin(nullptr);
  KVX.Ads->LoadAds(AdsType::Interstitial);
  // An ad has to be ready first, or its absence below would prove nothing about the toggle.
  ASSERT_TRUE(run.PlayUntil([] { return KVX.Ads->IsAvailable(AdsType::Interstitial); }));
  Press("Toggle Interstitial");
  Press("Show Interstitial");
  run.Play(0.2f);
  EXPECT_FALSE(KVX.Ads->showingAds);
  Press("Toggle Interstitial");
  Press("Show Interstitial");
  run.Play(0.2f);
  EXPECT_TRUE(KVX.Ads->showingAds);
}

TEST_F(DebugOverlay, AnEmptiedWorldBeginsAnewAtTheNextStart) {
  Begin("grown_port");
  Type("Reset World Data", "0");
  Press("Reset World Data");
  EXPECT_TRUE(run.app->engine.device.quits);
  run.app->engine.Quit();
  // Quitting comes first, so that this start reads what the reset left in the save.
  run.Start();
  ASSERT_TRUE(run.IsReady());
  game = run.main->gameManager;
  EXPECT_EQ(Player().worldData[0]->counters[0]->level, 1);
  EXPECT_TRUE(Player().worldData[0]->unlocked);
}
