/*
 * Draws port scenes through PortView into a hidden window and judges the pixels read back. The
 * fixture opens the window, then the content and a world; Put places models, Play steps the engine
 * and draws, and Look lets the picture settle before reading it. Tests keep one picture as the
 * reference, change the scene and count differing pixels, or read the view's own counters.
 */
#include "engine/draw/PortView.h"

#include <gtest/gtest.h>

#include <cmath>

#include "PackagedContent.h"
#include "engine/app/Window.h"
#include "engine/base/File.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Engine.h"

namespace {

class PortViewTest : public testing::Test {
protected:
  PortViewTest() : window(Window::OpenHidden(kPixels, fault)) {
    engine.assets.Open(PackagedContent());
    engine.clock.Drive(0);
    engine.view = {{0, 0}, 14};
    OpenWorld("0");
  }
  // An ASSERT cannot be used in a constructor, so the window is checked here, before a test body
  // draws.
  void SetUp() override { ASSERT_TRUE(window) << fault; }

  void OpenWorld(const std::string& world) {
    const auto folder = PackagedContent() / "../models" / ("model" + world);
    engine.models.OpenWorld(world, [folder](auto& file) { return File::Read(folder / file); });
  }

  SceneObject& Put(const std::string& model, vec3 at, Object* under = nullptr) {
    auto made = std::make_unique<SceneObject>(model);
    made->SetModel(&engine.models.Get(model));
    made->SetPlaced(true);
    // Takes the model's feet off the position, so that the feet stand at the given point; the
    // model has to be set before.
    made->SetPosition(at - made->GetModel()->Feet());
    return static_cast<SceneObject&>((under ? *under : engine.Port()).Add(std::move(made)));
  }

  // Plays on, for `frames` that are drawn.
  void Play(PortView& port, int frames, float seconds = 1 / 60.f) {
    while (frames-- > 0) engine.Step(seconds), port.Draw(0, kPixels);
  }

  std::vector<uint8_t> Look(PortView& port) {
    Play(port, 60, 0.6f);  // all that rests has settled, all squares are painted
    return Read();
  }

  static std::vector<uint8_t> Read() {
    // Four bytes a pixel, so rows need no padding under GL's default pack alignment of 4, and the
    // buffer holds 270 x 480 x 4 = 518400 bytes.
    std::vector<uint8_t> pixels(size_t(kPixels.x) * kPixels.y * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, kPixels.x, kPixels.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
  }

  // How many pixels are clearly different.
  static int Differences(const std::vector<uint8_t>& a, const std::vector<uint8_t>& b) {
    int different = 0;
    for (size_t i = 0; i < a.size(); i += 4) {
      int most = 0;
      // Colour counts, not alpha, and by the channel that differs most: off by 12 is still equal,
      // 13 is different.
      for (size_t k = 0; k < 3; ++k) most = std::max(most, std::abs(a[i + k] - b[i + k]));
      different += most > 12;
    }
    return different;
  }

  static constexpr ivec2 kPixels{270, 480};
  // Members are built in this order: the fault text has to exist when the window is opened, and
  // the engine is destroyed before the window.
  std::string fault;
  std::unique_ptr<Window> window;
  Engine engine;
};

}  // namespace

TEST_F(PortViewTest, ShowsAfterAnyChangesWhatANewViewWouldShow) {
  std::vector<uint8_t> followed;
  Put("Airport_envi_full-mesh", {0, 0, 0});
  auto& shop = Put("CoffeeShop", {-7, 0, 0});
  auto& box = Put("DeliveryBox", {4, 0, 6});
  auto& rocket = Put("Rocket_0", {5, 0.5f, -6});
  auto& gone = Put("Palm_0", {0, 0, 0});
  auto& guest = Put("Passenger_0_1", {0, 0, -4});
  auto& holder = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>("holder")));
  {
    PortView port(engine);
    port.SetQuality(1);
    Play(port, 3);
    for (int i = 0; i < 30; ++i) {  // all at once, and every frame
      shop.SetPartPose("cup", {.turn = i * 3.f});
      box.SetEuler({0, i * 2.f, 0});
      rocket.SetPosition({5 - i * 0.1f, 3, -6});
      guest.SetPosition(guest.Position() + vec3(0.05f, 0, 0));
      Play(port, 1);
    }
    shop.SetLooks({"AirportSign"});
    gone.Destroy();
    rocket.SetPartPose("flame", {});
    holder.SetPosition({0, 0, -3});
    box.SetParent(holder);
    box.SetTint({176, 221, 0});
    Put("Gate_0", {3, 0, 0}, &holder).SetActive(false);
    Put("Gate_1", {-3, 0, 5}, &holder).SetModel(&engine.models.Get("Gate_2"));
    // This view followed the changes as they came; it is gone before the next one is built from
    // the finished scene.
    followed = Look(port);
  }
  {
    PortView port(engine);
    port.SetQuality(1);
    EXPECT_LT(Differences(followed, Look(port)), 20);
    // Each change is taken back before the next, so the first picture stays the one to compare
    // with. The limit of 20 is out of 129600 pixels.
    holder.SetActive(false);
    EXPECT_GT(Differences(followed, Look(port)), 1000);
    holder.SetActive(true);
    EXPECT_LT(Differences(followed, Look(port)), 20);
    holder.SetPose({.on = false});
    EXPECT_GT(Differences(followed, Look(port)), 1000);
    holder.SetPose({});
    box.SetTint(Color());
    EXPECT_GT(Differences(followed, Look(port)), 200);
    box.SetTint({176, 221, 0});

    OpenWorld("1");
    EXPECT_GT(Differences(followed, Look(port)), 50000) << "Mars is red";
    // The objects keep their pointers into the store, which refills the same models, so none has
    // to be set again.
    OpenWorld("0");
    EXPECT_LT(Differences(followed, Look(port)), 20);
  }
}

