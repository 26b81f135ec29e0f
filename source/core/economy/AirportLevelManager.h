#pragma once
#include <array>
#include <memory>
#include <vector>

#include "core/economy/AirportLevelDb.h"
#include "core/startup/Manager.h"

struct AirportLevelData;
struct Cost;

// The level of the spaceport: what it demands of its stations, how far they may rise, what the next one costs and
// brings. Gates and rockets count from 0.
class AirportLevelManager : public Manager {
public:
  void Init();
  void Reset();  // after a world switch or a cloud load

  const AirportLevelDb& GetCurrentAirportLevelDb() const;  // past the last row still the last one
  const AirportLevelDb* GetPrevAirportLevelDb() const;     // nothing at level 1
  Cost GetCurrentAirportLevelRequirementCost() const;
  int AirportLevelMax() const { return int(CurrentAirportDbData.size()); }

  // Whether a station has to wait for the next level.
  bool IsCounterStationLocked(int index, int level) const;
  bool IsTrainStationLocked(int level) const;
  bool IsRocketStationLocked(int index, int level) const;

  // The highest levels of the game.
  std::array<int, 8> GetCounterMaxLevel() const;
  int GetTrainMaxLevel() const;
  std::array<int, 4> GetRocketMaxLevel() const;

  int GetAirportLevelRequiredToBuyCounter(int index, int level) const;
  int GetAirportLevelRequiredForRocketUpgrade(int index, int level) const;
  int GetAirportLevelRequiredForTrainUpgrade(int level) const;  // to reach it, as with the rockets

  // From the last level's demands to this one's: 1 when all are met.
  float GetCounterUpgradeProgress() const;
  float GetTrainUpgradeProgress() const;
  float GetRocketUpgradeProgress() const;
  float GetAirportUpgradeProgress() const;

  bool IsAirportLevelEligibleToPurchase() const;  // whatever it costs
  bool PurchaseAirportLevel();                    // false when it cannot be paid
  void PurchaseAirportLevelAutoFinish();          // paid otherwise
  void GiveAirportLevelMilestoneReward(const AirportLevelDb& row);
  void AnimateMilestoneProgressOnPopupPlanetProgress();

  bool initialized = false;
  std::vector<AirportLevelDb> CurrentAirportDbData;
  std::shared_ptr<AirportLevelData> CurrentAirportLevelData;

private:
  // The levels that its stations have reached; 0: not bought.
  struct StationLevels {
    int counter[8] = {}, train = 0, rocket[4] = {};
  };
  StationLevels GetStationLevels() const;
  void ShowLevelUp(const AirportLevelDb& row);
};
