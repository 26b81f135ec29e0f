/*
 * Plays tweens frame by frame and checks values, callbacks and their order. The fixture hangs an
 * image below a panel in an engine, and Play steps that engine at 60 frames a second. Callbacks
 * made by Note add a word to one log, which shows what has run, how often and in what order.
 * Chains are built first and begin to act on the following steps.
 */
#include <gtest/gtest.h>

#include "engine/screen/Canvas.h"
#include "engine/screen/Image.h"
#include "engine/tree/Engine.h"

namespace {

class Tweening : public testing::Test {
protected:
  template <class T = Image>
  T& Add(Object& under) {
    return static_cast<T&>(under.Add(std::make_unique<T>()));
  }
  // Seconds are rounded to whole frames, so 0.4 is 24 steps.
  void Play(float seconds) {
    for (int frames = int(std::lround(seconds * 60)); frames-- > 0;) engine.Step(1 / 60.f);
  }
  Callback<> Note(const char* word) {
    // Keeps only the pointer, so the word must outlive the tween, as a literal does.
    return [this, word] { log += word; };
  }

  // The members below are built from the engine, so it has to stay first.
  Engine engine;
  Tweens& tweens = engine.tweens;
  Widget& panel = Add<Widget>(engine.Screens());
  Image& image = Add(panel);
  std::string log;
};

}  // namespace

TEST_F(Tweening, TextPopsInRisesAndFades) {
  image.SetActive(false);
  image.SetPosition({10, 50});
  tweens.Start(image)
      .Delay(0.5f)
      .OnStart([this] { image.SetActive(true), image.SetScale(vec2(0)); })
      .ScaleTo(1.2f, 0.2f, Easing::InOutQuad)
      .ScaleTo(1, 0.2f, Easing::InOutQuad)
      .Wait(0.5f)
      .MoveY(250, 1)
      .And()
      .FadeTo(0, 1)
      .OnEnd(Note("end "));
  Play(0.4f);
  EXPECT_FALSE(image.IsActive());
  Play(0.2f);
  EXPECT_TRUE(image.IsActive());
  // At 0.6 seconds the first scaling is half done, and InOutQuad is then at half of 1.2.
  EXPECT_NEAR(image.Scale().x, 0.6f, 1e-3f);
  Play(0.1f);
  EXPECT_NEAR(image.Scale().x, 1.2f, 1e-3f);
  // Brings the time to 1.9. Scaling ends at 0.9 and the wait at 1.4, so moving and fading, joined
  // by And, are half way through their second; out-quad has covered three quarters by then.
  Play(1.2f);
  EXPECT_NEAR(image.Position().y, 50 + 200 * 0.75f, 0.1f);  // out-quad
  EXPECT_NEAR(image.Alpha(), 0.25f, 1e-3f);
  EXPECT_EQ(log, "");
  Play(0.5f);
  EXPECT_EQ(image.Position(), vec2(10, 250));
  EXPECT_EQ(image.Alpha(), 0);
  EXPECT_EQ(log, "end ");
}

TEST_F(Tweening, ButtonPulsesForEverAndCanBeHeld) {
  auto pulse = tweens.Start(image)
                   .Delay(1)
                   .ScaleTo(1.05f, 0.15f, Easing::InOutQuad)
                   .ScaleTo(1, 0.15f, Easing::InOutQuad)
                   .Loop(-1, Tween::Again::BackAndForth)
                   .OnEnd(Note("end "));
  // The delay comes only once: the first peak is at 1 + 0.15, and then one follows each 0.3
  // seconds. Going back runs the same two scalings in reverse.
  for (float peak : {1.15f, 0.3f, 0.3f, 0.3f}) {
    Play(peak);
    EXPECT_NEAR(image.Scale().x, 1.05f, 1e-4f);
  }
  pulse.Pause();
  EXPECT_FALSE(pulse.IsPlaying());
  Play(0.15f);
  EXPECT_NEAR(image.Scale().x, 1.05f, 1e-4f);
  pulse.Play();
  Play(0.15f);
  EXPECT_NEAR(image.Scale().x, 1, 1e-4f);
  pulse.Complete();
  // Ending what is already complete must not log "end " a second time.
  pulse.End();
  EXPECT_EQ(log, "end ");
  EXPECT_EQ(image.Scale().x, 1);
}

TEST_F(Tweening, FadesInChangesAndFadesOutWhileThePanelPunches) {
  image.SetAlpha(0);
  // And lets the next step run beside the one before, and On changes the target for those that
  // follow. The panel's 0.05 seconds thus fit into each 0.1 of fading, and the chain lasts 0.2.
  tweens.Start(image)
      .FadeTo(1, 0.1f)
      .And()
      .On(panel)
      .ScaleTo(1.05f, 0.05f)
      .Call(Note("middle "))
      .On(image)
      .FadeTo(0, 0.1f)
      .And()
      .On(panel)
      .ScaleTo(1, 0.05f)
      .OnEnd(Note("end "));
  Play(0.1f);
  EXPECT_EQ(image.Alpha(), 1);
  EXPECT_EQ(panel.Scale().x, 1.05f);
  EXPECT_EQ(log, "middle ");
  Play(0.1f);
  EXPECT_EQ(image.Alpha(), 0);
  EXPECT_EQ(panel.Scale().x, 1);
  EXPECT_EQ(log, "middle end ");
}

