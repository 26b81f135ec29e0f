/*
 * Plays the tweens of TweenUtil on a bar in a real Engine, stepped by hand, and checks where the
 * bar ends up and how often the shared `end` callback has fired. Each test has a fixture of its
 * own, so `ends` starts at zero and counts over the whole test.
 */
#include "ui/frame/TweenUtil.h"

#include <gtest/gtest.h>

#include "engine/screen/Canvas.h"
#include "engine/screen/Image.h"
#include "engine/tree/Engine.h"

class TweenUtilTest : public testing::Test {
public:
  Engine engine;
  Bar& target = static_cast<Bar&>(engine.Screens().Add(std::make_unique<Bar>()));
  int ends = 0;
  Callback<> end = [this] { ++ends; };

  TweenUtilTest() { target.SetSize({100, 50}); }
  // Rounds to whole frames: 0.2 s gives int(12.5) = 12 steps.
  void Play(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) engine.Step(1 / 60.f);
  }
};

TEST_F(TweenUtilTest, LeavesABusyTargetAlone) {
  TweenUtil::PopIn(target, 0, end);
  Play(0.2f);
  EXPECT_FALSE(TweenUtil::PopIn(target, 0, end).IsPlaying());
  Play(0.3f);
  EXPECT_EQ(ends, 1);
  TweenUtil::PopOut(target, 0, end);
  Play(0.5f);
  EXPECT_EQ(ends, 2);
  EXPECT_FALSE(target.IsActive());
  EXPECT_EQ(target.Scale(), vec2(1));
}

TEST_F(TweenUtilTest, EndsOnceWhenItIsKilled) {
  TweenUtil::PopPunch(target, end, 0, -1, true);
  Play(2);
  TweenUtil::Kill(target);
  TweenUtil::Kill(target);
  EXPECT_FALSE(TweenUtil::isAnimating(target));
  EXPECT_EQ(ends, 1);

  TweenUtil::Delay(target, end, 2.5f);
  Play(1);
  // Killing the delay 1 s into its 2.5 s fires `end` at once. The two seconds after that pass the
  // 2.5 s mark, where it must not fire again.
  TweenUtil::KillDelay(target);
  EXPECT_EQ(ends, 2);
  Play(2);
  EXPECT_EQ(ends, 2);
}

TEST_F(TweenUtilTest, NeverStopsABarOnItsWayToFull) {
  target.SetValue(0);
  TweenUtil::Progress(target, 0.5f);
  TweenUtil::Progress(target, 1);
  TweenUtil::Progress(target, 0.3f);
  Play(0.5f);
  EXPECT_EQ(target.Value(), 1);
}

TEST_F(TweenUtilTest, SlidesInAndOut) {
  TweenUtil::SlideIn(target, 294);
  Play(1 / 60.f);
  EXPECT_LT(target.Position().x, 294);
  Play(0.3f);
  EXPECT_EQ(target.Position().x, 294);
  TweenUtil::SlideOut(target, 294, 0.3f, end);
  Play(0.4f);
  EXPECT_FALSE(target.IsActive());
  EXPECT_EQ(target.Position().x, 294);
  EXPECT_EQ(ends, 1);
}
