#pragma once
#include "core/time/Timer.h"

// What the player keeps of events in every world.
struct EventWorldProgress {
  std::vector<std::string> joinedEvent, finishedEvent;
  // Copies for the displays of the other worlds.
  std::shared_ptr<Timer> boosterGeneratorCapacityTimer = std::make_shared<Timer>();
  std::shared_ptr<Timer> boosterGeneratorSpeedTimer = std::make_shared<Timer>();

  RECORD(EventWorldProgress, joinedEvent, finishedEvent, boosterGeneratorCapacityTimer, boosterGeneratorSpeedTimer)
};
