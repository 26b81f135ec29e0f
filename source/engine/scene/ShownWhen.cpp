/*
 * Decides in the late frame whether its object is in sight, and does so through the pose, not the
 * active flag.
 */
#include "engine/scene/ShownWhen.h"

#include <algorithm>

#include "engine/scene/PlacedObject.h"
#include "engine/tree/Engine.h"

void ShownWhen::OnLateFrame() {
  const bool stands = (worlds.empty() || std::ranges::count(worlds, GetEngine().models.World())) &&
                      std::ranges::none_of(unless, [](auto* other) { return other->IsActiveInTree(); });
  auto& thing = static_cast<PlacedObject&>(*object);
  // The model is fetched when the object first has to stand.
  if (stands && !thing.GetModel()) thing.Dress(GetEngine().models);
  // Pose fields not named here go back to their defaults.
  thing.SetPose({.on = stands});
}
