#pragma once
#include <string>

#include "core/startup/Manager.h"
#include "progression/event/EventDailyMissionType.h"

// Three tasks a day in the event world.
class EventDailyMissionManager : public Manager {
public:
  void Init() {}
  void OnDailyMissionProgression(EventDailyMissionType, int /*count*/) {}
  static std::string GetDescription(EventDailyMissionType type, int value);
};
