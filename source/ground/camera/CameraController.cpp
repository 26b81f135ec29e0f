/*
 * Moves a rig over the port by finger, wheel or scripted flights, and shows the view where the rig
 * stands. OnFrame reads the input into camDeltaPos, the way still to go; OnLateFrame moves the rig
 * by part of it, keeps it on the land and copies its place to the view. Lead and Focus fly to a
 * place with tweens instead. Lend remembers place and size, GiveBack flies back to them, and Stay
 * forgets them once the player has moved the view himself. Input counts only after Init and when
 * the game is ready.
 */
#include "ground/camera/CameraController.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/TutorialUI.h"
#include "ui/frame/UIManager.h"

using namespace AnimationConfig;

BIND(CameraController, Component, minPosX, maxPosX, minPosZ, maxPosZ, camSpeed, orthoZoomMin, orthoZoomMax,
     orthoZoomDefault, orthoZoomSpeed)

void CameraController::Init() {
  GetEngine().view.size = orthoZoomDefault;
  MoveToDefaultPosition();
  hasInit = true;
}

void CameraController::MoveToDefaultPosition() {
  // A flight still under way would carry the rig off again.
  way.End();
  Stay();
  object->Get<SceneObject>()->SetWorldPosition(DEFAULT_CAM_POS);
}

vec3 CameraController::GetWorldPosition(vec2 pixel) const {
  return GetEngine().view.ToGround(pixel, GetEngine().device.pixels);
}

// ---- fingers

void CameraController::OnFrame() {
  if (hasInit && game->IS_GAME_READY) HandleTouch();
}

bool CameraController::IsFree() const { return !game->IS_ON_UI() && !game->tutorialManager->running; }

void CameraController::HandleTouch() {
  constexpr float kNotch = 2;  // u
  const Input& input = GetEngine().input;
  const auto& touches = input.Touches();
  if (touches.size() == 2) {
    // Clearing the hold makes a finger that remains after the pinch take new ground, so the view
    // does not jump.
    isHolding = enablePanning = checkedPressState = game->activityManager->isPanning = false;
    if (IsFree()) ZoomCamera(touches[0], touches[1]);
  } else {
    enablePanning = true;
    if (!touches.empty()) HandleFinger(touches[0]);
  }
  // One notch changes the size by 2, and a positive wheel shows less of the land.
  if (input.wheel != 0 && IsFree()) Zoom(-kNotch * input.wheel);
}

void CameraController::HandleFinger(const Touch& touch) {
  constexpr float kPan = 0.5f;  // u; less is a tap
  if (!GetEngine().pointer.IsOnScreens(touch.finger)) {
    const vec3 ground = GetWorldPosition(touch.at);
    // True only on the first frame of a hold, so touchStart stays the ground that was first
    // gripped.
    if (!std::exchange(isHolding, true)) {  // also when one finger of two has gone
      touchStart = ground;
      homeward.Kill();
    }
    if (touch.phase == Touch::Began) OnHandleTouchButtonDown(touch.at);
    // The ground under the finger is measured with the view as it now stands, so this is what
    // remains to go and shrinks as the view catches up.
    camDeltaPos = touchStart - ground;
    game->activityManager->isPanning = glm::length(camDeltaPos) > kPan;
    OnHandleTouchButtonDrag(touch.at);
  }
  // Reached also for a finger on a screen, so its end clears the hold as well; a cancelled touch
  // does not count as a click.
  if (touch.phase != Touch::Ended && touch.phase != Touch::Cancelled) return;
  game->activityManager->isPanning = isHolding = checkedPressState = false;
  if (touch.phase == Touch::Ended) game->uiManager->tutorialUI->OnCoverClick();
}

void CameraController::ZoomCamera(const Touch& a, const Touch& b) {
  // Positive when the fingers approach: from 200 to 180 pixels gives 20, which enlarges the size
  // and shows more.
  const float closer = glm::distance(a.at - a.moved, b.at - b.moved) - glm::distance(a.at, b.at);
  if (closer != 0) {
    Zoom(closer * orthoZoomSpeed);
    GetEngine().pointer.Drop(GetEngine().Port());  // one that stood still has not tapped either
  }
  if (game->userData->gameplayData->currentWorld != 0) return;
  auto& played = GamePlayData(*game);
  const float frame = GetEngine().clock.Frame();
  if (closer > 0)
    ++played.uiZoomInFrequency, played.uiZoomInDuration += frame;
  else
    ++played.uiZoomOutFrequency, played.uiZoomOutDuration += frame;
}

void CameraController::Zoom(float change) {
  // A zoom by the player cancels the way back to the lent view.
  Stay();
  float& size = GetEngine().view.size;
  size = glm::clamp(size + change, orthoZoomMin, orthoZoomMax);
}

void CameraController::OnLateFrame() {
  if (!hasInit) return;
  if (!game->IS_GAME_READY || !IsFree())
    LetGo();
  else if (enablePanning && !isCameraLocked)
    MoveCamera();
  // Runs on every late frame after Init, so flights by tween are kept on the land and shown too.
  const vec3 place = OnLand(object->Get<SceneObject>()->WorldPosition());
  GetEngine().view.middle = {place.x, place.z};
}

