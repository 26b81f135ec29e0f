#pragma once

enum class RocketItemState {
  Preparing,  // rolls onto its pad
  Standby,    // waits for a tap
  Loading,
  Transporting,  // lifts off
  Waiting        // on its way back
};
