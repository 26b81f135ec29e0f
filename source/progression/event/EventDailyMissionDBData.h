#pragma once
#include "engine/base/Record.h"

// What one kind of daily mission demands and pays: a row of the table "DailyMission".
struct EventDailyMissionDBData {
  std::string missionType;  // an EventDailyMissionType
  int requirementValue = 0;
  int rewardValue = 0;  // gems

  RECORD(EventDailyMissionDBData, missionType, requirementValue, rewardValue)
};
