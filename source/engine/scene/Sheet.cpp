/*
 * Lays hanging canvases on the screen and lists the ones to be seen. A sheet is in the engine's
 * list while it is enabled. Sheets::Follow first has the sheets work out matrix, distance and
 * visibility, then sorts and filters by these, so FarToNear is as fresh as the last Follow.
 */
#include "engine/scene/Sheet.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

void Sheet::OnEnable() { GetEngine().sheets.Add(*this); }
void Sheet::OnDisable() { GetEngine().sheets.Remove(*this); }

Canvas& Sheet::GetCanvas() const { return static_cast<Canvas&>(*object); }
void Sheet::Follow() {
  const Engine& engine = GetEngine();
  const auto& thing = static_cast<const SceneObject&>(*object->Parent());
  const mat4& world = thing.World();
  const vec2 screen = engine.device.pixels;
  const float pixels = engine.view.PixelsPerUnit(engine.device.pixels) / kPerUnit;  // for 1 canvas unit
  vec2 right{1, 0}, up{0, 1};
  if (lies) right = engine.view.eye.At(world[0]), up = engine.view.eye.At(world[1]);
  right *= pixels, up *= pixels;
  const vec2 middle = engine.view.ToScreen(world[3], engine.device.pixels);
  // The shift puts canvas point (200, 200), the middle, exactly on the object's screen place.
  GetCanvas().toScreen = {right, up, middle - (right + up) * (kSize / 2)};
  distance = glm::dot(engine.view.eye.ahead, vec3(world[3]));
  const Rect near{vec2(-kReach * pixels), screen + kReach * pixels};
  isSeen = near.Holds(middle) && thing.IsShown();
}

void Sheets::Remove(Sheet& sheet) {
  std::erase(all, &sheet);
  // Without this the list would keep the canvas until the next Follow.
  std::erase(shown, &sheet.GetCanvas());
}

void Sheets::Follow() {
  for (auto* sheet : all) sheet->Follow();
  std::ranges::sort(all, [](const Sheet* a, const Sheet* b) {
    // Negated distance puts the farthest first; the id keeps equal distances in a steady order.
    return std::pair(-a->Distance(), a->object->id) < std::pair(-b->Distance(), b->object->id);
  });
  shown.clear();
  for (auto* sheet : all)
    if (sheet->IsSeen()) shown.push_back(&sheet->GetCanvas());
}
