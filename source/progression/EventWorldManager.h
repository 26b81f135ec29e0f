#pragma once
#include "core/Manager.h"
#include "progression/EventWorldState.h"

// Opens and closes the event world.
class EventWorldManager : public Manager {
public:
  void Init() {}
  void UpdatePassengerPerSec() {}
  void AddTransportedPassenger(int /*count*/) {}

  EventWorldState state = EventWorldState::NoEvent;
};
