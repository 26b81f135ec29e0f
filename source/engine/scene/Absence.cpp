/*
 * Late in each frame shows its object when the current world is listed, or none is, and nothing in
 * `unless` is active; a missing model is fetched only then.
 */
#include "engine/Absence.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/PlacedObject.h"

void Absence::OnLateFrame() {
  const bool stands = (worlds.empty() || std::ranges::count(worlds, GetEngine().models.World())) &&
                      std::ranges::none_of(unless, [](auto* other) { return other->IsActiveInTree(); });
  auto& thing = static_cast<PlacedObject&>(*object);
  if (stands && !thing.GetModel()) thing.Dress(GetEngine().models);
  thing.SetPose({.on = stands});
}
