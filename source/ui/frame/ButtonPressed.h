#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// On a button of the port: says whether it answers to fingers, and whom to call about taps while it does not.
class ButtonPressed : public Component {
public:
  void SetActive(bool on);

  Callbacks<> onDisableClick;

private:
  void OnPointerClick(const Touch&) override;
  void Bind(Binder&) override;

  bool isActive = true;
};
