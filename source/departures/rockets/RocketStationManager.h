#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "departures/StationBuffs.h"
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class RocketStation;
struct BuffTimer;
struct RocketItem;
struct RocketMilestone;
struct RocketStationItem;

// The rockets, whose launches pay the port's income: their trips, who runs them, and what the player builds. Callers
// pay before they buy anything, except for skips with gems. Rockets are named by their id, from 0 on.
class RocketStationManager : public Component, public Manager {
public:
  void Init();
  void Reset();  // for another world or save, after StopAllRocketsTimer
  void Save();   // into the player's record; the next write of the save file has it
  void DoUpdate();
  void StopAllRocketsTimer();

  // A trainload: first its money, then its people, by the cars that they sat in.
  void AddMoneyInStation(double value);
  void AddPassenger(int count, const std::vector<int>& countPerTrain);

  // A trip. A rocket that nobody runs waits for LoadPassenger, which does nothing before the rocket is ready.
  void PrepareRocket(int rocketId, bool isAutoLoad, bool isTutorial);
  void LoadPassenger(int rocketId);
  void AssignAutoCollect(int rocketId);

  // Rockets are bought and delivered, and levels ordered, delivered and put in by the player.
  void StartBuildRocket(RocketItem& rocket);
  void StartBuildRocketAutoFinish(RocketItem& rocket);  // the time was paid, too
  void SkipWaitingConstruction(RocketItem& rocket, Callback<> onSuccess);
  void ActivateRocketItem(RocketItem& rocket);  // its box was tapped
  void UpgradeStation(int rocketId);
  void CheckUpgradable();

  void RefreshBuffEffect(const std::vector<BuffTimer>& buffList);
  void RefreshPermanentBuffEffect(const std::vector<Buff>& buffList);
  const StationBuffs& GetBuffs(int rocketId) const { return buffs.at(rocketId); }
  using Powers = StationBuffs::Powers;
  const Powers& GetUpgradePriceBuff(int rocketId) const { return GetBuffs(rocketId).upgradePrice; }
  const Powers& GetProgressSpeedBuff(int rocketId) const { return GetBuffs(rocketId).reduceTime; }
  const Powers& GetMultiplySpeedBuff(int rocketId) const { return GetBuffs(rocketId).multiplySpeed; }
  const Powers& GetAddCapacityBuff(int rocketId) const { return GetBuffs(rocketId).addCapacity; }
  const Powers& GetMultiplyCapacityBuff(int rocketId) const { return GetBuffs(rocketId).multiplyCapacity; }

  // What the milestones up to a level give.
  int GetCapacityBoost(int level, int rocketId) const;
  float GetTimeBoost(int level, int rocketId) const;  // ms
  int GetVisualRocketProgressLevel(int level, int rocketId) const;
  double GetUpgradeCoeff(int level, int rocketId) const;
  const std::vector<RocketMilestone>& GetMilestonelist(int rocketId) const;
  const RocketMilestone* GetCurrentMilestone(const RocketItem& rocket) const;
  const RocketMilestone* GetNextMilestone(const RocketItem& rocket) const;  // after the last one, the last one
  bool HasNextMilestone(const RocketItem& rocket) const;
  bool IsLevelMaxed(const RocketItem& rocket) const { return !GetNextMilestone(rocket); }

  RocketItem& GetRocket(int rocketId) const;
  int GetPassengerInStation() const;
  int GetPassengerInRocket(int rocketId) const;
  int GetTotalPassenger() const;  // waiting and on board
  float GetTotalPassengerPerSec() const;
  double GetMoneyPerSec() const;
  bool IsAutoEnabled() const;  // any rocket needs no taps
  bool IsBigWaitingRoom() const;
  bool isMax() const;                                                 // the lounge is crowded
  std::string GetRemainingTime(int rocketId, bool isLongWord) const;  // until the rocket is there again

  RocketStation* rocketStationObject = nullptr;
  std::shared_ptr<RocketStationItem> rocketStation;  // the one in the save

private:
  void Bind(Binder&) override;

  using Step = void (RocketStationManager::*)(int rocketId);
  void StartPhase(RocketItem& rocket, int64_t ms, Step next);
  void OnPrepared(int rocketId);
  void PrepareNext(int rocketId);
  void PrepareToGoOn(int rocketId);
  void StartLoading(int rocketId);
  void TakeLoad(RocketItem& rocket);
  void TransportPassenger(int rocketId);
  void DropPassenger(int rocketId);
  double GetMoneyInTransport(int rocketId) const;
  void CheckToNotify();
  void WithdrawNotices();
  bool IsWorthATrip(const RocketItem& rocket) const;
  void OnWaitToSetRocketReady();
  void ContinueLastRocketState(int rocketId);

  void ContinueBuild(RocketItem& rocket);
  void OnRocketBuildTimerFinished(int rocketId);
  void SetRocketReady(RocketItem& rocket);
  void Deliver(RocketItem& rocket);
  void TrackBuilt(const RocketItem& rocket, int64_t secondsLeft) const;
  void ShowBoosts(int rocketId);
  void UpdateRocketTimer();

  std::vector<StationBuffs> buffs;  // by rocket
  float buffMultiplySpeed = 1;      // of all times
  bool isWaitToSetRocketReady = false;
};
