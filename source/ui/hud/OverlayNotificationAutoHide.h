#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Sends a notice away some seconds after it was shown.
class OverlayNotificationAutoHide : public Component {
public:
  void StartTimer(Callback<> callback);  // anew, when it runs already

private:
  static constexpr int AutoHideTime = 4;  // s

  void OnFrame() override;
  void Bind(Binder&) override;

  bool isShowed = false;
  float showTimer = 0;  // s left
  Callback<> onAutoHide;
};
