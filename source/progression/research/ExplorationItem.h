#pragma once
#include "progression/research/Exploration.h"

// The running expedition, its rewards, and those to choose from.
struct ExplorationItem {
  std::shared_ptr<Exploration> currentExploration = std::make_shared<Exploration>();
  std::vector<int> currentRewards;  // stones by colour, once they are rolled
  std::vector<std::shared_ptr<Exploration>> shortExplorationCycle, mediumExplorationCycle, longExplorationCycle;
  int explorationIndex[3] = {12, 12, 12};  // past the end: the cycles are still to be filled
  bool hasReseted = false, explorationFinished = false;
  int64_t durationCutByAd = 0;  // ms

  RECORD(ExplorationItem, currentExploration, currentRewards, shortExplorationCycle, mediumExplorationCycle,
         longExplorationCycle, explorationIndex, hasReseted, explorationFinished, durationCutByAd)
};
