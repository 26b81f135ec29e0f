#pragma once

enum class TrainState {
  Preparing,  // an empty train pulls in
  Standby,    // waits for a tap
  Loading,
  Transporting,
  Waiting  // on its way back
};
