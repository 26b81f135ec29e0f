/*
 * Builds small trees of widgets under the engine's canvas and checks the numbers that layout,
 * touch, redrawing and scrolling yield. A widget's place gives its area within its parent, a stack
 * on the parent can take over where the children stand, and the canvas turns the screen's pixels
 * into units. Areas can be read right after a change, without a frame in between; scrolling needs
 * the engine to step, since it slides on and springs back over time.
 */
#include "engine/screen/Widget.h"

#include <gtest/gtest.h>

#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Component.h"
#include "engine/tree/Engine.h"

namespace {

constexpr vec2 kTop{0.5f, 1}, kLeft{0, 0.5f}, kLowerLeft{0, 0};

template <class T = Widget>
T& Put(Widget& parent, const Place& place, const Stack& stack = {}) {
  auto widget = std::make_unique<T>();
  widget->SetPlace(place);
  widget->SetStack(stack);
  return static_cast<T&>(parent.Add(std::move(widget)));
}

Rect Box(float x, float y, float width, float height) { return {{x, y}, {x + width, y + height}}; }

}  // namespace

TEST(Widget, StandsWhereItsPlaceSays) {
  Engine engine;
  Canvas& canvas = engine.Screens();
  canvas.FitScreen({540, 1170});  // 1080 x 2340 with insets
  // A size above nought is taken as it stands; nought or less is added to the parent's size, so
  // -40 gives 2340 - 40 = 2300. Edges go left, top, right, bottom: 2340 - 20 - 40 = 2280, from 40
  // up. The insets take 30 below and 70 above.
  const struct {
    Place place;
    Rect area;
  } cases[] = {
      {{.size = {100, 50}}, Box(490, 1145, 100, 50)},
      {{.at = kTop, .pivot = kTop, .xy = {10, -20}, .size = {100, 50}}, Box(500, 2270, 100, 50)},
      {{.size = {0, -40}}, Box(0, 20, 1080, 2300)},
      {{.edges = vec4(10, 20, 30, 40)}, Box(10, 40, 1040, 2280)},
      {{.insideInsets = true}, Box(0, 30, 1080, 2240)},
      {{.at = kLowerLeft, .pivot = kLowerLeft, .xy = {0.4f, 0.6f}, .size = {9.5f, 9.4f}}, Box(0, 1, 10, 9)},
  };
  for (auto& one : cases) EXPECT_EQ(Put(canvas, one.place).Area(), one.area) << &one - cases;
  canvas.FitScreen({1440, 1920});
  // The fifth widget, the one inside the insets, follows the new screen, where nothing is taken
  // off.
  EXPECT_EQ(static_cast<Widget&>(*canvas.Children()[4]).Area(), Box(0, 0, 1440, 1920));
}

TEST(Widget, ColumnGrowsWithWhatItShowsAndMovesItsNeighbours) {
  Engine engine;
  Widget& outer = Put(engine.Screens(), {.at = kTop, .pivot = kTop, .size = {600, 0}, .fitHeight = true},
                      {.kind = Stack::Column, .gap = vec2(10), .pad = 5});
  Widget& list = Put(outer, {.size = {0, 0}, .fitHeight = true}, {.kind = Stack::Column, .gap = vec2(2)});
  Widget& below = Put(outer, {.at = kLeft, .pivot = kLeft, .xy = {7, 3}, .size = {50, 50}});
  Widget* rows[3];
  for (auto*& row : rows) row = &Put(list, {.size = {400, 100}});
  // Three rows of 100 and two gaps of 2 make 304; the outer column comes to 5 + 304 + 10 + 50 + 5
  // = 374.
  EXPECT_EQ(list.Size(), vec2(600, 304));
  EXPECT_EQ(outer.Size(), vec2(600, 374));
  // The column decides how high a child stands, yet the child's own xy still shifts it by 7 and 3.
  // Its left side is 540 - 300 + 7 = 247.
  EXPECT_EQ(below.Area(), Box(247, 1920 - 5 - 304 - 10 - 50 + 3, 50, 50));

  rows[0]->SetActive(false);
  EXPECT_EQ(rows[1]->Area().high.y, 1915);
  EXPECT_EQ(below.Area().high.y, 1920 - 5 - 202 - 10 + 3);
  rows[1]->Destroy();
  rows[2]->SetSize({400, 80});
  Put(list, {.size = {10, 10}, .edges = vec4(0)});  // takes no part
  engine.Screens().LayOut();
  EXPECT_EQ(outer.Size().y, 5 + 80 + 10 + 50 + 5);
}

TEST(Widget, GridTakesTheFirstChildAsItsCell) {
  Engine engine;
  Widget& grid = Put(engine.Screens(), {.at = kTop, .pivot = kTop, .size = {500, 0}, .fitHeight = true},
                     {.kind = Stack::Grid, .columns = 3, .gap = {10, 20}, .pad = 4});
  Widget* last = nullptr;
  for (int i = 0; i < 5; ++i) last = &Put(grid, {.size = vec2(100 + 10 * i)});
  // Five children in three columns make two rows. The cell stays 100 x 100 though the last child
  // asks for 140; a row is 3 * 100 + 2 * 10 = 320 wide, which leaves 90 on either side.
  EXPECT_EQ(grid.Size().y, 4 + 100 + 20 + 100 + 4);
  EXPECT_EQ(last->InParent(), Box(90 + 110, 4, 100, 100));
}

