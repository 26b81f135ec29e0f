#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// Moves the camera: by fingers, and to whatever deserves a look.
class CameraController : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Object* mainCamera = nullptr;
  float minPosX = 0;
  float maxPosX = 0;
  float minPosZ = 0;
  float maxPosZ = 0;
  float camSpeed = 0;
  float orthoZoomMin = 0;
  float orthoZoomMax = 0;
  float orthoZoomDefault = 0;
  float orthoZoomSpeed = 0;
  float useOrthographicsCamera = 0;
};
