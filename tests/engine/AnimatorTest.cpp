/*
 * Plays clips from a JSON file on widgets, on parts of a model and on effects, and compares poses
 * and events with values worked out from the keys. A clip set is chosen by name, a trigger, number
 * or truth picks the clip, each step moves its time on, and events on the way call operations on
 * the owner. The fixture writes kClips into a folder of its own before the engine opens it. The
 * last test loads the packaged clips and expects no fault.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Folder.h"
#include "PackagedContent.h"
#include "engine/base/Faults.h"
#include "engine/motion/Effect.h"
#include "engine/scene/Model.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Sparks.h"
#include "engine/tree/Engine.h"

using namespace std::chrono_literals;

namespace {

// A key is a time in seconds, a value and sometimes the name of an easing, so [0.3, 1, "linear"]
// reaches 1 after 0.3 s. "then" names the clip that follows, with {Count} filled in from a number
// set by code. "state" gives a clip another name to be asked for: Exit answers to Exiting.
constexpr const char* kClips = R"({
  // a window
  "window": {
    "Enter": { "time": 0.3, "then": "Idle{Count}", "scale": [[0, 0.5], [0.3, 1, "linear"]], "alpha": [[0, 0], [0.1, 1]],
               "nodes": { "rays": { "turn": [[0, 0], [0.3, 30, "linear"]] }, "lamps": { "pic": [[0, "off"], [0.1, "on"]] } } },
    "Idle2": { "time": 1, "loop": true, "y": [[0, 0], [1, 100, "linear"]], "events": [[0.5, "Half"], [1, "Round"]],
               "nodes": { "prize": { "on": [[0, 0], [0.5, 1, "step"]] } } },
    "Exit":  { "time": 0.2, "state": "Exiting", "alpha": [[0, 1], [0.2, 0]], "events": [[0.1, "Half"], [0.2, "Hide"]] } },
  "lamp": { "start": "not lit", "lit": { "time": 1, "value": [[0, 0], [1, 1, "linear"]] }, "not lit": { "time": 0, "value": [[0, 0]] } },
  "jar": { "start": "Fill", "by": "level", "Fill": { "time": 2, "y": [[0, -10], [2, 0, "linear"]] } },
  "train": { "pace": "speed", "Go": { "time": 4, "x": [[0, 0], [4, 40, "linear"]] } },
  "fx coins": { "Play": { "time": 0.5, "bursts": [
    { "pic": ["a", "b"], "count": 10, "over": 0.4, "angle": 90, "speed": 100, "life": 0.3 } ] } },
  "fx stars": { "Play": { "time": 0.5, "loop": true, "bursts": [ { "pic": "a", "count": 5, "over": 0.5, "life": 0.2 } ] } }
})";

class AnimatedWindow : public Component {
public:
  // Keeps the order of the events, each followed by a space. Only Hide does more: it switches off
  // the owner's object while the animator is still at work on it.
  bool Call(std::string_view operation) override {
    log += std::string(operation) + " ";
    if (operation == "Hide") object->SetActive(false);
    return true;
  }
  std::string log;
};

class Animating : public testing::Test {
protected:
  Animating() {
    std::filesystem::create_directories(folder.path / "layouts");
    Write(kClips);
    engine.assets.Open(folder.path);
    // The widget is called light, so a clip finds it as rays only through this field of the owner.
    owner.fields.push_back({"rays", -1, &rays});
  }

  void Write(std::string_view clips) { std::ofstream(folder.path / "layouts/clips.json") << clips; }
  static Widget& Add(Object& under, std::string name) {
    return static_cast<Widget&>(under.Add(std::make_unique<Widget>(std::move(name))));
  }
  template <class T = Animator>
  T& Animate(Object& object, const char* set) {
    auto animator = std::make_unique<T>();
    // Set and owner are there before Add, so a start clip can pose the object as soon as the
    // animator is attached.
    animator->set = set;
    animator->owner = &owner;
    return static_cast<T&>(object.Add(std::move(animator)));
  }
  void Play(float seconds) {
    // Rounded and not cut off, so that 0.15 s is 9 frames even if the product falls just short of
    // it.
    for (int frames = int(std::lround(seconds * 60)); frames-- > 0;) engine.Step(1 / 60.f);
  }

  const Folder folder;
  Engine engine;
  Widget& panel = Add(engine.Screens(), "panel");
  Widget& rays = Add(panel, "light");
  AnimatedWindow& owner = panel.AddComponent<AnimatedWindow>();
};

}  // namespace

TEST_F(Animating, PosesItsObjectAndNamedOnesBelowAndGoesOnToTheNextClip) {
  Widget &lamp = Add(Add(panel, "row"), "lamps"), &second = Add(panel, "lamps"), &prize = Add(panel, "prize");
  prize.SetActive(false);
  Animator& animator = Animate(panel, "window");
  animator.SetTrigger("Enter");
  // The number comes after the trigger and still counts: it is needed only when Enter ends and
  // looks for Idle2.
  animator.SetInteger("Count", 2);
  EXPECT_EQ(panel.GetPose().scale.x, 0.5f);  // at once: nobody sees the window at its full size first
  EXPECT_EQ(panel.GetPose().alpha, 0);
  Play(0.15f);
  EXPECT_NEAR(panel.GetPose().scale.x, 0.75f, 1e-4f);
  EXPECT_NEAR(rays.GetPose().turn, 15, 1e-3f);
  EXPECT_EQ(lamp.GetPose().picture, "on");
  EXPECT_EQ(second.GetPose().picture, "on");
  EXPECT_TRUE(animator.IsInState("Enter"));
  // Enter took 0.3 s of the 0.8 s so far, so Idle2 stands at 0.5 s, halfway to 100 and at its
  // first event.
  Play(0.65f);
  EXPECT_TRUE(animator.IsInState("Idle2"));
  EXPECT_NEAR(panel.GetPose().shift.y, 50, 1e-2f);
  EXPECT_EQ(rays.GetPose(), Pose());  // what a clip does not name rests
  EXPECT_EQ(owner.log, "Half ");
  // From 0.5 s to 1.6 s the loop passes its end at 1 s and then Half again at 1.5 s.
  engine.Step(1.1f);  // a slow frame loses no event
  EXPECT_EQ(owner.log, "Half Round Half ");
  EXPECT_TRUE(prize.IsActive());  // hidden in the layout, shown by the clip
  animator.SetTrigger("Exit");
  EXPECT_FALSE(prize.IsActive());
}

TEST_F(Animating, MovesPartsOfModels) {
  const Model tower{.parts = {{"tower"}, {"rays", {0, 4, 0}, 0}}};
  auto& thing = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>("thing")));
  auto& below = static_cast<SceneObject&>(thing.Add(std::make_unique<SceneObject>("tower")));
  below.SetModel(&tower);
  Animator& animator = Animate(thing, "window");
  animator.SetTrigger("Enter");
  Play(0.3f);
  // A turn on a model goes about the upright axis: after 30 degrees the part's x axis has z =
  // -0.5.
  EXPECT_NEAR(below.PartWorld("rays")[0].z, -std::sin(glm::radians(30.f)), 1e-4f);
  animator.Rebind();
  EXPECT_EQ(below.PartWorld("rays")[0].z, 0);
}

TEST_F(Animating, ANewTriggerCancelsTheExitAndItsEvents) {
  Animator& animator = Animate(panel, "window");
  animator.SetTrigger("Exit");
  Play(0.15f);
  EXPECT_TRUE(animator.IsInState("Exiting"));
  animator.SetTrigger("Enter");
  // Exit was left at 0.15 s, past Half at 0.1 s but short of Hide at 0.2 s, which therefore does
  // not come.
  Play(0.25f);
  EXPECT_EQ(owner.log, "Half ");
  animator.SetTrigger("Exit");
  Play(0.2f);
  EXPECT_EQ(owner.log, "Half Half Hide ");
  EXPECT_FALSE(panel.IsActive());
  EXPECT_EQ(panel.GetPose(), Pose());  // hiding resets
  EXPECT_FALSE(animator.IsInState("Exiting"));
}

TEST_F(Animating, TriggersWaitWhileHiddenOrDisabledAndCanBeTakenBack) {
  Animator& animator = Animate(panel, "window");
  panel.SetActive(false);
  animator.SetTrigger("Enter");
  animator.SetTrigger("Exit");
  // The last trigger wins while both wait, yet Enter is not lost: it comes up again once Exit is
  // taken back.
  EXPECT_TRUE(animator.IsInState("Exiting"));
  animator.ResetTrigger("Exit");
  panel.SetActive(true);
  EXPECT_TRUE(animator.IsInState("Enter"));
  Play(0.15f);
  animator.SetEnabled(false);
  animator.SetTrigger("Exit");
  Play(1);
  EXPECT_NEAR(panel.GetPose().scale.x, 0.75f, 1e-4f);
  animator.SetEnabled(true);
  Play(0.2f);
  EXPECT_EQ(owner.log, "Half Hide ");
}

TEST_F(Animating, JumpsIntoAStateWithoutTheEventsBefore) {
  Animator& animator = Animate(panel, "window");
  animator.Play("Exiting", 1);
  Play(0.1f);
  EXPECT_EQ(panel.GetPose().alpha, 0);
  EXPECT_EQ(owner.log, "");
  // The number is a share of the clip: 0.6 of 0.2 s is 0.12 s, after Half at 0.1 s, which is left
  // out.
  animator.Play("Exiting", 0.6f);
  Play(0.1f);
  EXPECT_EQ(owner.log, "Hide ");
}

TEST_F(Animating, NumbersAndTruthsOfCodeLeadClips) {
  Animator &lamp = Animate(Add(panel, "lamp"), "lamp"), &jar = Animate(Add(panel, "jar"), "jar"),
           &train = Animate(Add(panel, "train"), "train");
  auto pose = [](Animator& a) { return static_cast<Widget*>(a.object)->GetPose(); };
  EXPECT_EQ(pose(lamp).value, 0);
  lamp.SetBool("lit", true);
  EXPECT_EQ(pose(lamp).value, 1);  // the first word shows no change
  panel.SetActive(false);
  panel.SetActive(true);
  EXPECT_EQ(pose(lamp).value, 1);  // still true
  lamp.SetBool("lit", false);
  EXPECT_EQ(pose(lamp).value, 0);
  lamp.SetBool("lit", true);
  Play(0.5f);
  EXPECT_NEAR(*pose(lamp).value, 0.5f, 1e-4f);

  EXPECT_EQ(pose(jar).shift.y, -10);
  // The level is a share of the 2 s clip, so 0.5 gives -5, and 7 is held at the end.
  for (auto [level, y] : {std::pair(0.5f, -5.f), {7.f, 0.f}}) {
    jar.SetFloat("level", level);
    EXPECT_EQ(pose(jar).shift.y, y);
  }
  train.SetFloat("speed", 2);
  train.SetTrigger("Go");
  Play(1);
  EXPECT_NEAR(pose(train).shift.x, 20, 1e-2f);
}

TEST_F(Animating, EffectsPlayOnceOrUntilTheyAreStopped) {
  Effect &coins = Animate<Effect>(Add(panel, "coins"), "fx coins"),
         &stars = Animate<Effect>(Add(panel, "stars"), "fx stars");
  auto fly = [](Effect& effect) {
    auto* sparks = effect.object->Children().empty() ? nullptr : effect.object->Children()[0]->Get<Sparks>();
    return sparks && !sparks->IsEmpty();
  };
  for (int i = 0; i < 9; ++i) coins.Play(), stars.Play(), Play(0.05f);  // again and again: it does not begin anew
  EXPECT_TRUE(fly(coins));
  EXPECT_TRUE(fly(stars));
  // The last coin starts by 0.4 s and lives 0.3 s, so at 0.85 s all are gone. Had the repeated
  // Play begun anew, some would still fly.
  Play(0.4f);
  EXPECT_FALSE(fly(coins));
  panel.SetActive(false);
  EXPECT_FALSE(fly(stars));
  // Played while hidden, an effect that runs once is not made up for later, whereas the looping
  // stars start again.
  coins.Play();
  panel.SetActive(true);
  Play(0.15f);
  EXPECT_FALSE(fly(coins));
  EXPECT_TRUE(fly(stars));
  stars.Stop();
  EXPECT_TRUE(fly(stars));
  Play(0.2f);
  EXPECT_FALSE(fly(stars));
}

TEST_F(Animating, AChangedFileCountsWhileTheGameRuns) {
  Animator& animator = Animate(panel, "train");
  animator.SetTrigger("Go");
  Play(1);
  engine.clipSets.Reload();  // nothing new
  Write(R"({ "train": { "Go": { "time": 4, "x": [[0, 0], [4, 400, "linear"]] } } })");
  // A file time one second ahead makes the change visible even where file times are coarse.
  std::filesystem::last_write_time(folder.path / "layouts/clips.json",
                                   std::filesystem::file_time_type::clock::now() + 1s);
  engine.clipSets.Reload();
  Play(1);
  // The clip keeps its time across the reload: 2 s of 4 s on the way to 400.
  EXPECT_NEAR(panel.GetPose().shift.x, 200, 0.1f);
}

TEST_F(Animating, TellsWhereAFileIsWrong) {
  Write(
      R"({ "train": { "start": "Stop", "Go": { "time": 4, "x": [[0, 0], [5, 4, "fast"]], "hop": [[0, 1]], "then": "Come" } } })");
  Faults faults;
  engine.clipSets.Load(faults);
  EXPECT_EQ(faults.All(), R"(layouts/clips.json "train" Go: the track "x" is longer than the clip
layouts/clips.json "train" Go: there is no easing "fast"
layouts/clips.json "train" Go: there is no track "hop"
layouts/clips.json "train": there is no clip "Stop"
layouts/clips.json "train": there is no clip "Come"
)");
}

TEST(ClipSets, AllOfTheGameAreWhole) {
  Engine engine;
  engine.assets.Open(PackagedContent());
  Faults faults;
  engine.clipSets.Load(faults);
  EXPECT_EQ(faults.All(), "");
  // An empty result would have no faults either, so two sets are looked up by name.
  EXPECT_NE(engine.clipSets.Find("popup"), nullptr);
  EXPECT_NE(engine.clipSets.Find("train"), nullptr);
}
