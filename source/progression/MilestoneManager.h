#pragma once
#include <map>
#include <vector>

#include "core/startup/Manager.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/train/StationMilestone.h"
#include "ground/hall/CounterMilestone.h"

// Finds the milestones that a station's level has reached, in the tables of the current world. The row in force is the
// last one up to that level; where there is none, the answer is none, and its index -1.
class MilestoneManager : public Manager {
public:
  void Init() { Reset(); }
  void Reset();  // in every new world, before the stations

  const std::vector<CounterMilestone>& GetCounterMilestoneList(int id) const;
  const CounterMilestone* GetCounterMilestone(int id, int level) const;
  int GetCounterMilestoneIndex(int id, int level) const;
  const CounterMilestone* GetCounterMilestoneWithIndex(int id, int index) const;

  const std::vector<StationMilestone>& GetStationMilestoneList() const;
  const StationMilestone* GetStationMilestone(int level) const;
  int GetStationMilestoneIndex(int level) const;
  const StationMilestone* GetStationMilestoneWithIndex(int index) const;

  const std::vector<RocketMilestone>& GetRocketMilestoneList(int id) const;
  const RocketMilestone* GetRocketMilestone(int id, int level) const;
  int GetRocketMilestoneIndex(int id, int level) const;
  const RocketMilestone* GetRocketMilestoneWithIndex(int id, int index) const;

  // What a station gets once when it enters a milestone: gems or stones; the other kinds only name an improvement.
  void GiveReward(RewardType type, int value);

private:
  static constexpr int kTrain = 0;  // the train line's target
  template <class Row>
  using Rows = std::map<int, std::vector<Row>>;
  template <class Row>
  static const std::vector<Row>& List(const Rows<Row>& rows, int target);

  Rows<CounterMilestone> counterMilestones;
  Rows<StationMilestone> stationMilestones;
  Rows<RocketMilestone> rocketMilestones;
};
