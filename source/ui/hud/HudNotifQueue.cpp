/*
 * Shares out a fixed number of places among notices. One on show is in ActiveNotifs, one without a
 * place in NotifQueue, and hiding the former admits the first that waits. Both lists hold bare
 * pointers, so a notice must outlive its stay in them.
 */
#include "ui/hud/HudNotifQueue.h"

#include <algorithm>

#include "engine/tree/Binder.h"
#include "ui/hud/OverlayNotification.h"

BIND(HudNotifQueue, Component)

void HudNotifQueue::Init() {
  ActiveNotifs.clear();
  NotifQueue.clear();
}

void HudNotifQueue::Admit(OverlayNotification& notif) {
  ActiveNotifs.push_back(&notif);
  notif.ShowNotification(true);
}

void HudNotifQueue::ShowNotification(OverlayNotification& notif) {
  if (std::ranges::count(ActiveNotifs, &notif)) return;
  if (ActiveNotifs.size() < MAX_NOTIF_COUNT)
    Admit(notif);
  else if (!std::ranges::count(NotifQueue, &notif))
    NotifQueue.push_back(&notif);
}

void HudNotifQueue::HideNotification(OverlayNotification& notif) {
  std::erase(NotifQueue, &notif);
  // Nothing erased means that no place fell free, so nobody may move up.
  if (!std::erase(ActiveNotifs, &notif)) return;
  notif.ShowNotification(false);
  if (NotifQueue.empty()) return;
  OverlayNotification& next = *NotifQueue.front();
  NotifQueue.pop_front();
  Admit(next);
}

void HudNotifQueue::ResetQueue() {
  for (OverlayNotification* notif : ActiveNotifs) notif->ShowNotification(false);
  Init();
}
