/*
 * Counts down frame by frame and calls back once at the end.
 */
#include "ui/hud/OverlayNotificationAutoHide.h"

#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(OverlayNotificationAutoHide, Component)

void OverlayNotificationAutoHide::StartTimer(Callback<> callback) {
  isShowed = true;
  showTimer = AutoHideTime;
  onAutoHide = std::move(callback);
}

void OverlayNotificationAutoHide::OnFrame() {
  if (!isShowed) return;
  showTimer -= GetEngine().clock.Frame();
  if (showTimer > 0) return;
  // Cleared before the call, so that a callback may start the timer again.
  isShowed = false;
  onAutoHide();
}
