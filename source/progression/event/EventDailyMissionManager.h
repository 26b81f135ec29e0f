#pragma once
#include "core/Manager.h"
#include "progression/EventDailyMissionType.h"

// Three tasks a day in the event world.
class EventDailyMissionManager : public Manager {
public:
  void Init() {}
  void OnDailyMissionProgression(EventDailyMissionType, int /*count*/) {}
};
