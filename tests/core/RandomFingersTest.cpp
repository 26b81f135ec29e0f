/*
 * Plays the game at random from four starting points and checks that it never ends with a broken
 * wallet or a window that will not go away. SetUp seeds the generator and prepares the game; the
 * test then repeats Act, a short stretch of play and ExpectSoundWallet, and closes each round with
 * GetsBackToThePort. run holds the running game, and Kill starts it anew in the middle of a test,
 * so the helpers ask Game() and GetEngine() again rather than keep references across a restart.
 */
#include <algorithm>
#include <cmath>

#include "core/GrownPort.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/FeatureManager.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/screen/Button.h"

namespace {
// world counts only together with a save, because SetUp skips MakeRich for a new game.
struct Where {
  const char* name;
  const char* save;  // a play script's; none: a new game
  int world;
};

// Somebody who taps, drags and goes back without looking; and now and then the game is left, killed, or has no
// connection. With --gtest_shuffle --gtest_repeat=100 each round is another one.
struct RandomFingers : testing::TestWithParam<Where> {
  Random chance;
  RunningGame run{R"({"offlineFrom": 70, "offlineFor": 8})"};
  int64_t now = Script::kStart;  // the clock goes on when the game is killed

  GameManager& Game() { return *run.main->gameManager; }
  Engine& GetEngine() { return run.app->engine; }

  void SetUp() override {
    // Without shuffling the framework's seed is 0, so the generator gets 1 and the same taps come
    // again; a shuffled repeat brings a new seed.
    chance.Seed(uint32_t(testing::UnitTest::GetInstance()->random_seed()) + 1);
    const Where& where = GetParam();
    where.save ? run.StartLike(where.save) : run.Start();
    ASSERT_TRUE(run.IsReady());
    if (where.save) MakeRich(where.world);
  }
  void MakeRich(int world) {
    PlayerData& player = *Game().userData->gameplayData;
    player.currentGems = 5000;
    player.redStone = player.greenStone = player.blueStone = player.yellowStone = 50;
    player.worldData[0]->airportLevelData->level = 20;
    PlayerWorldData& mars = *player.worldData[1];
    mars.unlocked = mars.buildFinish = true;
    Game().featureManager->UnlockAllFeature();
    run.Play(3);
    if (world == 1) Game().worldSwitch->SwitchWorld(1);
    if (world == 99) Game().worldSwitch->SwitchToEventWorld();
    // The switch takes a number of frames, and the money has to wait until it is over.
    run.PlayUntil([this] { return !Game().isChangingWorld; });
    Game().activityManager->AddMoney(1e18, true);
  }

  vec2 Anywhere() { return vec2(GetEngine().device.pixels) * vec2(chance.Unit(), chance.Unit()); }

  // Most of what happens in a game happens on its buttons.
  static void Collect(Object& at, std::vector<Button*>& buttons) {
    // An inactive object hides what is below it, so the walk stops here.
    if (!at.IsActiveInTree()) return;
    if (auto* button = dynamic_cast<Button*>(&at)) buttons.push_back(button);
    for (auto& child : at.Children()) Collect(*child, buttons);
  }
  vec2 SomeButton() {
    std::vector<Button*> buttons;
    Collect(GetEngine().Root(), buttons);
    std::vector<vec2> reached;
    for (Button* button : buttons) {
      // The 1 as third coordinate makes the translation of the matrix count, which gives the
      // middle in screen pixels.
      const vec2 middle = button->ToScreen() * vec3(button->Size() * 0.5f, 1);
      // A button that is covered at its middle is left out, since a finger there would hit
      // something else.
      if (GetEngine().pointer.At(middle).object == button) reached.push_back(middle);
    }
    return reached.empty() ? Anywhere() : reached[size_t(chance.Below(int(reached.size())))];
  }

