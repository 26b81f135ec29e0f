/*
 * Keeps one rocket's purchase and build state, its capacity and trip figures, and the people and
 * money on board. There is no logic here: a new field has to be named in RECORD as well to become
 * part of the record.
 */
#pragma once
#include "core/BuildState.h"
#include "core/Timer.h"
#include "departures/RocketItemState.h"

// One rocket.
struct RocketItem {
  int id = 0;
  int transportCapacity = 0;
  int64_t travelTime = 0;  // ms for the way back
  double upgradePrice = 0, managerPrice = 0;
  int level = 1;
  bool isActive = false;  // bought
  bool isAuto = false;    // runs without taps
  BuildState buildState = BuildState::None;
  int passengerInRocket = 0;
  bool isProcessingPassenger = false;
  double moneyInTransport = 0;
  float passengerTransportedPerSec = 0;
  double moneyPerSec = 0;
  RocketItemState state = RocketItemState::Preparing;
  // Each new rocket gets timers of its own, so neither pointer starts null. A copied RocketItem
  // shares them with its source.
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();

  RECORD(RocketItem, id, transportCapacity, travelTime, upgradePrice, managerPrice, level, isActive, isAuto, buildState,
         passengerInRocket, isProcessingPassenger, moneyInTransport, passengerTransportedPerSec, moneyPerSec, state,
         timer, buildTimer)
};
