/*
 * Plays finger and wheel input into an engine frame by frame and checks which widget or port
 * object hears it. Drag feeds a path through the engine's input with one step for each point, and
 * ClicksAfter returns the count that buttons made by PutButton raise meanwhile. The fixture is
 * built anew for each test, so no press or wait is carried over. The last test steps Input alone.
 */
#include "engine/scene/Pointer.h"

#include <gtest/gtest.h>

#include "engine/scene/Model.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TapBox.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Engine.h"

namespace {
// Writes down what it hears.
class Listener : public Component {
public:
  std::string heard;
  void OnPointerDown(const Touch&) override { heard += "down "; }
  void OnPointerUp(const Touch&) override { heard += "up "; }
  void OnPointerExit(const Touch&) override { heard += "exit "; }
  void OnPointerClick(const Touch&) override { heard += "click "; }
};

// A screen of 1080 x 1920 pixels, so that canvas units are pixels.
class PointerTest : public testing::Test {
protected:
  Engine engine;
  Canvas& screen = engine.Screens();
  int clicks = 0;

  // The place runs from the parent's low corner to the widget's middle: on a panel from 50 to 950
  // and 350 to 1250, a child at {450, 800} has its middle at {500, 1150}.
  template <class T = Widget>
  T& Put(Widget& parent, vec2 middle, vec2 size) {
    auto widget = std::make_unique<T>();
    widget->SetPlace({.at = vec2(0), .xy = middle, .size = size});
    return static_cast<T&>(parent.Add(std::move(widget)));
  }
  Button& PutButton(Widget& parent, vec2 middle, vec2 size = {200, 100}) {
    Button& button = Put<Button>(parent, middle, size);
    button.onClick.Add([this] { ++clicks; });
    return button;
  }
  // A box of 4 x 4 x 4 u that stands on this point of the ground.
  Listener& PutThing(vec3 at) {
    auto& thing = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>()));
    thing.SetPosition(at);
    thing.SetModel(&model);
    auto& box = thing.AddComponent<TapBox>();
    box.low = {-2, 0, -2};
    box.high = {2, 4, 2};
    auto& listener = thing.AddComponent<Listener>();
    box.receiver = &listener;
    return listener;
  }
  const Model model;
  vec2 PixelOf(vec3 place) { return engine.view.ToScreen(place, engine.device.pixels); }

  void Step() { engine.Step(1 / 60.f); }
  // Needs at least one point. Press, moves and release get a frame each, so one point takes 2
  // frames, and 20 equal points hold the finger for 20 frames before the release.
  void Drag(std::vector<vec2> way) {
    engine.input.Down(0, way[0]);
    Step();
    for (size_t i = 1; i < way.size(); ++i) {
      engine.input.Move(0, way[i]);
      Step();
    }
    engine.input.Up(0, way.back());
    Step();
  }
  int ClicksAfter(std::vector<vec2> way) {
    clicks = 0;
    Drag(std::move(way));
    return clicks;
  }
};
}  // namespace

TEST_F(PointerTest, ButtonClicksWhenTheFingerEndsOnIt) {
  Button& button = PutButton(screen, {500, 500});
  auto& listener = button.AddComponent<Listener>();
  EXPECT_EQ(ClicksAfter({{500, 500}}), 1);
  EXPECT_EQ(listener.heard, "down up click ");
  EXPECT_EQ(ClicksAfter({{500, 500}, {550, 520}}), 1);
  // The button reaches from 400 to 600 across, so 700 is off it. Leaving and coming back still
  // clicks; what counts is that the finger went down and came up on it.
  EXPECT_EQ(ClicksAfter({{500, 500}, {700, 500}, {520, 500}}), 1);
  listener.heard.clear();
  EXPECT_EQ(ClicksAfter({{500, 500}, {700, 500}}), 0);
  EXPECT_EQ(listener.heard, "down exit up ");
  EXPECT_EQ(ClicksAfter({{700, 500}, {500, 500}}), 0);
}

TEST_F(PointerTest, ButtonThatVanishesOrIsCoveredUnderTheFingerDoesNotClick) {
  Button& button = PutButton(screen, {500, 500});
  Widget& window = Put(screen, {500, 500}, {900, 900});
  window.cover = 0.6f;
  window.SetActive(false);
  // The finger stays at one pixel while the change runs between press and release, so a lost click
  // comes from the change alone.
  const auto holdWhile = [&](auto change) {
    clicks = 0;
    engine.input.Down(0, {500, 500});
    Step();
    EXPECT_TRUE(button.IsPressed());
    change();
    Step();
    engine.input.Up(0, {500, 500});
    Step();
    EXPECT_FALSE(button.IsPressed());
    return clicks;
  };
  EXPECT_EQ(holdWhile([&] { window.SetActive(true); }), 0);
  window.SetActive(false);
  EXPECT_EQ(holdWhile([&] { engine.pointer.Drop(screen); }), 0);
  EXPECT_EQ(holdWhile([&] { engine.input.Cancel(); }), 0);
  EXPECT_EQ(holdWhile([&] { button.SetActive(false); }), 0);
}

