/*
 * Handles the first finger only: each frame its vertical way may shift the camera, and its lift is
 * tested for an object below.
 */
#include "ground/camera/ClickController.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(ClickController, Component, camera, dragTolerance, sensitivity)

void ClickController::OnFrame() {
  constexpr float kDrag = 0.08f;  // u a pixel, at full sensitivity
  const auto& touches = GetEngine().input.Touches();
  if (touches.empty()) return;
  const Touch& touch = touches[0];
  if (touch.phase == Touch::Began) {
    // Starting from the new finger's height makes its first way zero, so the view does not jump
    // from where the last one left.
    lastHeight = touch.at.y;
    isDragging = false;
  }
  if (const float way = touch.at.y - lastHeight; std::abs(way) >= dragTolerance) {
    // With sensitivity 0.1, a finger 50 pixels on shifts the view by 0.08 * 0.1 * 50 = 0.4 u the
    // opposite way.
    camera->SetPosition(camera->Position() - vec3(0, kDrag * sensitivity * way, 0));
    lastHeight = touch.at.y;
    isDragging = true;
  }
  if (touch.phase != Touch::Ended) return;
  if (const Hit hit = GetEngine().pointer.At(touch.at)) Log::Message("You selected the " + hit.object->name);
}
