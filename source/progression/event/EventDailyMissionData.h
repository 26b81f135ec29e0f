#pragma once
#include "progression/event/EventDailyMissionItemData.h"

// The event's missions of today.
struct EventDailyMissionData {
  int64_t lastResetTime = 0;  // 0: never drawn
  EventDailyMissionItemData missionItem[3];

  RECORD(EventDailyMissionData, lastResetTime, missionItem)
};
