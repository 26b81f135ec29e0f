/*
 * Tells wall time in milliseconds from one reading of the date plus time since boot, so later date
 * changes do not move it; once driven, only Step advances it.
 */
#include "engine/Clock.h"

#include <time.h>

static int64_t Read(clockid_t clock) {
  timespec time;
  clock_gettime(clock, &time);
  return int64_t(time.tv_sec) * 1000 + time.tv_nsec / 1'000'000;
}

Clock::Clock() : begin(Read(CLOCK_REALTIME) - Read(CLOCK_BOOTTIME)) {}

int64_t Clock::Now() const { return driven ? int64_t(now) : begin + Read(CLOCK_BOOTTIME); }

void Clock::Drive(int64_t start) {
  driven = true;
  now = double(start);
}

void Clock::Step(float seconds) {
  frame = seconds;
  played += seconds;
  now += seconds * 1000.0;
}