TEST_F(PointerTest, TheSecondOfTwoQuickTapsHitsNothingNew) {
  Button &order = PutButton(screen, {500, 500}), &pay = PutButton(screen, {520, 500});
  pay.SetActive(false);
  // PutButton's own callback was added first, so clicks already holds the new count here: tap 1
  // leaves the first button up, tap 2 swaps it for the other under the same pixel.
  order.onClick.Add([&] {
    order.SetActive(clicks < 2);
    pay.SetActive(clicks == 2);
  });
  EXPECT_EQ(ClicksAfter({{510, 500}}), 1);
  Drag({{512, 500}});  // meant for the same button, and hits it
  EXPECT_EQ(clicks, 2);
  EXPECT_TRUE(pay.IsActive());
  // Ten taps take 20 frames, a third of a second, and none counts. After 15 quiet frames, a
  // quarter of a second, the next one does.
  for (int hasty = 0; hasty < 10; ++hasty) EXPECT_EQ(ClicksAfter({{512, 500}}), 0);
  for (int i = 0; i < 15; ++i) Step();
  EXPECT_EQ(ClicksAfter({{512, 500}}), 1);
}

TEST_F(PointerTest, CarefulButtonAnswersOnceItHasStoodStillForAMoment) {
  Widget& window = Put(screen, {500, 500}, {800, 800});
  Button& button = PutButton(window, {400, 400});
  button.AddComponent<Careful>();
  Widget& question = Put(screen, {540, 1500}, {100, 100});
  question.cover = 0.6f;
  question.SetActive(false);

  // After each of these the button has to wait. The window's move by 40 leaves the button from 490
  // to 590, so the tap at 500 still lands on it. The question lies elsewhere on the screen but
  // covers the button all the same.
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"has come", [] {}},
      {"was tapped",
       [&] {
         Drag({{500, 500}});
       }},
      {"has moved",
       [&] {
         window.SetPosition({500, 540});
       }},
      {"was pale", [&] { window.SetAlpha(0.5f), Step(), window.SetAlpha(1); }},
      {"means something else", [&] { Careful::Restart(window); }},
      {"was covered", [&] { question.SetActive(true), Step(), question.SetActive(false); }},
  };
  for (auto& [what, change] : changes) {
    change();
    // Two early taps with their pauses take 32 frames and are refused; 10 more frames bring the
    // wait to 42, or 0.7 s, and the next tap answers. So a refused tap does not start the wait
    // over, and neither does the change of scale.
    for (int tap = 0; tap < 2; ++tap) {
      EXPECT_EQ(ClicksAfter({{500, 500}}), 0) << what;
      for (int i = 0; i < 14; ++i) Step();
    }
    for (int i = 0; i < 10; ++i) Step(), button.SetScale(vec2(i % 2 ? 1 : 1.05f));  // bounces where it stands
    EXPECT_EQ(ClicksAfter({{500, 500}}), 1) << what;
    for (int i = 0; i < 40; ++i) Step();
  }

  // Strict makes a refused tap start the wait over: ten taps with 30 frames after each all fail,
  // and the next answers after 40 quiet frames.
  button.Get<Careful>()->strict = true;
  Careful::Restart(button);
  for (int tap = 0; tap < 10; ++tap) {
    EXPECT_EQ(ClicksAfter({{500, 500}}), 0);
    for (int i = 0; i < 30; ++i) Step();
  }
  for (int i = 0; i < 10; ++i) Step();
  EXPECT_EQ(ClicksAfter({{500, 500}}), 1);
}

TEST_F(PointerTest, ButtonThatRepeatsClicksAtOnceAndWhileItIsHeld) {
  Button& button = PutButton(screen, {500, 500});
  int refusals = 0;
  button.onClickDisabled.Add([&] { ++refusals; });
  button.repeat = 0.1f;
  EXPECT_EQ(ClicksAfter(std::vector<vec2>(20, {500, 500})), 4);  // 20 frames: at 0, 0.1, 0.2 and 0.3 s
  button.SetInteractable(false);
  EXPECT_EQ(ClicksAfter({{500, 500}}), 0);
  EXPECT_EQ(refusals, 1);
}

