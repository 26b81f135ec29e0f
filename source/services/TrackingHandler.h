#pragma once
#include <memory>

#include "core/Manager.h"
#include "services/TrackingData.h"
#include "services/TrackingType.h"
#include "services/UpgradeTimerPosition.h"
#include "services/UpgradeTimerStation.h"

struct CounterItem;
struct MissionData;

// Counts what happens in the game for those who balance it.
class TrackingHandler : public Manager {
public:
  void Init() {}

  void TrackSpacePortUpgrade(int /*spacePortLevel*/) {}
  void TrackUnlockEvent() {}
  void TrackGetMission(const MissionData&) {}
  void TrackFinishMission(const MissionData&, int64_t /*timeTaken*/) {}
  void TrackGenericEvent(TrackingType) {}
  void TrackUnlockGate(const CounterItem&) {}
  // Builds: what, which one from 1 on (the train line, the hall: 0), its level, all times in seconds.
  void TrackStartTimer(UpgradeTimerStation, UpgradeTimerPosition, int /*index*/, int /*level*/, int64_t /*duration*/) {}
  void TrackFinishTimer(UpgradeTimerStation, UpgradeTimerPosition, int /*index*/, int /*level*/, int64_t /*duration*/,
                        int64_t /*remaining*/) {}

  std::shared_ptr<TrackingData> trackingData = std::make_shared<TrackingData>();
};

// What the player uses and taps is counted here.
TrackingDataGamePlay& GamePlayData(const GameManager& game);