TEST(Widget, IsTouchedWhereItIsSeen) {
  Engine engine;
  engine.Screens().FitScreen({2160, 3840});
  Widget& window = Put(engine.Screens(), {.size = {400, 400}});
  Widget& button = Put(window, {.at = kLeft, .pivot = kLeft, .size = {100, 20}});
  // Two pixels make a unit here: the window begins at 1080 - 400 = 680, and the button covers 680
  // to 880 by 1900 to 1940.
  EXPECT_EQ(button.ScreenPosition(), vec2(680, 1920));
  EXPECT_TRUE(button.Covers({870, 1930}));
  window.SetTurn(90);  // clockwise: its left side is up now
  EXPECT_FALSE(button.Covers({870, 1930}));
  EXPECT_TRUE(button.Covers({1085, 2310}));
  // The shift is in units, so the centre moves 200 pixels to 1280; at half size the button spans
  // 2020 to 2120 in height.
  window.SetPose({.shift = {100, 0, 0}, .scale = vec3(0.5f)});
  EXPECT_TRUE(button.Covers({1285, 2110}));
  window.SetScale(vec2(0));
  EXPECT_FALSE(button.Covers({1280, 1920}));
}

TEST(Widget, TellsWhatHasToBeDrawnAnew) {
  Engine engine;
  Canvas& canvas = engine.Screens();
  Widget& window = Put(canvas, {.size = {400, 400}});
  Widget& row = Put(window, {.size = {100, 100}});
  canvas.LayOut();
  unsigned inWindow = window.Looks(), inAll = canvas.Looks();
  auto expectNew = [&](bool window_, bool all) {
    canvas.LayOut();
    EXPECT_EQ(window.Looks() != inWindow, window_);
    EXPECT_EQ(canvas.Looks() != inAll, all);
    inWindow = window.Looks(), inAll = canvas.Looks();
  };
  EXPECT_FALSE(window.SetPosition({0, 0}));
  expectNew(false, false);
  // Moving or fading the window leaves its contents as they were, so the new look is counted by
  // the canvas and not by the window.
  window.SetPosition({0, 50});
  expectNew(false, true);
  window.SetAlpha(0.5f);
  expectNew(false, true);
  row.SetPosition({0, 50});
  expectNew(true, true);
  row.SetActive(false);
  expectNew(true, true);
  row.SetSize({10, 10});
  expectNew(false, false);
}

TEST(Scroll, FollowsTheFingerSlidesOnAndPullsBack) {
  Engine engine;
  Scroll& scroll = Put<Scroll>(engine.Screens(), {.size = {600, 1000}});
  Widget& content = Put(scroll, {.at = kTop, .pivot = kTop, .size = {0, 3000}});
  auto& fingers = *scroll.Components()[0];
  auto drag = [&](float by, int frames) {
    fingers.OnPointerDown({.at = {540, 960}});
    for (int i = 0; i < frames; ++i) {
      fingers.OnDrag({.at = {540, 960}, .moved = {5, by / frames}});
      engine.Step(1 / 60.f);
    }
    fingers.OnPointerUp({});
  };
  EXPECT_EQ(scroll.Normalized(), vec2(0, 1));
  drag(500, 10);
  EXPECT_EQ(content.Position(), vec2(0, 500));
  engine.Step(1 / 60.f);
  EXPECT_GT(content.Position().y, 520);
  for (int i = 0; i < 300; ++i) engine.Step(1 / 60.f);
  const float rest = content.Position().y;
  // Content of 3000 in a window of 1000 can go 2000 at most, so the slide has ended by itself
  // before the end.
  EXPECT_GT(rest, 800);
  EXPECT_LT(rest, 2000);

  EXPECT_TRUE(scroll.SetNormalized({0, 0}));
  EXPECT_EQ(content.InParent().low.y, 0);
  drag(800, 40);
  EXPECT_GT(content.InParent().low.y, 100);
  EXPECT_LT(content.InParent().low.y, 500);
  for (int i = 0; i < 120; ++i) engine.Step(1 / 60.f);
  EXPECT_EQ(content.InParent().low.y, 0);

  content.SetSize({0, 400});  // less than the window: keeps to the top
  for (int i = 0; i < 120; ++i) engine.Step(1 / 60.f);
  EXPECT_EQ(content.InParent().high.y, 1000);
  content.SetPosition({0, 300});
  EXPECT_TRUE(scroll.SetNormalized({0, 1}));
  EXPECT_EQ(content.InParent().high.y, 1000);

  content.SetPlace({.size = {0, 401}});  // in the middle, which lies between two units
  for (int i = 0; i < 120; ++i) engine.Step(1 / 60.f);
  // (1000 - 401) / 2 is 299.5: the content has to come to rest there and not waver between 299 and
  // 300.
  const vec2 still = content.Position();
  engine.Step(1 / 60.f);
  EXPECT_EQ(content.Position(), still);
}
