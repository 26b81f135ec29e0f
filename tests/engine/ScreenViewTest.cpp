/*
 * Draws screens into a hidden window and compares the pixels read back. The fixture opens the
 * window, fits the engine's screens to its size and offers helpers that place widgets, draw a view
 * and pick out a pixel. Some tests compare single points with known colours. The last one holds a
 * view that lives through many changes against a new view of the same tree, which has no earlier
 * picture to lean on.
 */
#include "engine/draw/ScreenView.h"

#include <gtest/gtest.h>

#include "PackagedContent.h"
#include "engine/app/Window.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"

namespace {

class ScreenViewTest : public testing::Test {
protected:
  // The window is opened with the address of "fault" in reach, so the string must be declared, and
  // thereby built, before the window. The engine comes after both and is destroyed before the
  // window closes.
  ScreenViewTest() : window(Window::OpenHidden(kPixels, fault)) {
    engine.assets.Open(PackagedContent());
    engine.device.pixels = kPixels;
    engine.Screens().FitScreen(kPixels);
  }
  // Fatal assertions cannot stand in a constructor; here a failure also keeps the test body from
  // running without a window.
  void SetUp() override { ASSERT_TRUE(window) << fault; }

  template <class T>
  T& Add(Widget& parent, vec2 xy, vec2 size) {
    auto widget = std::make_unique<T>();
    widget->SetPlace({.xy = xy, .size = size});
    return static_cast<T&>(parent.Add(std::move(widget)));
  }
  Image& Plain(Widget& parent, vec2 xy, vec2 size, Color color) {
    auto& image = Add<Image>(parent, xy, size);
    image.SetColor(color);
    return image;
  }

