#pragma once
#include "core/startup/Manager.h"

// Plans the notices that call the player back.
class NotificationHandler : public Manager {
public:
  void Init() {}
  void Update(float /*dt*/) {}
  void ScheduleLocalNotification() {}
  void CancelAllLocalNotification() {}
};
