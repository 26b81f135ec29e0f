#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// Moves the view with the ground under the finger, and lets it glide on.
class CameraController : public Component, public Manager {
public:
  void OnFrame() override;

private:
  void Bind(Binder&) override;
  vec3 Ground(vec2 pixel);

  void MoveBy(vec2 way);
  void Pan(const Touch& touch);
  void Glide();
  void Pinch(const Touch& a, const Touch& b);
  void Zoom(float size, vec2 about);

  vec2 speed{0};  // u in a frame
  Object* mainCamera = nullptr;
  float minPosX = -12, maxPosX = 12, minPosZ = -12, maxPosZ = 12, camSpeed = 10;
  float orthoZoomMin = 10, orthoZoomMax = 42, orthoZoomDefault = 37, orthoZoomSpeed = 0.5f;
  bool useOrthographicsCamera = true;
};
