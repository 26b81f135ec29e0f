#pragma once
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class SceneObject;

// Hangs on a thing of the port that waits for a tap, and lets its colour pulse.
class ClickIndicator : public Component {
private:
  void OnEnable() override;
  void OnDisable() override;
  void Bind(Binder&) override;

  SceneObject& Marked() const;

  Color warnColor{176, 221, 0};
  float colorDuration = 0.5f, colorDelay = 0.5f;  // s: to the colour and back, and between
  Tween colorSeq;
};