TEST_F(Tweening, DelayedCallsCanBeKilledOrDoneEarly) {
  auto soon = tweens.Call(0.5f, Note("soon "));
  auto never = tweens.Call(0.5f, Note("never "));
  auto early = tweens.Call(0.5f, Note("early "));
  never.Kill();
  // Runs the callback at once, without a step, whereas Kill drops it unheard.
  early.End();
  EXPECT_EQ(log, "early ");
  // Half a second is 30 frames, so after 29 the call must still be waiting.
  Play(29 / 60.f);
  EXPECT_EQ(log, "early ");
  Play(1 / 60.f);
  EXPECT_EQ(log, "early soon ");
  EXPECT_FALSE(soon.IsPlaying());
}

TEST_F(Tweening, LoopsBeginAnewOrGoOn) {
  const Color red{255, 0, 0}, white;
  float turn = 0;
  int count = 0;
  // Two rounds of 0.2 seconds fill the 0.4 played below.
  tweens.Start(image).TintTo(red, 0.1f).TintTo(white, 0.1f).Loop(2).OnEnd(Note("blinked "));
  // Onward starts each round where the last one ended, so four rounds of 90 make 360.
  tweens.Start(image)
      .Change(
          0.f, 90.f, 0.1f, [&](float v) { turn = v; }, Easing::Linear)
      .Loop(-1, Tween::Again::Onward);
  // At half speed 0.2 seconds take 0.4, so the count reaches 10 just at the end.
  tweens.Start(image)
      .Change(
          0, 10, 0.2f, [&](int v) { count = v; }, Easing::Linear)
      .SetSpeed(0.5f);
  for (int i = 0; i < 2; ++i) {
    Play(0.1f);
    EXPECT_EQ(image.GetColor(), red);
    Play(0.1f);
    EXPECT_EQ(image.GetColor(), white);
  }
  EXPECT_EQ(log, "blinked ");
  EXPECT_NEAR(turn, 360, 0.1f);
  EXPECT_EQ(count, 10);
}

TEST_F(Tweening, PunchSwingsAndComesToRestWhereItWas) {
  image.SetScale({1, 2});
  tweens.Start(image).PunchScale({0.5f, 0.5f}, 0.4f);
  // Start values beyond the expected range, so that the first frame replaces both.
  float most = 0, least = 9;
  for (int i = 0; i < 24; ++i) {
    Play(1 / 60.f);
    most = std::max(most, image.Scale().x), least = std::min(least, image.Scale().x);
  }
  EXPECT_NEAR(most, 1.5f, 0.05f);
  // Going below 1 shows that the scale swings to both sides.
  EXPECT_LT(least, 0.75f);
  EXPECT_EQ(image.Scale(), vec2(1, 2));
}

TEST_F(Tweening, EndsQuietlyWithItsObjectAndStandsWhileTheGameIsPaused) {
  tweens.Start(image).MoveX(100, 0.1f).OnEnd(Note("dead "));
  // Started on the panel, but its steps act on the image, so it too must end without its callback
  // once the image is gone.
  tweens.Start(panel).On(image).Wait(0.2f).FadeTo(0, 0.1f).OnEnd(Note("dead "));
  auto calm = tweens.Start(panel).MoveX(60, 1, Easing::Linear);
  image.Destroy();
  Play(0.5f);
  engine.Pause(true);
  Play(1);
  // Half of the 60 was covered in the first 0.5 seconds; the paused second adds nothing. The tween
  // still counts as playing, unlike one that is paused itself.
  EXPECT_NEAR(panel.Position().x, 30, 0.01f);
  EXPECT_TRUE(calm.IsPlaying());
  EXPECT_EQ(log, "");
}

TEST_F(Tweening, CallbacksMayStartAndKillWhileThePassRuns) {
  Tween later;
  // Holds a reference to itself in order to call itself again. "later" is filled in before the
  // first step, so the callback finds it set and kills it in the pass in which it is due.
  std::function<void()> again = [&] {
    log += "again ";
    later.Kill();
    tweens.KillAll(panel);
    // Twenty new tweens make the collection grow while it is being run through. They all move the
    // same image, and the last one started, to 19, has the final word.
    for (int i = 0; i < 20; ++i) tweens.Start(image).MoveX(float(i), 0.1f);
    // The word has six letters with its blank: the log is 6 long after the first round and 12
    // after the second, which ends the chain.
    if (log.size() < 12) tweens.Call(0, again);
  };
  tweens.Call(0, again);
  later = tweens.Call(0, Note("killed "));
  tweens.Start(panel).MoveX(100, 0.1f).OnEnd(Note("killed "));
  Play(0.2f);
  EXPECT_EQ(log, "again again ");
  EXPECT_EQ(image.Position().x, 19);
}
