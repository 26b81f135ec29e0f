#pragma once
#include "engine/base/Record.h"

// How the local services answer, as services.json says. Whatever it leaves out keeps these values.
struct LocalSettings {
  std::vector<std::string> fails;              // operations that never succeed, like "getTime" or "writeSave"
  float offlineFrom = 0, offlineFor = 0;       // s since the start of the game
  bool consentArea = false;                    // the law wants the player's consent
  std::string cloud;                           // folder; players who name the same one share their saves
  float adsStart = 0.5f;                       // s until ads are there at all
  float videoLoading = 0.5f, videoLength = 5;  // s

  RECORD(LocalSettings, fails, offlineFrom, offlineFor, consentArea, cloud, adsStart, videoLoading, videoLength)
};
