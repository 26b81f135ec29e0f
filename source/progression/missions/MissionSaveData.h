/*
 * The saved state of one mission, found again by its id; an issue time of 0 means that it has not
 * been issued.
 */
#pragma once
#include "engine/base/Record.h"

// How far one mission has come.
struct MissionSaveData {
  std::string id;
  bool requirementReached = false, claimed = false;
  int requirementProgress = 0;
  int64_t missionIssueTime = 0, missionFinishTime = 0;

  RECORD(MissionSaveData, id, requirementReached, claimed, requirementProgress, missionIssueTime, missionFinishTime)

  int64_t GetTimeToFinish() const { return missionFinishTime - missionIssueTime; }
};
