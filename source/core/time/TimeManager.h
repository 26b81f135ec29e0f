#pragma once
#include <cstdint>

#include "core/startup/Manager.h"
#include "engine/tree/Routine.h"

// The game's clock: the device's, corrected by the server's, and standing still while the game is paused. All times in
// ms since 1970.
class TimeManager : public Manager {
public:
  void Init();                          // reads the time of the last play until the server's comes
  void StartTimer(int64_t serverTime);  // from now on, and again after a pause
  void Unsync();                        // stands still until the next start
  bool IsSynced() const { return IS_TIME_ON_SYNC; }
  void Refresh();

  void AddBufferTime(int64_t deltaTime);  // jumps ahead, in the save too
  void ResetBufferTime();
  int64_t GetDeviceTime() const;

  int64_t now = 0;
  int64_t realtime = 0;     // the device's time at the last refresh
  bool useTimeSync = true;  // else the device's bare time

  struct TimeSync {
    int64_t serverTime = 0, localTime = 0, offsetTime = 0, bufferTime = 0;
  };
  const TimeSync& Sync() const { return sync; }

private:
  void SyncTime(int64_t serverTime);
  void CheckSession();
  Routine Run();

  TimeSync sync;
  int64_t lastCheck = 0;  // played time is counted up to here
  bool started = false;
  bool IS_TIME_ON_SYNC = false;
};