TEST_F(PointerTest, ButtonThatRepeatsLetsItsListBeDragged) {
  auto& list = Put<Scroll>(screen, {540, 960}, {1000, 1000});
  auto& content = Put(list, {500, 0}, {1000, 3000});
  Button& button = PutButton(content, {500, 1500}, {900, 400});
  button.repeat = 0.1f;
  const vec2 at = button.ScreenPosition();
  EXPECT_EQ(ClicksAfter({at}), 1);
  // Inside a list the same 20 frames give 3 clicks, not 4, and a drag gives none, so the press
  // itself does not click yet.
  EXPECT_EQ(ClicksAfter(std::vector<vec2>(20, at)), 3);
  EXPECT_EQ(ClicksAfter({at, at + vec2(0, 30), at + vec2(0, 60)}), 0);

  Widget& window = Put(screen, {540, 960}, {1000, 1000});  // opened by the first click
  window.solid = true;
  window.SetActive(false);
  button.onClick.Add([&] { window.SetActive(true); });
  EXPECT_EQ(ClicksAfter(std::vector<vec2>(20, button.ScreenPosition())), 1);
}

TEST_F(PointerTest, ListIsDraggedByACarefulButtonThatDoesNotAnswerYet) {
  auto& list = Put<Scroll>(screen, {540, 960}, {1000, 1000});
  auto& content = Put(list, {500, 0}, {1000, 3000});
  Button& button = PutButton(content, {500, 1500}, {900, 400});
  button.AddComponent<Careful>();
  // Each drag moves the button, so it does not stand still long enough to answer, yet the list
  // follows the finger by more than 20 of its 60 units.
  for (int again = 0; again < 3; ++again) {
    const vec2 at = button.ScreenPosition();
    const float before = content.Position().y;
    EXPECT_EQ(ClicksAfter({at, at + vec2(0, 30), at + vec2(0, 60)}), 0);
    EXPECT_GT(content.Position().y, before + 20);
  }
  EXPECT_EQ(ClicksAfter({button.ScreenPosition()}), 0);
}

TEST_F(PointerTest, FrontmostThatTakesFingersGetsThem) {
  PutButton(screen, {500, 500}).name = "behind";
  Widget& panel = Put(screen, {500, 800}, {900, 900});  // from 50 to 950 and 350 to 1250
  PutButton(panel, {450, 800}).name = "on panel";
  Widget& mask = Put<Mask>(screen, {500, 1500}, {400, 100});
  PutButton(mask, {200, 100}, {400, 200}).name = "in mask";
  // This one covers 180 to 220 across and 80 to 120 upward, so {160, 130} lies 20 beside and 10
  // above it. Its neighbour starts at 230, so 235 belongs to the neighbour although it is only 15
  // away from here.
  PutButton(screen, {200, 100}, {40, 40}).name = "small";
  PutButton(screen, {260, 100}, {60, 60}).name = "beside";
  Button& magnified = PutButton(screen, {700, 200}, {50, 50});
  magnified.name = "magnified";
  magnified.SetScale({2, 2});

  const auto at = [&](vec2 pixel) {
    const Hit hit = engine.pointer.At(pixel);
    return hit ? hit.object->name : "nothing";
  };
  EXPECT_EQ(at({500, 500}), "behind");  // the panel shows only
  panel.name = "panel";
  panel.solid = true;
  EXPECT_EQ(at({500, 500}), "panel");
  EXPECT_EQ(at({500, 1150}), "on panel");
  EXPECT_EQ(at({500, 1540}), "in mask");
  EXPECT_EQ(at({500, 1560}), "nothing");  // cut off
  EXPECT_EQ(at({160, 130}), "small");     // has a margin for fingers
  EXPECT_EQ(at({235, 100}), "beside");    // but not on its neighbour
  EXPECT_EQ(at({745, 200}), "magnified");
  EXPECT_EQ(at({755, 200}), "nothing");  // it is large enough
  panel.cover = 0.5f;
  // 1000 is right of the panel's edge at 950: a cover takes fingers beyond the panel's own
  // rectangle.
  EXPECT_EQ(at({1000, 300}), "panel");
  panel.SetActive(false);
  EXPECT_EQ(at({500, 500}), "behind");
}

