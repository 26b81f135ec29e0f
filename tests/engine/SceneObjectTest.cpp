/*
 * Checks how scene objects work out their place in the world from their parents, poses and the
 * model part they hang on, and which parts of a model are shown.
 */
#include "engine/scene/SceneObject.h"

#include <gtest/gtest.h>

#include "engine/scene/Model.h"
#include "engine/tree/Engine.h"

namespace {

// The parent takes ownership, so the reference holds only as long as the object stays in the tree.
SceneObject& Put(Object& under, vec3 at) {
  auto made = std::make_unique<SceneObject>("thing");
  made->SetPosition(at);
  return static_cast<SceneObject&>(under.Add(std::move(made)));
}

void ExpectNear(vec3 a, vec3 b) { EXPECT_LT(glm::distance(a, b), 1e-4f) << a.x << " " << a.y << " " << a.z; }

}  // namespace

TEST(SceneObject, FollowsWhateverItHangsBelow) {
  Engine engine;
  auto& pad = Put(engine.Port(), {10, 0, 0});
  auto& rocket = Put(pad, {0, 0, 2});
  auto& door = Put(rocket, {1, 0, 0});
  ExpectNear(door.WorldPosition(), {11, 0, 2});
  // A quarter turn about y takes (x, y, z) to (z, y, -x). Seen from the pad the door is at (1, 0,
  // 2), which becomes (2, 0, -1), and the pad adds 10 to x.
  pad.SetEuler({0, 90, 0});  // looks to +x
  ExpectNear(door.WorldPosition(), {12, 0, -1});
  rocket.SetPose({.shift = {0, 5, 0}});
  ExpectNear(door.WorldPosition(), {12, 5, -1});
  // The rocket keeps its own position and pose under the new parent, so the door lands at (0, 0,
  // 2) + (0, 5, 0) + (1, 0, 0).
  rocket.SetParent(engine.Port());
  ExpectNear(door.WorldPosition(), {1, 5, 2});
  door.SetWorldPosition({3, 3, 3});
  ExpectNear(door.WorldPosition(), {3, 3, 3});
  ExpectNear(door.Position(), {3, -2, 1});
  // False says that nothing has moved.
  EXPECT_FALSE(door.SetWorldPosition(door.WorldPosition()));
}

TEST(SceneObject, MovesAndHidesPartsOfItsModel) {
  // A part has a name, an offset and the index of its parent part; the last flag keeps the flame
  // hidden until it is given a pose. The model is declared before the engine and so outlives the
  // crane that points to it.
  const Model tower{.parts = {{"tower"}, {"arm", {0, 4, 0}, 0}, {"hook", {2, 0, 0}, 1}, {"flame", {0, 0, 0}, 0, true}}};
  Engine engine;
  auto& crane = Put(engine.Port(), {0, 0, 0});
  crane.SetModel(&tower);
  auto& load = Put(crane, {0, -1, 0});
  load.SetPart("hook");
  auto& crate = Put(load, {0, -1, 0});
  ExpectNear(crate.WorldPosition(), {2, 2, 0});
  crane.SetPartPose("arm", {.turn = 90});
  ExpectNear(crate.WorldPosition(), {0, 2, -2});
  // The load has taken over the hook, so its own -1 counts for the part: 4 - 1 = 3.
  ExpectNear(crane.PartWorld("hook")[3], {0, 3, -2});
  EXPECT_FALSE(crane.SetPartPose("leg", {}));

  // Bit i stands for part i, the tower being the lowest.
  EXPECT_EQ(crane.ShownParts(), 0b0111u);
  crane.SetPartPose("flame", {});
  EXPECT_EQ(crane.ShownParts(), 0b1111u);
  crane.ResetPart("flame");
  load.SetActive(false);
  EXPECT_EQ(crane.ShownParts(), 0b0011u);
  crane.SetPartPose("arm", {.on = false});
  // The load is active again, so only the arm being off can hide the hook now.
  load.SetActive(true);
  EXPECT_EQ(crane.ShownParts(), 0b0001u) << "what hangs on a hidden part is hidden, too";
}