// A wide window would see beyond both ends of the land.
vec3 CameraController::OnLand(vec3 place) const {
  constexpr float kWest = -175, kEast = 75, kMiddle = (kWest + kEast) / 2;  // as the player sees it
  const ivec2 screen = GetEngine().device.pixels;
  // Half the width of the window in units: 1000 pixels at 5 per unit give 100.
  const float half = screen.x / (2 * GetEngine().view.PixelsPerUnit(screen));
  const float at = glm::dot(GetEngine().view.eye.right, place);
  // With a half of 100 the middle may lie from -75 to -25. With 150 the ends would cross, so both
  // limits become -50 and the view stays centred.
  const float seen = glm::clamp(at, glm::min(kWest + half, kMiddle), glm::max(kEast - half, kMiddle));
  return place + GetEngine().view.eye.right * (seen - at);
}

// The view does not make up for a way that it could not go. A finger that is still down takes the ground anew.
void CameraController::LetGo() {
  camDeltaPos = vec3(0);
  isHolding = false;
}

// Follows the finger a little late, and goes on for a while when it has left.
void CameraController::MoveCamera() {
  auto& rig = *object->Get<SceneObject>();
  // Capped at 1, so that a long frame cannot carry the rig past its goal.
  const float share = glm::min(camSpeed * GetEngine().clock.Frame(), 1.f);
  // The infinite limits leave the height alone.
  const vec3 low(minPosX, -INFINITY, minPosZ), high(maxPosX, INFINITY, maxPosZ);
  const vec3 from = rig.WorldPosition();
  rig.SetWorldPosition(OnLand(glm::mix(from, glm::clamp(from + camDeltaPos, low, high), share)));
  // While a finger is down, HandleFinger sets this anew each frame; after it has left, the
  // shrinking rest makes the view run out.
  camDeltaPos *= 1 - glm::min(share * 0.5f, 1.f);
  // The rest is done once for each pan, as checkedPressState stays set until the finger lifts or a
  // second one joins.
  if (!game->activityManager->isPanning || checkedPressState) return;
  Stay();
  DisableAllPressedState();
}

// What the finger touches on its way has not been tapped.
void CameraController::DisableAllPressedState() {
  GetEngine().pointer.Drop(GetEngine().Port());
  checkedPressState = true;
}

// ---- places

void CameraController::Lead(vec3 place, float moveTime, float zoomTime, Done onFinish) {
  LetGo();
  homeward.Kill();
  // During the tutorial the lent view is kept, so that GiveBack can still return to it after the
  // flight.
  if (!game->tutorialManager->running) Stay();
  Tweens& tweens = GetEngine().tweens;
  way = tweens.Start(*object).MoveTo(place, moveTime, Easing::InOutCubic).OnEnd(std::move(onFinish));
  View& view = GetEngine().view;
  // Zooming has its own duration; onFinish hangs on the move alone and may come before the zoom is
  // done.
  tweens.Start(*object).Change(view.size, orthoZoomDefault, zoomTime, [&view](float size) { view.size = size; });
}

void CameraController::Focus(vec3 place, float moveTime, float zoomTime, Done onFinish) {
  isAnimating = true;
  Lead(place, moveTime, zoomTime, [this, onFinish] {
    // Cleared before onFinish, so a new Focus started there keeps its own flag.
    isAnimating = false;
    onFinish();
  });
}

// Index 0, and any other than 1 to 3, goes to the first station.
void CameraController::FocusOnRocketStation(int index, float duration, Done onFinish) {
  const vec3 place = index == 1   ? ROCKET2_STATION_CAM_POS
                     : index == 2 ? ROCKET3_STATION_CAM_POS
                     : index == 3 ? ROCKET4_STATION_CAM_POS
                                  : ROCKET1_STATION_CAM_POS;
  Focus(place, TUTORIAL_CAM_SPEED_SHORT, duration, onFinish);
}

void CameraController::FocusOnRocketStationAuto(float duration, Done onFinish) {
  // Goes straight to Lead, so isAnimating is not set for this flight.
  Lead(ROCKET_STATION_AUTO_CAM_POS, duration, duration, onFinish);
}

void CameraController::FocusOnCashTruck(float duration, Done onFinish) {
  Focus(CASH_TRUCK_CAM_POS, TUTORIAL_CAM_SPEED_SHORT, duration, onFinish);
}

// ---- there and back

void CameraController::Lend() {
  homeward.Kill();
  isGoingHome = false;
  // Lending twice keeps the first place, so the way back leads to where the player was, not to a
  // stop in between.
  if (!lent) lent = {object->Get<SceneObject>()->WorldPosition(), GetEngine().view.size};
}

void CameraController::Stay() {
  homeward.Kill();
  lent.reset();
}

// The way back waits for windows in which it finds the player. A finger holds the view still, and what it opens there
// is his own wish; other windows may come meanwhile.
void CameraController::GiveBack() {
  constexpr float kPause = 0.7f;  // s, to see what the last tap has brought
  if (!lent) return;
  if (game->IS_ON_UI()) {
    // A window that opens after the return was asked for, but while none is running, cancels it;
    // one that opens during the flight does not.
    if (isGoingHome && !homeward.IsPlaying()) Stay();
    return;
  }
  isGoingHome = true;
  // Repeated calls are harmless to a flight under way: they neither restart it nor its pause.
  if (isHolding || homeward.IsPlaying()) return;
  View& view = GetEngine().view;
  homeward = GetEngine()
                 .tweens.Start(*object)
                 .Delay(kPause)
                 .MoveTo(lent->place, TUTORIAL_CAM_SPEED_MEDIUM, Easing::InOutCubic)
                 .And()
                 .Change(view.size, lent->size, TUTORIAL_CAM_SPEED_MEDIUM, [&view](float size) { view.size = size; })
                 .OnEnd([this] { lent.reset(); });
}
