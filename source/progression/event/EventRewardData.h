#pragma once
#include "engine/base/Record.h"

// A milestone of the event: a row of the table "EventReward".
struct EventRewardData {
  std::string id, type, rewardType;  // "Currency" or another kind; an EventRewardType
  int value = 0;
  int requirement = 0;  // passengers carried since the event began

  RECORD(EventRewardData, id, type, rewardType, value, requirement)
};
