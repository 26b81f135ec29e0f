#pragma once
#include "engine/base/Record.h"

struct OfflineEarningConfig {
  int trigger = 0;      // s away below which nothing is paid
  int durationCap = 0;  // s that are paid at most
  float multiplierWatchVideo = 0;

  RECORD(OfflineEarningConfig, trigger, durationCap, multiplierWatchVideo)

  static OfflineEarningConfig GetDefault() { return {.trigger = 30, .durationCap = 7200, .multiplierWatchVideo = 2}; }
};
