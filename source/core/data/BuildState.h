#pragma once

// How far something is that was paid for and is built. The numbers are saved.
enum class BuildState {
  None,
  Building,
  WaitingActivation  // delivered; a tap opens the box
};
