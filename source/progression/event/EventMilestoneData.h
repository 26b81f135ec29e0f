#pragma once
#include <memory>

#include "progression/event/EventMilestoneSaveData.h"
#include "progression/event/EventRewardItem.h"

// A milestone of the event with what the player has made of it.
struct EventMilestoneData {
  EventRewardItem configData;
  std::shared_ptr<EventMilestoneSaveData> saveData;
};
