/*
 * Leads one finger through its phases and compares the notes of a listener that hears both touches
 * and gestures. Touches are told in pixels, gestures as parts of the screen's width and height.
 */
#include "framework/input/InputManager.h"

#include <gtest/gtest.h>

#include "engine/base/Format.h"
#include "engine/tree/Component.h"
#include "framework/input/GestureListener.h"
#include "framework/input/InputListener.h"

namespace {
// Writes down what it hears.
struct Ear : InputListener, GestureListener {
  std::string heard;
  void OnStartDrag(vec2 at) override { Note("start", at); }
  void OnMoveDrag(vec2 at) override { Note("move", at); }
  void OnHold(vec2 at) override { Note("hold", at); }
  void OnStopDrag(vec2 at) override { Note("stop", at); }
  void OnClick(vec2 at) override { Note("click", at); }
  void OnSwipeGesture(vec2 delta) override { Note("swipe", delta); }
  void OnDragGesture(vec2 delta) override { Note("drag", delta); }
  void Note(const char* what, vec2 where) { heard += Format("{0} {1} {2}, ", what, where.x, where.y); }
};
}  // namespace

TEST(InputManager, TellsOfFingersInPixelsAndOfWaysInPartsOfTheScreen) {
  InputManager input;
  Ear ear;
  // Registered twice on purpose: an event must still be heard once.
  for (int twice = 0; twice < 2; ++twice) input.RegisterInputListener(ear), input.RegisterGestureListener(ear);
  const auto frame = [&](Touch::Phase phase, vec2 at) {
    const Touch touch{.phase = phase, .at = at};
    input.Update({&touch, 1}, {100, 200});
    // Hands out the notes and empties them, so that a frame shows its own events alone.
    return std::exchange(ear.heard, "");
  };
  EXPECT_EQ(frame(Touch::Began, {25, 50}), "start 25 50, ");
  EXPECT_EQ(frame(Touch::Stationary, {25, 50}), "hold 25 50, ");
  EXPECT_EQ(frame(Touch::Moved, {75, 50}), "drag 0.5 0, move 75 50, ");
  EXPECT_EQ(frame(Touch::Moved, {75, 150}), "drag 0 0.5, move 75 150, ");
  // The swipe spans the whole way since the touch began, 50 / 100 and 100 / 200, and is told
  // before stop and click.
  EXPECT_EQ(frame(Touch::Ended, {75, 150}), "swipe 0.5 0.5, stop 75 150, click 75 150, ");
  EXPECT_EQ(frame(Touch::Cancelled, {75, 150}), "");
}
