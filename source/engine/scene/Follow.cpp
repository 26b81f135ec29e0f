/*
 * Late in each frame moves its object to the named part of the first active scene object that has
 * it, searching depth first from the holder itself. When none is found, the object stays where it
 * was.
 */
#include "engine/scene/Follow.h"

#include "engine/scene/Model.h"
#include "engine/scene/SceneObject.h"

static const SceneObject* FindWith(std::string_view part, const Object& at) {
  if (!at.IsActive()) return nullptr;
  auto* thing = dynamic_cast<const SceneObject*>(&at);
  if (thing && thing->GetModel() && thing->GetModel()->Find(part) >= 0) return thing;
  for (auto& child : at.Children())
    if (auto* found = FindWith(part, *child)) return found;
  return nullptr;
}

void Follow::OnLateFrame() {
  if (auto* found = holder ? FindWith(part, *holder) : nullptr)
    static_cast<SceneObject*>(object)->SetWorldPosition(found->PartWorld(part)[3]);
}