  // Makes steps + 1 moves with a frame for each: 2 steps put the finger at 0, 0.5 and 1 of the
  // way. For a tap steps is 0, and the max keeps the division from being 0 / 0.
  void Drag(vec2 from, vec2 to, int steps) {
    Input& input = GetEngine().input;
    input.Down(0, from);
    for (int i = 0; i <= steps; ++i) {
      input.Move(0, glm::mix(from, to, float(i) / float(std::max(steps, 1))));
      run.Step();
    }
    input.Up(0, to);
    run.Step();
  }
  void Tap(vec2 at) { Drag(at, at, 0); }
  void TapWithBothThumbs(vec2 left, vec2 right) {
    Input& input = GetEngine().input;
    input.Down(0, left), input.Down(1, right);
    run.Step();
    input.Up(0, left), input.Up(1, right);
    run.Step();
  }
  bool HasEnded() { return GetEngine().device.quits || GetEngine().device.toBackground; }
  void Kill() {
    now = GetEngine().clock.Now();
    run.Start();
    // The new clock is taken to stand at Script::kStart, so this skip brings it to the moment of
    // the kill and time never runs backwards.
    GetEngine().clock.Skip(now - Script::kStart);
    ASSERT_TRUE(run.IsReady());
  }
  void Act() {
    if (HasEnded()) return Kill();
    // Out of 400: 1 kill, 3 absences, 36 back keys, 40 drags, 40 double taps, 160 taps on a button
    // and 120 taps anywhere.
    const int what = chance.Below(400);
    if (what == 0) return Kill();
    // A Unit of 0.2 gives 10 s and 0.8 gives 10000 s, so short and long absences come up alike.
    if (what <= 3) return run.Leave(std::pow(10.f, 5 * chance.Unit()));  // up to a day
    if (what < 40) return GetEngine().input.Back();
    if (what < 80) return Drag(Anywhere(), Anywhere(), 1 + chance.Below(30));
    if (what < 120) return TapWithBothThumbs(SomeButton(), SomeButton());
    Tap(what < 280 ? SomeButton() : Anywhere());
  }

  void ExpectSoundWallet() {
    const PlayerData& player = *Game().userData->gameplayData;
    for (const auto& world : player.worldData)
      ASSERT_TRUE(std::isfinite(world->moneyPerSec) && world->moneyPerSec >= 0) << world->worldName;
    ASSERT_TRUE(std::isfinite(player.currentMoney) && player.currentMoney >= 0) << player.currentMoney;
    ASSERT_GE(std::min({player.currentGems, player.redStone, player.greenStone, player.blueStone, player.yellowStone}),
              0);
  }
  // Windows close by the back key or by one of their buttons; the guide may keep one open for its step.
  bool GetsBackToThePort() {
    // 600 tries with half a second after each are at least 300 s of game time.
    for (int tries = 0; tries < 600; ++tries) {
      if (Game().IS_GAME_READY && (!Game().IS_ON_UI() || Game().IS_ON_TUTORIAL())) return true;
      if (HasEnded()) Kill();
      if (tries % 3 == 0)
        GetEngine().input.Back();
      else
        Tap(SomeButton());
      run.Play(0.5f);
    }
    return false;
  }
};
}  // namespace

TEST_P(RandomFingers, NeitherBreakTheGameNorGetStuck) {
  for (int round = 0; round < 2; ++round) {
    for (int action = 0; action < 150; ++action) {
      Act();
      run.Play(0.6f * chance.Unit());
      ExpectSoundWallet();
      // An ASSERT in a helper returns from that helper alone, so the test itself has to stop here.
      if (HasFatalFailure()) return;
    }
    ASSERT_TRUE(GetsBackToThePort());
  }
}

INSTANTIATE_TEST_SUITE_P(, RandomFingers,
                         testing::Values(Where{"NewGame", nullptr, 0}, Where{"Earth", "grown_port", 0},
                                         Where{"Mars", "grown_port", 1}, Where{"Event", "grown_port", 99}),
                         [](auto& where) { return std::string(where.param.name); });
