/*
 * Computes a countdown from its start, its duration and the skipped time. Nothing runs by itself:
 * remaining and completion are as old as the last Refresh, and the texts are made from remaining.
 * A timer that has reached completion 1 stays there until Set clears it.
 */
#include "core/time/Timer.h"

#include <algorithm>
#include <limits>

#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"

Timer::Timer(int64_t duration, const TimeManager& clock) : Timer(duration, clock.now, clock) {}
Timer::Timer(int64_t duration, int64_t start, const TimeManager& clock) { Set(duration, start, clock); }

void Timer::Set(int64_t newDuration, int64_t newStart, const TimeManager& clock) {
  start = newStart;
  duration = newDuration;
  // Must be cleared before Refresh, which leaves a finished timer as it is.
  completion = 0;
  accelerated = 0;
  Refresh(clock);
}

// Sums of such times stay far from the ends of their type, in nanoseconds, too.
void Timer::Mend() {
  // About 3.2e12 ms, or 3.2e18 ns; even two of them add up to less than the 9.2e18 that int64_t
  // holds.
  constexpr int64_t kCentury = 36'525 * TimeUtil::dayMS;
  for (int64_t* time : {&start, &duration, &remaining}) *time = std::clamp(*time, -kCentury, kCentury);
}

bool Timer::Refresh(const TimeManager& clock) {
  if (completion == 1 || duration <= 0) return true;
  start = std::min(start, clock.now);  // the clock was set back: that must not stop the port for days
  const int64_t elapsed = (freeze ? 0 : clock.now - start) + accelerated;
  remaining = std::max<int64_t>(duration - elapsed, 0);
  constexpr float kAlmost = 1 - std::numeric_limits<float>::epsilon();  // a day's last ms would round to the whole
  // After 30 s of 120 s this is 0.25. It must stay below 1 while time remains, because exactly 1
  // counts as finished.
  completion = remaining == 0 ? 1 : std::clamp(float(elapsed) / float(duration), 0.f, kAlmost);
  return completion == 1;
}

void Timer::AddDuration(int64_t added, const TimeManager& clock, bool setRemainingAsDuration) {
  if (setRemainingAsDuration) {
    duration = remaining = remaining + added;
    start = clock.now;
  } else {
    duration += added;
  }
  Refresh(clock);
}

void Timer::CalibrateTime(int64_t time, const TimeManager& clock) {
  start += time;
  Refresh(clock);
}

bool Timer::ReduceDuration(int64_t time, const TimeManager& clock) {
  // The duration stays, so progress jumps ahead: 60 s skipped after 30 s of 120 s make completion
  // 0.75.
  accelerated += time;
  return Refresh(clock);
}

void Timer::FreezeTimer(bool on, const TimeManager& clock) {
  freeze = on;
  start = clock.now;
  Refresh(clock);
}

std::string Timer::GetString() const { return TimeUtil::TimeToString(remaining); }

std::string Timer::GetShortDigitalString(bool useSpace, int count) const {
  return TimeUtil::TimeToString(remaining, {.count = count, .spaces = useSpace});
}

std::string Timer::GetLongDigitalString() const { return TimeUtil::TimeToString(remaining, TimeUtil::kWords); }
