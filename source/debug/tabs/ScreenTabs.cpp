/*
 * Builds the debug tabs for the HUD, the camera, the game state and the passengers, and holds the
 * handlers behind the camera inputs. The callbacks follow the pointers from game when they run,
 * not while a tab is built. A camera input leaves its number in a field and then calls a handler,
 * which passes it on only when it keeps the view usable. A refused value stays in its field, while
 * the inspectors go on showing what is in force.
 */
#include "core/startup/GameManager.h"
#include "core/time/TriggerQueue.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Engine.h"
#include "ground/camera/CameraController.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/scene/AirportStation.h"
#include "ground/scene/PassengerModelFactory.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

void DebugHandler::InitDebugHud() {
  Tab("HUD")
      .Button("Hide Starter Pack Button", [this] { game->uiManager->hud->ShowIAPPackNotification(false); })
      .Button("Show Toast Upgrade Rocket Complete", [this] { game->uiManager->ShowToastUpgradeRocketComplete(); })
      .Button("Show Panel Airport Level", [this] { game->uiManager->popupPlanetProgress->ShowPopup(); })
      .Button("ShowPopupMap", [this] { game->uiManager->ShowMap(); });

  Tab("Camera Zoom Setting")
      .Inspector("Camera Min Zoom", [this] { return game->camController->GetMinZoom(); })
      .Input("Set Camera Zoom Min", _valMinZoom, {this, &DebugHandler::SetMinZoom})
      .Inspector("Camera Max Zoom", [this] { return game->camController->GetMaxZoom(); })
      .Input("Set Camera Zoom Max", _valMaxZoom, {this, &DebugHandler::SetMaxZoom});

  // Makes the getter for one axis. The axis is copied into the inner lambda, which is still called
  // long after this function has returned. It reads cameraAngles, the last accepted angles, so
  // after a refused turn the inspector differs from the input.
  const auto turn = [this](int axis) { return [this, axis] { return cameraAngles[axis]; }; };
  // One callback serves the three inputs because a rotation needs all three angles: changing X
  // applies Y and Z again as their fields hold them.
  const Callback<> set{this, &DebugHandler::TurnCamera};
  Tab("Camera Rotation Setting")
      .Inspector("Camera Rotation X", turn(0))
      .Input("Set Camera Rotation X", _valCamRotationX, set)
      .Inspector("Camera Rotation Y", turn(1))
      .Input("Set Camera Rotation Y", _valCamRotationY, set)
      .Inspector("Camera Rotation Z", turn(2))
      .Input("Set Camera Rotation Z", _valCamRotationZ, set);
}

// A view from nowhere, or one that turns inside out, would break the port's picture.
void DebugHandler::SetMinZoom() {
  // Keeps 1 <= minimum <= maximum. With a maximum of 50, 50 is taken and 60 is dropped, so to move
  // the whole range upwards the maximum has to be raised first.
  if (_valMinZoom >= 1 && float(_valMinZoom) <= game->camController->GetMaxZoom())
    game->camController->SetMinZoom(_valMinZoom);
}

void DebugHandler::SetMaxZoom() {
  constexpr int kFarthest = 200;
  // The counterpart of SetMinZoom: with a minimum of 10, values from 10 to 200 pass. To move the
  // range below the present minimum, lower the minimum first.
  if (float(_valMaxZoom) >= game->camController->GetMinZoom() && _valMaxZoom <= kFarthest)
    game->camController->SetMaxZoom(_valMaxZoom);
}

// The controller's object must carry a SceneObject, since the result of Get is dereferenced at
// once.
SceneObject& DebugHandler::CameraObject() const { return *game->camController->object->Get<SceneObject>(); }

// Only as far as it still looks down on the ground.
void DebugHandler::TurnCamera() {
  constexpr float kLeastSlope = 0.2f;
  // The new angles are tried on the object itself, so the old rotation is kept for the way back.
  const glm::quat before = CameraObject().Rotation();
  const vec3 angles(_valCamRotationX, _valCamRotationY, _valCamRotationZ);
  CameraObject().SetEuler(angles);
  const glm::quat turn = CameraObject().Rotation();
  // The axes are turned from the fixed kEye, not from the present view, so entering the same
  // angles twice gives the same view and turns do not add up.
  const Plane eye{turn * kEye.right, turn * kEye.up, turn * kEye.ahead};
  // The y of the viewing direction says how steeply it falls: -0.5 passes, while -0.1 or a look at
  // the sky is refused.
  if (eye.ahead.y < -kLeastSlope) {
    // The view, the stored angles and the object's rotation must change together; after a refusal
    // all three are as before.
    game->GetEngine().view.eye = eye;
    cameraAngles = angles;
  } else {
    CameraObject().SetRotation(before);
  }
}

void DebugHandler::InitCameraSetting() {
  Tab("CAMERA").Button("Lock Camera", [this] {
    // The tab's own flag decides and overwrites the controller's, whatever that held before the
    // press.
    _camLocked = !_camLocked;
    game->camController->isCameraLocked = _camLocked;
  });
}

void DebugHandler::InitGameState() {
  const auto yes = [](bool on) { return on ? "TRUE" : "FALSE"; };
  Tab("GAME STATE")
      .Inspector(
          "Is On UI", [this] { return game->IS_ON_UI(); }, "false")
      .Inspector(
          "Is On Tutorial", [this] { return game->IS_ON_TUTORIAL(); }, "false")
      .Inspector(
          "Lock Status", [this] { return game->triggerQueue->IsLocked(); }, "false")
      .Inspector(
          "Current UI", [this] { return game->GetCurrentUI(); }, "NONE")
      .Inspector(
          "Is Camera Locked", [=, this] { return yes(game->camController->isCameraLocked); }, "FALSE")
      .Inspector(
          "Is Camera Animating", [=, this] { return yes(game->camController->isAnimating); }, "FALSE");
}

void DebugHandler::InitPassenger() {
  std::vector<std::string> counts;
  // The labels run from 1 to 15 while the dropdown reports an index from 0, hence the index + 1
  // below. Choosing only stores the count; the apply button puts it to use.
  for (int i = 1; i <= 15; ++i) counts.push_back(std::to_string(i));
  Tab("PASSENGER")
      .Dropdown("Variant Count", counts, [this](int index) { _varCount = index + 1; })
      .Button("Apply Passenger Variant",
              [this] {
                // The limit comes first, so that the reset of the models already finds the new
                // one.
                game->airportStation->passengerModelFactory->SetModelLimit(_varCount);
                game->passengerManager->ResetAllModel();
              })
      .Button("Reset Passenger Variant",
              [this] {
                game->airportStation->passengerModelFactory->ResetModelLimit();
                game->passengerManager->ResetAllModel();
              })
      .Button("Angry Passenger in Train",
              [this] { game->transportStationManager->transportStationObject->ShowPassengerEmoji(true, true); })
      .Button("Angry Passenger in Rocket",
              [this] { game->rocketStationManager->rocketStationObject->ShowPassengerEmoji(true, true); });
}
