#pragma once
#include "engine/base/Record.h"

// The figures by which players know their progress again, kept beside the copy in the cloud.
struct CloudSaveDataPreview {
  std::string version;   // of the game that has written it
  int64_t saveTime = 0;  // local, in steps of 100 ns since the year 1
  double currentMoney = 0;
  int currentGem = 0;
  int totalPlayTime = 0;  // s
  std::string device;     // that has written it; older copies don't say

  RECORD(CloudSaveDataPreview, version, saveTime, currentMoney, currentGem, totalPlayTime, device)

  static int64_t ToLocalTicks(int64_t time);  // ms since 1970, UTC
  std::string Day() const;                    // "JAN 5, 2026"
  std::string Hour() const;                   // "09:00 AM"
};
