#pragma once
#include "engine/base/Record.h"

struct StoreConfig {
  bool timeWarpAvailable = false;
  int64_t starterPack1CountdownDuration = 0;  // s
  int promoPackShowInterval = 0;              // a pack is offered every so many occasions
  int marsThresholdGem = 0;                   // the second starter pack waits until the player has no more gems
  std::vector<std::string> activeBoosterList;

  RECORD(StoreConfig, timeWarpAvailable, starterPack1CountdownDuration, promoPackShowInterval, marsThresholdGem,
         activeBoosterList)

  static StoreConfig GetDefault() {
    return {.starterPack1CountdownDuration = 172800,
            .promoPackShowInterval = 3,
            .marsThresholdGem = 100,
            .activeBoosterList = {"MultiplySpeedGate", "MultiplyTrainCap", "MultiplyRocketCap", "TimeWarp"}};
  }
};
