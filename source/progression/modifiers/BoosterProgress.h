#pragma once
#include "progression/modifiers/BoosterItem.h"

// The boosters that run in one world.
struct BoosterProgress {
  std::vector<std::shared_ptr<BoosterItem>> activeBooster;      // bought
  std::vector<std::shared_ptr<BoosterItem>> activeFreeBooster;  // from rewards and the inventory

  RECORD(BoosterProgress, activeBooster, activeFreeBooster)
};
