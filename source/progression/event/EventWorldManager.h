#pragma once
#include <cstdint>

#include "core/startup/Manager.h"
#include "core/time/Timer.h"
#include "progression/event/EventWorldState.h"

// Opens and closes the event world.
class EventWorldManager : public Manager {
public:
  void Init() {}
  void DoUpdate() {}
  void UpdatePassengerPerSec() {}
  void LoadEventWorldData(bool /*loadEventRewardDB*/) {}
  void InitManager() {}
  void ShowIntro() {}
  void Reset() {}
  void AddTransportedPassenger(int /*count*/) {}

  int GetOfflineTransportedPassenger(int64_t /*elapsed*/) { return 0; }  // counts those of so many ms away

  std::shared_ptr<Timer> eventTimer = std::make_shared<Timer>();  // to the end
  EventWorldState state = EventWorldState::NoEvent;
  bool hasJoinedEvent = false;
};
