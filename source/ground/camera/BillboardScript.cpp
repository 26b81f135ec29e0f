/*
 * Turns an object to the player each frame by cancelling the turns of its parents.
 */
#include "ground/camera/BillboardScript.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(BillboardScript, Component)

void BillboardScript::OnFrame() {
  const Plane& eye = GetEngine().view.eye;
  glm::quat around(1, 0, 0, 0);
  // Each higher parent is multiplied in from the left, which gives their joint rotation in the
  // world.
  for (const Object* above = object->Parent(); above; above = above->Parent())
    if (const auto* place = dynamic_cast<const SceneObject*>(above)) around = place->Rotation() * around;
  const glm::quat toPlayer = glm::quat_cast(glm::mat3(eye.right, eye.up, eye.ahead));
  static_cast<SceneObject*>(object)->SetRotation(glm::inverse(around) * toPlayer);
}
