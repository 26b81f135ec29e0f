/*
 * Moves the rig, not the view itself, to a station; the way back also straightens the rig and
 * tilts the view to its default.
 */
#include "ground/camera/SmoothCam.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SmoothCam, Component, moveSpeed, zoomSpeed)

void SmoothCam::OnCreate() {
  camParent = static_cast<SceneObject*>(object->Parent());
  defaultParentPos = camParent->Position();
}

void SmoothCam::GoTo(vec3 place) {
  // A glide still under way would pull the rig towards its old goal as well.
  GetEngine().tweens.KillAll(*camParent);
  GetEngine().tweens.Start(*camParent).MoveTo(place, moveSpeed, Easing::InOutCubic);
}

void SmoothCam::BackToPreviousPosition(Callback<> onFinish) {
  isCounterView = false;
  GetEngine()
      .tweens.Start(*camParent)
      .MoveTo(previousCamParentPos, zoomSpeed, Easing::InOutCubic)
      .And()
      .TurnTo(glm::quat(1, 0, 0, 0), zoomSpeed, Easing::InOutCubic)
      .And()
      .On(*object)
      .TurnTo(glm::quat(glm::radians(defaultCamRotation)), zoomSpeed, Easing::InOutCubic);
  // Runs while the glide has only begun, so the callback must not count on the view being back.
  onFinish();
}
