#pragma once
#include "engine/base/Record.h"

// What the player has allowed.
struct GDPRData {
  bool firstTimePlaying = true;  // never asked
  bool affectedArea = false;     // where the player lives, consent is the law
  bool analyticsEnabled = true, supportEnabled = true, advertisingEnabled = true, facebookEnabled = true;

  RECORD(GDPRData, firstTimePlaying, affectedArea, analyticsEnabled, supportEnabled, advertisingEnabled,
         facebookEnabled)

  bool AllowsAll() const { return analyticsEnabled && supportEnabled && advertisingEnabled && facebookEnabled; }
};
