/*
 * Keeps the state of a train line: its capacities and prices, the length of each phase, and the
 * people and money at the station and on the train, which are counted apart. It holds data only,
 * and RECORD names every field.
 */
#pragma once
#include "core/BuildState.h"
#include "core/Timer.h"
#include "departures/TrainState.h"

// The train line of one world.
struct TransportStationItem {
  int stationCapacity = 0, transportCapacity = 0;
  int64_t waitingTime = 0;  // ms for the way back
  double upgradePrice = 0, managerPrice = 0;
  // The level itself tells whether the line exists, so it starts at 0, unlike a rocket, which has
  // isActive for that and starts at 1.
  int level = 0;        // 0: there is no line yet
  bool isAuto = false;  // runs without taps
  BuildState buildState = BuildState::None;
  int passengerInStation = 0, passengerInTrain = 0;
  bool isProcessingPassenger = false, isTrainWaiting = false;
  double moneyInStation = 0, moneyInTransport = 0;
  float passengerTransportedPerSec = 0;
  double moneyPerSec = 0;
  int64_t prepareDuration = 0, loadDuration = 0, transportDuration = 0, exitDuration = 0;  // ms
  TrainState state = TrainState::Preparing;
  // Made together with the item, so a fresh line has both timers; copies of the item share them.
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();

  RECORD(TransportStationItem, stationCapacity, transportCapacity, waitingTime, upgradePrice, managerPrice, level,
         isAuto, buildState, passengerInStation, passengerInTrain, isProcessingPassenger, isTrainWaiting,
         moneyInStation, moneyInTransport, passengerTransportedPerSec, moneyPerSec, prepareDuration, loadDuration,
         transportDuration, exitDuration, state, timer, buildTimer)
};
