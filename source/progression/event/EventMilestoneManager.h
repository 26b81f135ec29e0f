#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/event/EventMilestoneData.h"

struct EventWorldData;

// Rewards the passengers carried in the event world. The last prize is the grand one.
class EventMilestoneManager : public Manager {
public:
  void Init();  // again after a cloud load

  std::vector<const EventMilestoneData*> CheckMilestone();  // unlocks what has been reached, and tells it
  void UpdateMilestoneProgress();
  int CalculateOfflineTransportedPassenger(int64_t elapsed);  // ms; counts them
  bool ClaimMilestone(const EventMilestoneData& milestone);   // once, and only when it is unlocked

  // In the order of the table.
  const std::vector<EventMilestoneData>& GetAllMilestoneData() const { return milestoneData; }
  std::vector<const EventMilestoneData*> GetUnlockedMilestone() const;
  const EventMilestoneData* GetMilestone(int index) const;      // none past the end
  const EventMilestoneData* GetCurrentActiveMilestone() const;  // the first that is locked, if any
  int GetTargetTransportedPassenger() const;                    // of the last one
  int GetPassengerGoal() const;                                 // of the next prize; of the last one when all are won
  bool isRewardUnclaimed() const;
  static std::string GetRewardDetail(EventRewardType type);

  bool Initialized = false;
  int currentMilestoneLevel = 0;  // how many have been reached

private:
  EventWorldData& Event() const;
  void Pay(const EventRewardItem& reward);

  std::vector<EventMilestoneData> milestoneData;
};
