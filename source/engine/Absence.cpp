/*
 * Shows its object while the current world is in `worlds`, or `worlds` is empty, and nothing in
 * `unless` is active.
 */
#include "engine/Absence.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/SceneObject.h"

void Absence::OnLateFrame() {
  const bool stands = (worlds.empty() || std::ranges::count(worlds, GetEngine().models.World())) &&
                      std::ranges::none_of(unless, [](auto* other) { return other->IsActiveInTree(); });
  static_cast<SceneObject*>(object)->SetPose({.on = stands});
}
