#pragma once
#include "core/data/BoosterConfig.h"

// The boosters of one world's store.
struct BoosterConfigWrapper {
  std::string name;
  std::vector<BoosterConfig> boosterList;

  RECORD(BoosterConfigWrapper, name, boosterList)

  static std::vector<BoosterConfigWrapper> GetDefault();
};
