#pragma once
#include "core/Manager.h"

// Three tasks a day in the event world.
class EventDailyMissionManager : public Manager {
public:
  void Init() {}
};
