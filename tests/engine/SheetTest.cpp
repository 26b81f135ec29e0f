/*
 * Checks where a Sheet, a canvas hung on a scene object, ends up on the screen, and in which order
 * several of them are drawn.
 */
#include "engine/scene/Sheet.h"

#include <gtest/gtest.h>

#include "engine/scene/SceneObject.h"
#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

namespace {

Sheet& Hang(Engine& engine, vec3 at) {
  auto& thing = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>()));
  thing.SetPosition(at);
  auto canvas = std::make_unique<Canvas>();
  canvas->size = vec2(Sheet::kSize);
  // The reference has to be taken before the canvas is moved into the tree; the object itself
  // stays where it is in memory.
  auto& sheet = canvas->AddComponent<Sheet>();
  thing.Add(std::move(canvas));
  return sheet;
}

// Sheet coordinates start at a corner, so half the size is added to count from the middle.
vec2 OnScreen(const Sheet& sheet, vec2 fromMiddle) {
  return sheet.GetCanvas().toScreen * vec3(fromMiddle + Sheet::kSize / 2, 1);
}

}  // namespace

TEST(Sheet, HangsOnItsThingWithTheCameraAndLiesOnItsFront) {
  Engine engine;
  engine.view = {.middle = {0, 0}, .size = 37};
  Sheet& sheet = Hang(engine, {0, 0, 0});
  engine.Step(0.1f);
  EXPECT_EQ(OnScreen(sheet, {0, 0}), vec2(540, 960));
  // At view size 37 one unit of the sheet is one of the screen: 540 + 100 and 960 + 50.
  EXPECT_NEAR(OnScreen(sheet, {100, 50}).x, 640, 0.01);
  EXPECT_NEAR(OnScreen(sheet, {100, 50}).y, 1010, 0.01);

  sheet.lies = true;
  engine.view.size = 18.5f;
  engine.Step(0.1f);
  // Lying down, kPerUnit along the sheet must cover exactly one unit of the world along x, also at
  // half the view size.
  const vec2 right = OnScreen(sheet, {Sheet::kPerUnit, 0}), wanted = engine.view.ToScreen({1, 0, 0}, {1080, 1920});
  EXPECT_NEAR(glm::distance(right, wanted), 0, 0.01);
}

TEST(Sheet, StandInOrderFromFarToNearWithoutHiddenOnes) {
  Engine engine;
  // The near one is hung first, so the expected order cannot come from the order of adding.
  Sheet &near = Hang(engine, {10, 0, 0}), &far = Hang(engine, {0, 0, 10}), &hidden = Hang(engine, {5, 0, 5});
  static_cast<SceneObject*>(hidden.object->Parent())->SetPose({.on = false});
  engine.Step(0.1f);
  EXPECT_EQ(engine.sheets.FarToNear(), (std::vector{&far.GetCanvas(), &near.GetCanvas()}));
  far.object->SetActive(false);
  // No step lies between, so the list has to heed the change at once.
  EXPECT_EQ(engine.sheets.FarToNear(), std::vector{&near.GetCanvas()});
}
