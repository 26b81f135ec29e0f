#pragma once
#include <optional>

#include "core/data/AnimationConfig.h"
#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

// Shows the port: the ground follows a finger and glides on, two fingers or the wheel zoom, and the game leads the view
// to its places.
class CameraController : public Component, public Manager {
public:
  void Init();
  void MoveToDefaultPosition();  // at once

  // Glide to a place and back to the usual zoom.
  using Done = Callback<>;
  void FocusOnFirstCounter(float s, Done done = {}) { Focus(AnimationConfig::FIRST_COUNTER_CAM_POS, s, s, done); }
  void FocusOnLeftCounters(float s, Done done = {}) { Focus(AnimationConfig::LEFT_COUNTERS_CAM_POS, s, s, done); }
  void FocusOnRightCounters(float s, Done done = {}) { Focus(AnimationConfig::RIGHT_COUNTERS_CAM_POS, s, s, done); }
  void FocusOnTrainStation(float s, Done done = {}) { Focus(AnimationConfig::TRAIN_STATION_CAM_POS, s, s, done); }
  void FocusOnTrainCounterStation(float s, Done done = {}) {
    Focus(AnimationConfig::TRAIN_COUNTER_CAM_POS, s, s, done);
  }
  void FocusOnTrainStationAuto(float s, Done done = {}) {
    Focus(AnimationConfig::TRAIN_STATION_AUTO_CAM_POS, s, s, done);
  }
  void FocusOnTrainStationQueue(float s, Done done = {}) {
    Focus(AnimationConfig::TRAIN_STATION_QUEUE_CAM_POS, s, s, done);
  }
  void FollowTrain(float s, Done done = {}) { Focus(AnimationConfig::TUTORIAL_FOLLOW_TRAIN_CAM_POS, s, s, done); }
  void FocusOnRocketCountersStation(float s, Done done = {}) {
    Focus(AnimationConfig::ROCKET_COUNTERS_CAM_POS, s, s, done);
  }
  void FocusOnCoffeeShop(float s, Done done = {}) { Focus(AnimationConfig::COFFEE_SHOP_CAM_POS, s, s, done); }
  void FocusOnHRStation(float s, Done done = {}) { Focus(AnimationConfig::HR_STATION_CAM_POS, s, s, done); }
  void FocusOnExpeditionStation(float s, Done done = {}) { Focus(AnimationConfig::EXPEDTION_BUILDLING, s, s, done); }
  void FocusOnResearchBuilding(float s, Done done = {}) { Focus(AnimationConfig::RESEARCH_BUILDING, s, s, done); }
  void FocusOnVIPCar(float s, Done done = {}) { Focus(AnimationConfig::VIP_CAR_CAM_POS, s, s, done); }
  void FocusOnCandyGenerator(float s, Done done = {}) { Focus(AnimationConfig::CANDY_GENERATOR_POS, s, s, done); }
  void FocusOnCandyResearch(float s, Done done = {}) { Focus(AnimationConfig::CANDY_RESEARCH_POS, s, s, done); }
  void FocusOnWorldMapBuilding(float s, Done done = {}) { Focus(AnimationConfig::WORLD_MAP_BUILDING, s, s, done); }
  void FocusOnExpandLandButton(float s, Done done = {}) { Focus(AnimationConfig::EXPAND_LAND_BUTTON, s, s, done); }
  // The way there always takes half a second, the zoom as long as wanted.
  void FocusOnCashTruck(float s, Done done = {});
  void FocusOnRocketStation(int index, float s, Done done = {});
  void FocusOnRocketStationAuto(float s, Done done = {});  // does not count as isAnimating

  // A view that was lent glides back to where it was, unless it is wanted elsewhere meanwhile.
  void Lend();
  void GiveBack();  // every frame, once it is not needed any more
  void Stay();      // where it is

  vec3 GetWorldPosition(vec2 pixel) const;  // on the ground

  float GetMinZoom() const { return orthoZoomMin; }
  float GetMaxZoom() const { return orthoZoomMax; }
  void SetMinZoom(int size) { orthoZoomMin = float(size); }
  void SetMaxZoom(int size) { orthoZoomMax = float(size); }

  // A finger touches the port, and is still there. With its pixel.
  Callbacks<vec2> OnHandleTouchButtonDown, OnHandleTouchButtonDrag;
  bool isCameraLocked = false;
  bool isAnimating = false;  // on its way to a place

private:
  void Bind(Binder&) override;
  void OnFrame() override;
  void OnLateFrame() override;

  bool IsFree() const;  // the player may move it
  void HandleTouch();
  void HandleFinger(const Touch& touch);
  void ZoomCamera(const Touch& a, const Touch& b);
  void Zoom(float change);
  void LetGo();
  void MoveCamera();
  vec3 OnLand(vec3 place) const;
  void DisableAllPressedState();
  void Focus(vec3 place, float moveTime, float zoomTime, Done onFinish);
  void Lead(vec3 place, float moveTime, float zoomTime, Done onFinish);

  struct Sight {
    vec3 place;
    float size;
  };
  std::optional<Sight> lent;  // from there
  Tween way;                  // to a place
  Tween homeward;
  bool isGoingHome = false;  // or was, before a finger came

  vec3 touchStart{0};   // the ground that the finger took
  vec3 camDeltaPos{0};  // u that the view has still to go
  bool isHolding = false, enablePanning = false, checkedPressState = false, hasInit = false;

  float minPosX = -12, maxPosX = 12, minPosZ = -12, maxPosZ = 12;
  float camSpeed = 10;                                                                       // a second
  float orthoZoomMin = 10, orthoZoomMax = 42, orthoZoomDefault = 37, orthoZoomSpeed = 0.5f;  // u, u a pixel
};
