#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Geometry.h"
#include "progression/event/EventDailyMissionDBData.h"
#include "progression/event/EventDailyMissionItemData.h"

struct EventDailyMissionData;
struct Timer;

// Three tasks a day in the event world, for gems.
class EventDailyMissionManager : public Manager {
public:
  void Init();  // again after a cloud load

  bool OnDailyMissionProgression(EventDailyMissionType type, int progressValue);  // says whether one was completed
  bool ClaimDailyMission(EventDailyMissionItemData& mission, vec2 position);      // once, and only when it is completed

  int GetRequirementValue(EventDailyMissionType type) const;
  int GetRewardValue(EventDailyMissionType type) const;  // gems
  static std::string GetDescription(EventDailyMissionType type, int value);
  int64_t GetResetRemainingTime() const;  // ms until the next three
  std::span<EventDailyMissionItemData, 3> GetEventDailyMissionItems() const;
  int GetUnclaimedGems() const;  // of those that are done

  bool Initialized = false;

private:
  EventDailyMissionData& Today() const;
  const EventDailyMissionDBData& Row(EventDailyMissionType type) const;
  void ResetDailyMission();
  void StartResetTimer();

  std::vector<EventDailyMissionDBData> rows;  // by EventDailyMissionType
  std::shared_ptr<Timer> resetTimer;
};