  // Clears to opaque black first, so whatever the view leaves out reads as kNothing. Update has to
  // come before Draw, so that the view has taken in the tree's changes.
  std::vector<Color> Draw(ScreenView& view) {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    view.Update();
    view.Draw(0);
    std::vector<Color> pixels(size_t(kPixels.x) * kPixels.y);
    // Rows come from the bottom up, which matches y pointing up on the canvas. A Color must be
    // four bytes in the order red, green, blue, alpha.
    glReadPixels(0, 0, kPixels.x, kPixels.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
  }
  // The canvas is four times as wide and high as the window. The point {0, 600} gives the pixel
  // (135 + 0, 240 + 150), that is row 390 and column 135. Points beyond 540 to the side or 960 up
  // or down would fall outside the picture.
  static Color At(const std::vector<Color>& pixels, vec2 canvas) {  // from the middle
    const ivec2 at = kPixels / 2 + ivec2(canvas / 4.f);
    return pixels[at.y * kPixels.x + at.x];
  }

  // Rounding may differ by 2 in a channel, and alpha is ignored. The second picture must be at
  // least as long as the first, since only the first one's end is tested.
  static bool LookSame(const std::vector<Color>& a, const std::vector<Color>& b) {
    const auto near = [](int x, int y) { return std::abs(x - y) <= 2; };
    return std::equal(a.begin(), a.end(), b.begin(),
                      [&](Color x, Color y) { return near(x.r, y.r) && near(x.g, y.g) && near(x.b, y.b); });
  }

  static constexpr ivec2 kPixels{270, 480};  // a quarter of the canvas
  std::string fault;
  std::unique_ptr<Window> window;
  Engine engine;
};

constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kNothing{0, 0, 0};

}  // namespace

TEST_F(ScreenViewTest, FadesAsOne) {
  auto& box = Add<Widget>(engine.Screens(), {0, 0}, {400, 400});
  auto& group = Add<Widget>(box, {0, 0}, {400, 400});
  Plain(group, {0, 0}, {400, 400}, kRed);
  Plain(group, {0, 0}, {200, 200}, kGreen);
  // Were each picture faded by itself, half of the red would be left under the half-clear green
  // and show as about 64. Fading the finished group gives green 128 and red 0.
  group.SetAlpha(0.5f);
  ScreenView view(engine);
  for (int way = 0; way < 2; ++way) {  // inside a screen, and the screen itself
    const Color middle = At(Draw(view), {0, 0});
    EXPECT_NEAR(middle.g, 128, 2);
    EXPECT_EQ(middle.r, 0) << "the covered picture shines through";
    // Moves the fading from the inner group to the box directly below the screens. The second
    // round expects the same picture, from the same view.
    group.SetAlpha(1);
    box.SetAlpha(0.5f);
  }
}

TEST_F(ScreenViewTest, CutsTurnsAndUncovers) {
  auto& screen = Add<Widget>(engine.Screens(), {0, 0}, {1080, 1920});
  auto& mask = Add<Mask>(screen, {0, 600}, {400, 400});
  // Corners of 200 on a square of 400 make a circle. The point {180, 780} is inside the square but
  // some 255 from the middle, so it must stay empty, as must {220, 600}.
  mask.corners = 200;
  Plain(mask, {0, 0}, {2000, 2000}, kRed);
  auto& turned = Plain(screen, {0, 0}, {400, 100}, kGreen);
  // Now 100 wide and 400 high, so it reaches {0, 180} but no longer {180, 0}.
  turned.SetTurn(90);
  auto& bar = Add<Bar>(screen, {0, -600}, {400, 100});
  bar.SetPicture("plate");
  bar.SetValue(0.5f);
  // At 0.5 only the left half, from -200 to 0, is drawn. Its colour comes from the picture, so the
  // check at {-100, -600} just asks for something other than black.
  bar.uncovered = true;
  ScreenView view(engine);
  const auto pixels = Draw(view);
  const struct {
    vec2 at;
    Color color;
  } cases[] = {{{0, 600}, kRed},   {{190, 600}, kRed},   {{180, 780}, kNothing}, {{220, 600}, kNothing},
               {{0, 180}, kGreen}, {{180, 0}, kNothing}, {{100, -600}, kNothing}};
  for (auto& wanted : cases) EXPECT_EQ(At(pixels, wanted.at), wanted.color) << wanted.at.x << " " << wanted.at.y;
  EXPECT_NE(At(pixels, {-100, -600}), kNothing);
}

// What is left standing of a finished picture must not show after a change.
TEST_F(ScreenViewTest, RedrawsWhateverChanges) {
  auto& window = Add<Image>(engine.Screens(), {0, 0}, {900, 1500});
  window.SetPicture("panel");
  auto& list = Add<Mask>(window, {0, 200}, {700, 400});
  std::vector<Widget*> things;
  for (int i = 0; i < 5; ++i) {
    // Rows lie at 300, 150, 0, -150 and -300, and the mask reaches from -200 to 200. The first and
    // last are cut off whole, and rows 1 and 3 lose 15 at the edge.
    auto& button = Add<Button>(list, {0, 300 - 150 * i}, {500, 130});
    button.SetPicture("button_green_2");
    Add<Text>(button, {0, 0}, {400, 60}).SetText("Row " + std::to_string(i));
    things.push_back(&button);
  }
  auto& number = Add<Text>(window, {0, -300}, {600, 80});
  auto& icon = Add<Image>(window, {0, -500}, {160, 160});
  icon.SetPicture("icon_hud_gift");

  auto& above = Plain(engine.Screens(), {300, 600}, {200, 200}, kRed);
  ScreenView standing(engine);
  // Drawing the same thing 40 times lets the view settle on what stands still, so that the next
  // change meets a settled picture.
  const auto rest = [&] {
    for (int i = 0; i < 40; ++i) Draw(standing);
  };

  // Each change builds on those before it, so moving one alters what the later ones test. The
  // failure message counts them from 0.
  const std::function<void()> changes[] = {
      [&] { number.SetText("1,250"); },          [&] { number.SetText("1"); },
      [&] { things[1]->SetActive(false); },      [&] { things[3]->MoveToFront(); },
      [&] { things[2]->SetPosition({60, 10}); }, [&] { icon.SetPose({.shift = {200, 0, 0}, .turn = 30}); },
      [&] { things[2]->SetAlpha(0.5f); },        [&] { things[2]->Destroy(), engine.Step(1 / 60.f); },
      [&] { window.SetPosition({40, 0}); },      [&] { window.SetScale(vec2(0.9f)); },
      [&] { window.SetScale(vec2(1)); },
      // Once it has hidden all behind it for a while, only what is new is drawn.
      [&] { window.cover = 1, rest(); },         [&] { number.SetText("2,500"); },
      [&] { icon.SetPose({}); },                 [&] { above.SetPosition({-300, 0}); },
      [&] { above.SetAlpha(0.5f), rest(); },     [&] { above.SetActive(false); },
  };
  // Gives the view a finished picture before the first change.
  Draw(standing);
  for (size_t i = 0; i < std::size(changes); ++i) {
    changes[i]();
    ScreenView fresh(engine);
    EXPECT_TRUE(LookSame(Draw(standing), Draw(fresh))) << "after change " << i;
  }
  // The last change was already drawn in the loop, so this update must find nothing new.
  standing.Update();
  EXPECT_EQ(standing.News(), 0) << "nothing has changed";
}
