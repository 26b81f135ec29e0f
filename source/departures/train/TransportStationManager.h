#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "departures/StationBuffs.h"
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class TransportStation;
struct BuffTimer;
struct CounterItem;
struct StationMilestone;
struct TransportStationItem;

// The train that carries people from the hall to the rockets: its trips, who runs it, and its levels. Callers pay
// before they buy anything, except for skips with gems.
class TransportStationManager : public Component, public Manager {
public:
  void Init();
  void Reset();  // for another world or save, after StopAllTimer
  void Save();   // into the player's record; the next write of the save file has it
  void DoUpdate();
  void StopAllTimer();

  // Passengers who were checked in, and the price of their ticket.
  void AddPassenger(CounterItem& counter, int count);
  void AddMoneyInStation(double value);

  // A trip. A train that nobody runs waits for LoadPassenger, which does nothing before the train is ready.
  void PrepareTransport(bool isAutoLoad, bool isTutorial);
  void LoadPassenger();
  void AssignManager();

  // Levels: parts are ordered, arrive after a while, and are put in by the player.
  void StartBuildTrain();
  void StartBuildTrainAutoFinish();  // the time was paid, too
  void SkipWaitingUpgrade(Callback<> onSuccess);
  void UpgradeStation();
  void CheckUpgradable();
  void CheckNotifyStationManager();  // shows the hire button to a player who can afford one
  void TrackFinishTrainTimer() { TrackBuilt(0); }

  void RefreshBuffEffect(const std::vector<BuffTimer>& buffList);
  void RefreshPermanentBuffEffect(const std::vector<Buff>& buffList);
  using Powers = StationBuffs::Powers;
  const Powers& GetUpgradePriceBuff() const { return buffs.upgradePrice; }
  const Powers& GetProgressSpeedBuff() const { return buffs.reduceTime; }
  const Powers& GetMultiplySpeedBuff() const { return buffs.multiplySpeed; }
  const Powers& GetAddCapacityBuff() const { return buffs.addCapacity; }
  const Powers& GetMultiplyCapacityBuff() const { return buffs.multiplyCapacity; }

  // What the milestones up to a level give.
  int GetStationCapacityBoost(int level) const;
  int GetTransportCapacityBoost(int level) const;
  float GetTimeBoost(int level) const;  // ms
  int GetVisualProgressLevel(int level) const;
  double GetUpgradeCoeff(int level) const;
  const StationMilestone* GetCurrentMilestone() const;
  const StationMilestone* GetNextMilestone() const;
  bool IsLevelMaxed() const { return !GetNextMilestone(); }
  int64_t GetBuildTime() const;  // ms to the next level

  float GetPassengerTransportedPerSec(bool useTempBuff) const;
  float GetPassengerPerSec() const;
  double GetMoneyPerSec() const;
  int GetVisualTrainLength() const;  // in cars
  int GetTotalPassengerInStation() const;
  bool IsAutoEnabled() const;
  bool isMax() const;                                   // the platform is crowded
  std::string GetRemainingTime(bool isLongWord) const;  // until the next train is there

  TransportStation* transportStationObject = nullptr;
  std::shared_ptr<TransportStationItem> transportStation;  // the one in the save
  StationBuffs buffs;

private:
  void Bind(Binder&) override;

  void RecalculateTrainLevels();
  void StartPhase(int64_t ms, void (TransportStationManager::*next)());
  void CheckToDepart();
  void OnPrepared();
  void OnPreparedToLoad() { StartLoading(); }
  void PrepareNext();
  void PrepareToGoOn();
  void StartLoading();
  void TakeLoad();
  void TransportPassenger();
  void DropPassenger();
  void ContinueLastTrainState();
  void ContinueTrip();
  void ContinueBuild();
  void ShowDepartButton();

  void OnTrainBuildTimerFinished();
  void SetTrainReady();
  void TrackBuilt(int64_t secondsLeft) const;
  void UpdateStationTimer();

  float buffMultiplySpeed = 1;  // of all times
  bool isWaitToContinueLastTrainState = false, isWaitToShowAutoCheckin = false, isWaitToShowButtonDepart = false;
};
