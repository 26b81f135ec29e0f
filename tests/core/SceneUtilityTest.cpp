/*
 * Checks small helpers for labels, animations, markers and vectors by what they leave behind.
 * Tests with motion build a bare Engine and step it by hand, which fixes the time that passes; the
 * others call the helpers directly and need no engine.
 */
#include "core/util/SceneUtility.h"

#include <gtest/gtest.h>

#include "core/util/AlterUtility.h"
#include "core/util/AnimUtility.h"
#include "core/util/ObjectInfo.h"
#include "engine/base/Faults.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binding.h"
#include "engine/tree/Engine.h"

TEST(SceneUtility, WritesATimeOnlyWhenItHasChanged) {
  Text label;
  int64_t last = 0;
  SceneUtility::DigitalClockText(label, last, 3661, "in {0}");
  EXPECT_EQ(label.GetText(), "in 01:01:01");
  // Emptying the label shows whether the next call writes: last stands for 3661 already, so it
  // stays empty although the format differs.
  label.SetText("");
  SceneUtility::DigitalClockText(label, last, 3661);
  EXPECT_EQ(label.GetText(), "");
  SceneUtility::DurationText(label, last, 60);
  EXPECT_EQ(label.GetText(), " 1m 0s");
}

TEST(SceneUtility, HoldsAnAnimationOnce) {
  Engine engine;
  auto& animator = engine.Screens().Add(std::make_unique<Widget>()).AddComponent<Animator>();
  int ends = 0;
  // The second trigger comes while the first still holds, and must not add a second end: on at 0.4
  // s, off at 0.6 s, one callback.
  for (int i = 0; i < 2; ++i) SceneUtility::TriggerAnimation(animator, "glow", 0.5f, [&ends] { ++ends; });
  engine.Step(0.4f);
  EXPECT_TRUE(animator.GetBool("glow"));
  engine.Step(0.2f);
  EXPECT_FALSE(animator.GetBool("glow"));
  EXPECT_EQ(ends, 1);
}

TEST(ObjectInfo, BobsBetweenItsPlaces) {
  Engine engine;
  auto marker = std::make_unique<SceneObject>();
  Faults faults;
  Binding(marker->AddComponent<ObjectInfo>(), "", "").Set("toPos", Data(Data::List{0., 2., 0.}), faults);
  const auto& shown = static_cast<SceneObject&>(engine.Port().Add(std::move(marker)));
  // Half a second takes it one way: up to 2, back to 0, up again.
  for (const float height : {2.f, 0.f, 2.f}) {
    engine.Step(0.5f);
    EXPECT_NEAR(shown.Position().y, height, 1e-4f);
  }
}

TEST(AnimUtility, TellsOfTheEventsOfClips) {
  std::string told;
  AnimUtility utility;
  utility.Init([&told] { told += "start "; }, [&told] { told += "end"; });
  Component& heard = utility;
  EXPECT_TRUE(heard.Call("AnimStart") && heard.Call("AnimEnd"));
  EXPECT_EQ(told, "start end");
}

TEST(AlterUtility, StepsAndBendsAndChangesOnePart) {
  using namespace AlterUtility;
  // The way is 5 long, so a step of 2 goes 2/5 of it; the step of 5.1 below stops at the target
  // instead of passing it.
  EXPECT_EQ(NextPos({0, 0, 0}, {3, 4, 0}, 2), vec3(1.2f, 1.6f, 0));
  EXPECT_EQ(NextPos({0, 0, 0}, {3, 4, 0}, 5.1f), vec3(3, 4, 0));
  // At one half the weights are 1/4, 1/2 and 1/4: x is 1 + 1 and y is 2.
  EXPECT_EQ(NextPosBezierPercent({0, 0, 0}, {2, 4, 0}, {4, 0, 0}, 0.5f), vec3(2, 2, 0));
  EXPECT_EQ(EstimatedBezierDistance({0, 0, 0}, {1, 0, 0}, {4, 0, 0}), 4);
  EXPECT_EQ(AlterZ({1, 2, 3}, 1), vec3(1, 2, 4));
  // Alter adds and Replace sets: y becomes 2 + 3, x becomes 7.
  EXPECT_EQ(ReplaceX(AlterY(vec2(1, 2), 3), 7), vec2(7, 5));
  Widget widget;
  widget.SetPosition({1, 2});
  ReplaceAnchorY(widget, 9);
  AlterAnchorX(widget, -3);
  EXPECT_EQ(widget.Position(), vec2(-2, 9));
}
