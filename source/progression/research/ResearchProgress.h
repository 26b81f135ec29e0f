#pragma once
#include "progression/research/ResearchStatus.h"

// The research of one world, in the order of its table.
struct ResearchProgress {
  std::vector<std::shared_ptr<ResearchStatus>> researchStatus;
  RECORD(ResearchProgress, researchStatus)
};
