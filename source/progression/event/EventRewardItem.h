#pragma once
#include <string>

#include "progression/event/EventRewardType.h"

// What a milestone of the event asks for and pays.
struct EventRewardItem {
  std::string id;
  EventRewardType rewardType = EventRewardType::Gems;
  bool isCurrency = false;
  int value = 0;
  int requirement = 0;  // passengers carried since the event began
};
