#pragma once
#include <deque>
#include <vector>

#include "engine/tree/Component.h"

class OverlayNotification;

// Lets five notices stand at the side of the screen; the others wait for a place, in the order in which they came.
class HudNotifQueue : public Component {
public:
  void Init();
  void ShowNotification(OverlayNotification& notif);
  void HideNotification(OverlayNotification& notif);  // also one that waits
  void ResetQueue();

private:
  static constexpr int MAX_NOTIF_COUNT = 5;

  void Bind(Binder&) override;
  void Admit(OverlayNotification& notif);

  std::vector<OverlayNotification*> ActiveNotifs;
  std::deque<OverlayNotification*> NotifQueue;
};
