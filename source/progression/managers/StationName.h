#pragma once

// Where a manager works.
enum class StationName {
  GateKeeper,         // a gate of the hall
  TrainOperator,      // the train line
  AirTrafficOperator  // a rocket
};
