#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Makes a thing of the port answer taps. A pan of the camera takes its mark away.
class WorldObjectClick : public Component {
public:
  void SetOnClick(Callback<> callback) { onClick = std::move(callback); }
  void OnClick();
  void SetPressed(bool pressed) { isPressed = pressed; }

  void OnPointerDown(const Touch&) override { isPressed = true; }
  void OnPointerUp(const Touch&) override;
  void OnPointerExit(const Touch&) override { isPressed = false; }

protected:
  void Bind(Binder&) override;

private:
  bool isPressed = false;
  Callback<> onClick;
};
