/*
 * Keeps one mission as saved: the demand is copied in at the draw, then progress, completion and
 * claim follow.
 */
#pragma once
#include "engine/base/Record.h"
#include "progression/event/EventDailyMissionType.h"

// One of today's missions.
struct EventDailyMissionItemData {
  EventDailyMissionType type = EventDailyMissionType::UpgradeGate;
  int requirementValue = 0, requirementProgress = 0;
  bool completed = false, claimed = false;

  RECORD(EventDailyMissionItemData, type, requirementValue, requirementProgress, completed, claimed)
};
