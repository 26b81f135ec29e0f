#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class SceneObject;

// A view that hangs in a rig and lets it glide between the stations, for scenes without a CameraController.
class SmoothCam : public Component {
public:
  void GoToCounter() { GoTo(counterPosition); }
  void GoToTransportStation() { GoTo(transportStationPosition); }
  void GoToRocketStation() { GoTo(RocketStationPosition); }
  void BackToPreviousPosition(Callback<> onFinish);  // told at once

  vec3 counterPosition{0}, transportStationPosition{0}, RocketStationPosition{0};  // of the rig
  vec3 previousCamParentPos{-1.5f, 7, -20}, defaultParentPos{0};
  vec3 defaultCamRotation{35, 0, 0};         // degrees, of the view in its rig
  float moveSpeed = 0.5f, zoomSpeed = 1.5f;  // s
  bool isCounterView = false;

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void GoTo(vec3 place);

  SceneObject* camParent = nullptr;
};
