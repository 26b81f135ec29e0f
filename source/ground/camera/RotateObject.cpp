/*
 * Runs one endless linear tween that turns the object around its y axis.
 */
#include "ground/camera/RotateObject.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(RotateObject, Component, rotationSpeed)

void RotateObject::OnStart() {
  auto& turning = static_cast<SceneObject&>(*object);
  // Each angle is applied to the rotation kept from the start, so no rounding error adds up over
  // the turns.
  const auto turn = [&turning, from = turning.Rotation()](float degrees) {
    turning.SetRotation(glm::angleAxis(glm::radians(degrees), vec3(0, 1, 0)) * from);
  };
  GetEngine().tweens.Start(turning).Change(0.f, 360.f, rotationSpeed, turn, Easing::Linear).Loop(-1);
}
