/*
 * Tries three small scripts on a bare engine with no port content: a sign that faces the view, a
 * thing that turns and a camera rig that glides. Each test gives its script to the thing, which
 * hangs below a holder, steps the engine at 60 frames a second and compares positions or axes.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "engine/scene/SceneObject.h"
#include "engine/tree/Engine.h"
#include "ground/camera/BillboardScript.h"
#include "ground/camera/RotateObject.h"
#include "ground/camera/SmoothCam.h"

namespace {
struct SceneHelpers : testing::Test {
  SceneHelpers() { engine.clock.Drive(0); }
  void Play(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) engine.Step(1 / 60.f);
  }
  static float Between(vec3 a, vec3 b) { return glm::distance(a, b); }

  Engine engine;
  // Created from the engine above, so the order of these members matters.
  SceneObject& holder = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>()));
  SceneObject& thing = static_cast<SceneObject&>(holder.Add(std::make_unique<SceneObject>()));
};
}  // namespace

TEST_F(SceneHelpers, ASignFacesThePlayerWhereverItHangs) {
  // The parent is tilted, so a sign that set just its local rotation to that of the view would
  // miss.
  holder.SetEuler({10, 70, 0});
  thing.AddComponent<BillboardScript>();
  Play(0.1f);
  EXPECT_LT(Between(thing.World()[2], engine.view.eye.ahead), 1e-5f);
  EXPECT_LT(Between(thing.World()[1], engine.view.eye.up), 1e-5f);
}

TEST_F(SceneHelpers, AThingTurnsOnceInItsTimeAndGoesOn) {
  thing.AddComponent<RotateObject>();
  Play(0.5f);
  // Between two directions of length 1 the distance is 0 when they agree and 2 when they are
  // opposite. Together the checks at 0.5, 2 and 3 seconds fit a turn of two seconds.
  EXPECT_GT(Between(thing.World()[2], {0, 0, 1}), 1);
  Play(1.5f);
  EXPECT_LT(Between(thing.World()[2], {0, 0, 1}), 0.1f);
  Play(1);
  EXPECT_GT(Between(thing.World()[2], {0, 0, 1}), 1.9f);
}

TEST_F(SceneHelpers, ARigGlidesToAStationAndBack) {
  SmoothCam& view = thing.AddComponent<SmoothCam>();
  view.RocketStationPosition = {5, 6, 7};
  view.GoToCounter();
  view.GoToRocketStation();
  Play(0.6f);
  EXPECT_LT(Between(holder.Position(), {5, 6, 7}), 1e-4f);
  bool isTold = false;
  view.BackToPreviousPosition([&] { isTold = true; });
  // Told at once, before a single frame, though the way back still takes time.
  EXPECT_TRUE(isTold);
  Play(1.6f);
  EXPECT_LT(Between(holder.Position(), view.previousCamParentPos), 1e-4f);
  // Below -0.5 means more than 30 degrees downwards.
  EXPECT_LT(thing.World()[2].y, -0.5f);  // looks down
}
