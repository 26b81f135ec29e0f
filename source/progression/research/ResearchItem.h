#pragma once
#include <memory>

#include "progression/research/ResearchData.h"
#include "progression/research/ResearchStatus.h"

// A research of the current world, and whether the player has it.
struct ResearchItem {
  std::string id;
  ResearchData baseData;
  std::shared_ptr<ResearchStatus> progress;
  std::shared_ptr<const ResearchStatus> before;  // that one first; nothing before the first of a chain
};