TEST_F(PointerTest, ListTakesTheFingerFromItsButtonsWhenDragged) {
  auto& page = Put<Scroll>(screen, {540, 960}, {1000, 1000});
  auto& content = Put(page, {500, 0}, {1000, 3000});
  auto& row = Put<Scroll>(content, {500, 1800}, {1000, 400});
  row.horizontal = true;
  row.vertical = false;
  auto& cells = Put(row, {500, 200}, {3000, 400});
  Button& button = PutButton(cells, {1500, 200}, {900, 400});
  auto& listener = button.AddComponent<Listener>();
  const vec2 middle = button.ScreenPosition(), rest = content.Position(), cellsRest = cells.Position();

  EXPECT_EQ(ClicksAfter({middle, middle + vec2(6, 6)}), 1);
  EXPECT_EQ(content.Position(), rest);
  listener.heard.clear();
  // Mostly upward movement goes to the page and leaves the row alone; the sideways drag further
  // down does the reverse.
  EXPECT_EQ(ClicksAfter({middle, middle + vec2(3, 20), middle + vec2(3, 60)}), 0);
  EXPECT_EQ(listener.heard, "down exit up ");
  EXPECT_GT(content.Position().y, rest.y);
  EXPECT_EQ(cells.Position(), cellsRest);
  page.SetNormalized({0, 0.5f});

  const vec2 before = content.Position();
  EXPECT_EQ(ClicksAfter({button.ScreenPosition(), button.ScreenPosition() + vec2(-60, 9)}), 0);
  EXPECT_EQ(content.Position(), before);
  EXPECT_LT(cells.Position().x, cellsRest.x);
}

TEST_F(PointerTest, WheelTurnsTheListThatGoesUpAndDown) {
  auto& page = Put<Scroll>(screen, {540, 960}, {1000, 1000});
  Widget& content = Put(page, {500, 500}, {1000, 3000});
  const auto putRow = [&](Widget& parent, vec2 middle) -> Widget& {
    auto& row = Put<Scroll>(parent, middle, {1000, 200});
    row.horizontal = true;
    row.vertical = false;
    return Put(row, {500, 100}, {3000, 200});
  };
  Widget &inner = putRow(content, {500, 1500}), &alone = putRow(screen, {540, 100});
  const auto turned = [&](Widget& list, vec2 at) {
    const vec2 before = list.Position();
    engine.input.Turn(-1, at);
    Step();
    return glm::abs(list.Position() - before);
  };
  // The wheel over the sideways row passes it by and turns the page around it; a sideways row with
  // no such page takes the wheel itself, along x.
  EXPECT_EQ(turned(inner, {540, 960}), vec2(0));
  EXPECT_EQ(turned(content, {540, 960}), vec2(0, 120));
  EXPECT_EQ(turned(alone, {540, 100}), vec2(120, 0));

  // At its end the page cannot turn further, and content of 300 in a page of 1000 has nothing to
  // scroll.
  page.SetNormalized({0, 0});
  EXPECT_EQ(turned(content, {540, 960}), vec2(0));
  content.SetSize({1000, 300});
  page.SetNormalized({0, 1});
  EXPECT_EQ(turned(content, page.ScreenPosition()), vec2(0));
}

TEST_F(PointerTest, ThingsOfThePortAreTappedByTheirBoxes) {
  Listener& near = PutThing({16, 0, -70});
  Listener& far = PutThing({13, 0, -67});  // behind it, seen from the camera
  Drag({PixelOf({16, 2, -70})});
  EXPECT_EQ(near.heard, "down up click ");
  EXPECT_EQ(far.heard, "");
  // Without a model the box is no longer hit, which is why PutThing sets one.
  static_cast<SceneObject*>(near.object)->SetModel(nullptr);  // nobody sees it any more
  Drag({PixelOf({13, 2, -67})});
  EXPECT_EQ(far.heard, "down up click ");

  far.heard.clear();  // the view moves with the finger, and the thing with it: that was no tap
  const vec2 start = PixelOf({13, 2, -67});
  engine.input.Down(0, start);
  Step();
  engine.view.middle.x -= 10;
  // The pixel is worked out again after the view has moved, so the finger is still over the box
  // when the listener hears the exit.
  engine.input.Move(0, PixelOf({13, 2, -67}));
  Step();
  engine.input.Up(0, PixelOf({13, 2, -67}));
  Step();
  EXPECT_EQ(far.heard, "down exit up ");

  far.heard.clear();
  Put(screen, {540, 960}, {1080, 1920}).solid = true;
  Drag({PixelOf({13, 2, -67})});
  EXPECT_EQ(far.heard, "");
}

TEST(Input, FastTapsKeepTheirOrder) {
  // All five events arrive before the first step. They come out with at most one touch a step, and
  // the move adds no phase of its own; six steps leave room to notice one too many.
  Input input;
  input.Down(0, {1, 1});
  input.Up(0, {2, 1});
  input.Down(0, {5, 5});
  input.Move(0, {6, 5});
  input.Up(0, {7, 5});
  std::vector<Touch::Phase> phases;
  for (int i = 0; i < 6; ++i) {
    input.Step();
    ASSERT_LE(input.Touches().size(), 1u);
    for (auto& touch : input.Touches()) phases.push_back(touch.phase);
  }
  EXPECT_EQ(phases, (std::vector{Touch::Began, Touch::Ended, Touch::Began, Touch::Ended}));
}
