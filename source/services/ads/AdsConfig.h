/*
 * Holds the switches and numbers for ads; a plain AdsConfig has everything off and zero, while
 * GetDefault enables videos.
 */
#pragma once
#include "engine/base/Record.h"

struct AdsConfig {
  bool footerBannerAdsEnabled = false, interstitialAdsEnabled = false, watchVideoEnabled = false;
  int watchVideoDurationDelay = 0, watchVideoQuantityInOneDay = 0, watchVideoReward = 0;

  RECORD(AdsConfig, footerBannerAdsEnabled, interstitialAdsEnabled, watchVideoEnabled, watchVideoDurationDelay,
         watchVideoQuantityInOneDay, watchVideoReward)

  static AdsConfig GetDefault() {
    /* The two switches left out stay false. Designated initialisers must follow the order of the
       fields. */
    return {.watchVideoEnabled = true,
            .watchVideoDurationDelay = 300,
            .watchVideoQuantityInOneDay = 10,
            .watchVideoReward = 50};
  }
};
