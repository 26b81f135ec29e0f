#pragma once
#include "core/data/AnimationConfig.h"
#include "core/data/BuildState.h"
#include "core/time/Timer.h"
#include "departures/train/TrainState.h"
#include "departures/train/TransportStationData.h"

class GameManager;
struct Cost;

// The train line of a world: what the player has made of it, who waits and rides, and the figures that follow from its
// level. With `useBuff` the boosts that run for a while count, too; permanent ones always do.
struct TransportStationItem {
  int stationCapacity = 0;    // more passengers than these crowd the platform
  int transportCapacity = 0;  // of a train
  int64_t waitingTime = 0;    // ms for the way back
  double upgradePrice = 0, managerPrice = 0;
  int level = 0;        // 0: there is no line yet
  bool isAuto = false;  // needs no taps
  BuildState buildState = BuildState::None;
  int passengerInStation = 0, passengerInTrain = 0;
  bool isProcessingPassenger = false;  // a trip is under way
  bool isTrainWaiting = false;         // nothing reads it
  double moneyInStation = 0, moneyInTransport = 0;
  float passengerTransportedPerSec = 0;
  double moneyPerSec = 0;
  int64_t prepareDuration = AnimationConfig::TRAIN_PREPARE_TIME;  // ms, these four
  int64_t loadDuration = AnimationConfig::TRAIN_LOAD_TIME;
  int64_t transportDuration = AnimationConfig::TRAIN_TRANSPORT_TIME;
  int64_t exitDuration = AnimationConfig::TRAIN_EXIT_TIME;
  TrainState state = TrainState::Preparing;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();  // of the state
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();

  RECORD(TransportStationItem, stationCapacity, transportCapacity, waitingTime, upgradePrice, managerPrice, level,
         isAuto, buildState, passengerInStation, passengerInTrain, isProcessingPassenger, isTrainWaiting,
         moneyInStation, moneyInTransport, passengerTransportedPerSec, moneyPerSec, prepareDuration, loadDuration,
         transportDuration, exitDuration, state, timer, buildTimer)

  TransportStationItem() = default;
  TransportStationItem(GameManager& game, const TransportStationData& row, const TransportStationItem& saved);

  void RefreshData();
  void UpdateMoneyPerSecond();
  void Upgrade() { UpgradeTolevel(level + 1); }
  void UpgradeTolevel(int newLevel);

  int GetBaseStationCapacity() const { return baseData.stationCapacity; }
  int GetTransportCapacity(bool useBuff) const { return GetTransportCapacity(level, useBuff); }
  int GetTransportCapacity(int atLevel, bool useBuff) const;
  int64_t GetPrepareTime(bool useBuff) const;  // ms, as all these times
  int64_t GetLoadingTime(bool useBuff) const;
  int64_t GetTransportTime(bool useBuff) const;
  int64_t GetWaitingTime(bool useBuff) const { return GetWaitingTime(level, useBuff); }
  int64_t GetWaitingTime(int atLevel, bool useBuff) const;
  int64_t GetTotalTime(bool useBuff) const;
  double GetUpgradePrice(bool useBuff) const { return GetUpgradePrice(level, useBuff); }
  double GetUpgradePrice(int atLevel, bool useBuff) const;
  Cost GetUpgradeCost() const;

private:
  int64_t TravelTime(int atLevel) const;
  double BarePrice(int atLevel) const;

  TransportStationData baseData;
  GameManager* game = nullptr;
};
