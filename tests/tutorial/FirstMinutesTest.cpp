/*
 * Plays the tutorial from the first second as a clumsy newcomer would and checks that it can be
 * finished whatever happens in between. Newcomer either follows the guide or disturbs the game by
 * stray taps, drags, the back button, absences and restarts. The test alternates between the two
 * at random, lets a short time pass before each act and looks for things that answer outside the
 * guide's target. All input goes through the engine's pointer, and the random numbers come from a
 * fixed seed, so a failing run can be repeated.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "engine/base/Enum.h"
#include "engine/screen/Aim.h"
#include "engine/screen/Canvas.h"
#include "engine/script/Names.h"
#include "engine/script/TapPoint.h"
#include "ground/camera/CameraController.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialUI.h"
#include "ui/frame/UIManager.h"

namespace {

// Does what the guide says, unless a child, a call or a dead battery comes between.
struct Newcomer {
  explicit Newcomer(uint32_t seed) { chance.Seed(seed); }

  bool IsDone(TutorialEvent step) const { return port->game->tutorialManager->IsDone(step); }
  // Tries the names in order and taps the first that can be reached. TapPoint::Of throws for one
  // that cannot, which here only means that the next is tried.
  bool Tap(std::initializer_list<const char*> names) {
    for (const char* name : names) try {
        Drag(TapPoint::Of(Screen(), name), {});
        return true;
      } catch (const std::runtime_error&) {  // out of reach
      }
    return false;
  }

  void Follow() {
    TutorialManager& guide = *port->game->tutorialManager;
    // Windows and their buttons come before all else, as they can lie over what the guide points
    // at.
    if (Tap({"popupConfirm/buttonClose", "popupNewCheckIn/confirmButton", "buttonNew", "buttonActivateOpen",
             "buttonSkipOpen", "buttonBuyAuto", "buttonActivateUpgrade"}))
      return;
    if (guide.currTutorial == TutorialEvent::FirstUpgradeTrain && Tap({"buttonUpgrade"})) return;
    if (!guide.running) return Wander();
    if (Tap({"Train/buttonDepartGO", "rocketPrefab/buttonDepartGO"})) return;
    const Object* hole = Names::FindVisible(Screen().Root(), "spotlight");
    // Without a spotlight the tap goes to the middle of the 1080 x 1920 screen, for steps that go
    // on with a tap anywhere.
    Drag(hole ? static_cast<const Widget*>(hole)->ScreenPosition() : vec2(540, 960), {});
  }

  // Round the port, where the guide leaves him alone.
  void Wander() {
    GameManager& game = *port->game;
    CameraController& view = *game.camController;
    if (game.IS_ON_UI()) return Screen().input.Back();
    if (IsDone(TutorialEvent::ZentaraGoal) && !IsDone(TutorialEvent::SpaceportLevel) && Tap({"buttonAirportLevel"}))
      return;
    // Moving the view and tapping are separate turns, so the pause between two calls gives the
    // camera time to arrive. The count goes on from call to call and begins again after seven.
    switch (place++ % 7) {
      case 0:
        return view.FocusOnLeftCounters(0.1f);
      case 1:
        Tap({"listCounterObject[0]/buildResultClick", "listCounterObject[1]/buildResultClick",
             "listCounterObject[0]/counterLane"});
        return;
      case 2:
        return view.FocusOnTrainStation(0.1f);
      case 3:
        Tap({"Train/buttonDepartGO"});
        return;
      case 4:
        return view.FocusOnRocketStation(0, 0.1f);
      case 5:
        Tap({"rocketPrefab/buttonDepartGO"});
        return;
      case 6:
        if (IsDone(TutorialEvent::FirstUpgradeTrain)) game.uiManager->ShowUpgradeTransportPopup();
    }
  }

  void Disturb() {
    const int64_t away = 1000 * chance.Below(200);  // ms
    const auto anywhere = [this] { return vec2(chance.Below(1080), chance.Below(1920)); };
    // Cases 6 and 7 are missing on purpose of the odds: nothing happens then. A restart is rarer
    // than the rest, as case 5 gives up unless a second draw is 0.
    switch (chance.Below(8)) {
      case 0:
      case 1:
        return Drag(anywhere(), {});
      case 2:
        return Drag(anywhere(), anywhere());
      case 3:
        return Screen().input.Back();
      case 4:
        port->app->SetAway(true);
        port->Step();
        Screen().clock.Skip(away);
        return port->app->SetAway(false);
      case 5:
        if (chance.Below(3)) return;
        // The data and the clock are taken from the old game before reset destroys it. The new one
        // then starts on the saved data at a later time, and the two never run side by side.
        Folder saved(port->app->data);
        const int64_t now = Screen().clock.Now() + away;
        port.reset();
        port = std::make_unique<PlayedGame>(saved.path, now);
    }
  }

  // What answers in the port though the guide does not point at it.
  std::string Distraction() const {
    if (!port->game->IS_ON_TUTORIAL()) return "";
    const Object* target = port->game->uiManager->tutorialUI->object->Get<Aim>()->target.Get();
    for (int i = 0; i < 60; ++i) {
      // Sixty points, six across and ten down, 192 apart: from 60, 60 to 1020, 1788, which spans
      // the whole screen.
      const Hit hit = Screen().pointer.At(vec2(i % 6, i / 6) * 192.f + 60.f);
      // Only hits in the port count, not those on the interface above it. If the guide has no
      // target, anything that answers there is a distraction.
      if (hit && hit.object->IsBelow(Screen().Port()) && !(target && hit.object->IsBelow(*target)))
        return hit.object->name;
    }
    return "";
  }

  // From one point to another, or a tap.
  void Drag(vec2 from, std::optional<vec2> to) {
    Input& input = Screen().input;
    input.Down(0, from);
    port->Step();
    // Twelve moves with a frame after each, so the game sees a path and not a jump; the last lands
    // exactly on the goal. Without a goal the loop is skipped and a tap remains.
    for (int i = 1; to && i <= 12; ++i) {
      input.Move(0, glm::mix(from, *to, float(i) / 12));
      port->Step();
    }
    input.Up(0, to.value_or(from));
    port->Step();
  }

  Engine& Screen() const { return port->app->engine; }
  Random chance;
  // Disturb replaces the whole game, so references into it are fetched anew in each call and not
  // kept in members.
  std::unique_ptr<PlayedGame> port = std::make_unique<PlayedGame>();
  int place = 0;
};

}  // namespace

TEST(FirstMinutes, LeadOnWhateverComesBetween) {
  for (uint32_t seed : {1, 4}) {
    Newcomer player(seed);
    float minutes = 0;
    const auto isUnderway = [&player] {
      // All three have to be done, as the order in which a player reaches them may differ.
      for (auto last : {TutorialEvent::SpaceportLevel, TutorialEvent::FreeGems, TutorialEvent::FirstCashTruck})
        if (!player.IsDone(last)) return true;
      return false;
    };
    while (isUnderway()) {
      const float pause = 0.1f * float(1 + player.chance.Below(15));  // s
      player.port->Play(pause);
      EXPECT_EQ(player.Distraction(), "");
      player.chance.Below(2) ? player.Disturb() : player.Follow();
      // Only the pauses are counted, not the frames of a drag or the time away.
      minutes += pause / 60;
      const auto step = player.port->game->tutorialManager->currTutorial;
      // Without this limit a guide that is stuck would keep the loop running for ever. The message
      // names the seed and the step for the repetition.
      ASSERT_LT(minutes, 15) << "seed " << seed << ", at " << Enum::Name(step);
    }
    player.port->Play(1);
    // Restarts in the middle of a step must neither lose gems nor hand them out twice, so the sum
    // is the same for each seed.
    EXPECT_EQ(player.port->player->gemsFromInitial, 250);
  }
}
