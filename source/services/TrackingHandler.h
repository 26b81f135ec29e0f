#pragma once
#include <memory>

#include "core/Manager.h"
#include "services/TrackingData.h"

struct MissionData;

// Counts what happens in the game for those who balance it.
class TrackingHandler : public Manager {
public:
  void Init() {}

  void TrackSpacePortUpgrade(int /*spacePortLevel*/) {}
  void TrackUnlockEvent() {}
  void TrackGetMission(const MissionData&) {}
  void TrackFinishMission(const MissionData&, int64_t /*timeTaken*/) {}

  std::shared_ptr<TrackingData> trackingData = std::make_shared<TrackingData>();
};

// What the player uses and taps is counted here.
TrackingDataGamePlay& GamePlayData(const GameManager& game);
