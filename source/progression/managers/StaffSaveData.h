#pragma once
#include "core/time/Timer.h"
#include "progression/managers/StaffState.h"

// What the player has of one manager.
struct StaffSaveData {
  std::string id;
  int level = 0;  // 0: not owned
  int exp = 0;
  int assignId = -1, assignWorldId = -1;                                // where he works
  std::shared_ptr<Timer> effectActiveTime = std::make_shared<Timer>();  // of his skill or its cooldown
  StaffState state = StaffState::NONE;
  bool isCooldownTimerActive = false, isNew = false;

  RECORD(StaffSaveData, id, level, exp, assignId, assignWorldId, effectActiveTime, state, isCooldownTimerActive, isNew)
};
