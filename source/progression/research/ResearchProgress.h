#pragma once
#include "progression/ResearchStatus.h"

// The research of one world, in the order of its table.
struct ResearchProgress {
  std::vector<std::shared_ptr<ResearchStatus>> researchStatus;
  RECORD(ResearchProgress, researchStatus)
};
