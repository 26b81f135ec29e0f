#pragma once

// Leaderboards come from the online service and the phone's player account; there is nothing to prepare for them.
class LeaderboardManager {
public:
  void Init() {}
  void BootUp() {}
};
