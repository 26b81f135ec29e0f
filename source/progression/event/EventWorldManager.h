#pragma once
#include <cstdint>
#include <memory>

#include "core/startup/Manager.h"
#include "progression/event/EventWorldState.h"

struct Timer;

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

  bool IsShowEventHUD() const;
  bool IsSystemComplete() const;  // the event's port runs without taps
  int GetTotalTransportedPassenger() const;
  float GetVisualMilestoneProgress() const;  // 1: every prize is won

  EventWorldState state = EventWorldState::NoEvent;
  bool hasJoinedEvent = false;
  std::shared_ptr<Timer> countDownTimer, eventTimer;  // to its beginning, to its end
};
