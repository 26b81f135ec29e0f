#pragma once
#include "core/data/BuildState.h"
#include "core/time/Timer.h"

// Whether the hall has been expanded, or is about to be.
struct CounterStationProgress {
  bool isBigCounterStation = false;
  std::shared_ptr<Timer> bigStationTimer = std::make_shared<Timer>();
  BuildState bigStationBuildState = BuildState::None;

  RECORD(CounterStationProgress, isBigCounterStation, bigStationTimer, bigStationBuildState)
};
