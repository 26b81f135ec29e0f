/*
 * Turns touches and the wheel into movement of the view, once a frame. Two fingers zoom, one drags
 * the ground along, and otherwise the view glides on with the speed that dragging left. The moves
 * end in MoveBy, which keeps the middle of the view within the bounds.
 */
#include "ground/CameraController.h"

#include "engine/Binder.h"
#include "engine/Engine.h"

static constexpr float kNotch = 2;  // u

BIND(CameraController, Component, mainCamera, minPosX, maxPosX, minPosZ, maxPosZ, camSpeed, orthoZoomMin, orthoZoomMax,
     orthoZoomDefault, orthoZoomSpeed, useOrthographicsCamera)

void CameraController::OnFrame() {
  const Input& input = GetEngine().input;
  const auto& touches = input.Touches();
  const bool onPort = !touches.empty() && !GetEngine().pointer.IsOnScreens(touches[0].finger);
  if (touches.size() == 2 && onPort)
    Pinch(touches[0], touches[1]);
  else if (touches.size() == 1 && onPort)
    Pan(touches[0]);
  else
    Glide();
  if (input.wheel != 0) Zoom(GetEngine().view.size - kNotch * input.wheel, input.wheelAt);
}

vec3 CameraController::Ground(vec2 pixel) { return GetEngine().view.ToGround(pixel, GetEngine().device.pixels); }

void CameraController::MoveBy(vec2 way) {
  vec2& middle = GetEngine().view.middle;
  middle = glm::clamp(middle + way, vec2(minPosX, minPosZ), vec2(maxPosX, maxPosZ));
}

void CameraController::Pan(const Touch& touch) {
  // Old ground minus new: a finger going from x 3 to x 5 moves the view by -2, so 3 stays under
  // it.
  const vec3 way = Ground(touch.at - touch.moved) - Ground(touch.at);
  MoveBy({way.x, way.z});
  speed = glm::mix(speed, vec2(way.x, way.z), 0.4f);
}

void CameraController::Glide() {
  MoveBy(speed);
  speed *= 1 - camSpeed * 0.5f * GetEngine().clock.Frame();
  if (glm::length(speed) < 0.001f) speed = vec2(0);
}

void CameraController::Pinch(const Touch& a, const Touch& b) {
  const float before = glm::distance(a.at - a.moved, b.at - b.moved), now = glm::distance(a.at, b.at);
  // Fingers going from 100 to 200 pixels apart halve the size.
  if (now > 0) Zoom(GetEngine().view.size * before / now, (a.at + b.at) * 0.5f);
  speed = vec2(0);
}

void CameraController::Zoom(float size, vec2 about) {
  // Taken before the size changes, so that the way can bring this ground back under the fingers.
  const vec3 before = Ground(about);
  GetEngine().view.size = glm::clamp(size, orthoZoomMin, orthoZoomMax);
  const vec3 way = before - Ground(about);
  MoveBy({way.x, way.z});
}
