#pragma once
#include <memory>
#include <string>

#include "engine/base/Record.h"

class TimeManager;

// A countdown on the game's clock, as every timed thing keeps one in its record. All times in ms.
struct Timer {
  int64_t start = 0;
  int64_t duration = 0;     // 0: no countdown
  int64_t remaining = 0;    // at the last refresh
  int64_t accelerated = 0;  // skipped
  bool freeze = false;      // only skipped time counts
  float completion = 0;     // 0 to 1, at the last refresh

  RECORD(Timer, start, duration, remaining)
  void Mend();

  Timer() = default;
  Timer(int64_t duration, const TimeManager& clock);
  Timer(int64_t duration, int64_t start, const TimeManager& clock);

  bool IsDone() const { return completion == 1; }
  int64_t Finish() const { return start + duration - accelerated; }
  bool IsInBetween(int64_t time) const { return start <= time && time <= Finish(); }

  // Each ends by refreshing the timer. Those that return a value say whether it has run out.
  void Set(int64_t duration, int64_t start, const TimeManager& clock);
  bool Refresh(const TimeManager& clock);
  void AddDuration(int64_t duration, const TimeManager& clock, bool setRemainingAsDuration);
  void CalibrateTime(int64_t time, const TimeManager& clock);
  bool ReduceDuration(int64_t time, const TimeManager& clock);
  void FreezeTimer(bool freeze, const TimeManager& clock);

  std::string GetString() const;  // "01:02:05"
  std::string GetShortDigitalString(bool useSpace, int count) const;
  std::string GetLongDigitalString() const;
};
