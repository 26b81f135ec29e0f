#pragma once
#include "engine/tree/Component.h"

class SceneObject;

// To try taps in a scene without the game: a finger that moves up or down drags the view along, and the log tells what
// lies under it when it leaves.
class ClickController : public Component {
private:
  void Bind(Binder&) override;
  void OnFrame() override;

  SceneObject* camera = nullptr;
  float dragTolerance = 0.5f;  // pixels
  float sensitivity = 0.1f;
  float lastHeight = 0;  // of the finger, in pixels
  bool isDragging = false;
};