TEST_F(PortViewTest, ShowsAllOfThePortAtOnceWhenWhatCoveredItGoes) {
  Put("Airport_envi_full-mesh", {0, 0, 0});
  PortView port(engine);
  port.SetQuality(1);
  Play(port, 3);
  for (int i = 0; i < 4; ++i)
    Put("CoffeeShop", {i * 5 - 8, 0, i * 5 - 8}), Put("CoffeeShop", {i * 5 - 48, 0, i * 5 - 8});
  engine.view.isRevealed = true;
  Play(port, 1);
  const auto revealed = Read();
  engine.view.middle.x -= 40;
  Play(port, 1);
  const auto flownOver = Read();
  EXPECT_LT(Differences(flownOver, Look(port)), 50000) << "coarse, but there";
  engine.view.middle.x += 40;
  EXPECT_LT(Differences(revealed, Look(port)), 20);
}

TEST_F(PortViewTest, PaintsNothingAnewWhileThingsMove) {
  Put("Airport_envi_full-mesh", {0, 0, 0});
  auto& car = Put("Car001", {0, -0.3f, 0});
  auto& planet = Put("Planet_P01", {4, 5, 4});
  std::vector<SceneObject*> guests;
  for (int i = 0; i < 50; ++i) guests.push_back(&Put("Passenger_0_2", {i % 10 - 5, 0, i / 10}));
  PortView port(engine);
  port.SetQuality(1);
  int busy = 0;
  for (int i = 0; i < 200; ++i) {
    car.SetPosition({0, -0.3f, i * 0.02f});
    planet.SetEuler({0, i * 1.f, 0});
    for (auto* guest : guests) guest->SetPosition(guest->Position() + vec3(0, 0, 0.02f));
    Play(port, 1);
    // The first 130 frames may still paint; in the last 70 the count of squares has to stay 0
    // though the car, the planet and 50 guests move.
    if (i >= 130) busy += port.Counts().squares > 0;
  }
  EXPECT_EQ(port.Counts().people, 50);
  EXPECT_EQ(port.Counts().movers, 2);
  EXPECT_EQ(busy, 0);
}
