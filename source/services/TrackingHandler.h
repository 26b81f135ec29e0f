#pragma once
#include <memory>

#include "core/Manager.h"
#include "services/TrackingData.h"

struct MissionData;

// Counts what happens in the game for those who balance it.
class TrackingHandler : public Manager {
public:
  void Init() {}

  void TrackGetGems(int /*amount*/, const std::string& /*source*/) {}
  void TrackSpendGems(int /*amount*/, const std::string& /*source*/) {}
  void TrackGetOres(const std::string& /*source*/, int /*red*/, int /*green*/, int /*blue*/, int /*yellow*/) {}
  void TrackSpendOres(const std::string& /*source*/, const std::string& /*sourceDetail*/, int /*red*/, int /*green*/,
                      int /*blue*/, int /*yellow*/) {}
  void TrackMultiplierVideo(int64_t /*remaining*/) {}
  void TrackSpacePortUpgrade(int /*spacePortLevel*/) {}
  void TrackUnlockEvent() {}
  void TrackGetMission(const MissionData&) {}
  void TrackFinishMission(const MissionData&, int64_t /*timeTaken*/) {}

  std::shared_ptr<TrackingData> trackingData = std::make_shared<TrackingData>();
};

// What the player uses and taps is counted here.
TrackingDataGamePlay& GamePlayData(const GameManager& game);
