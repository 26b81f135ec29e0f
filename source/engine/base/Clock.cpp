/*
 * Tells the system's time or, once driven, a time of its own that starts at a given moment and
 * moves by frames.
 */
#include "engine/base/Clock.h"

#include <chrono>

int64_t Clock::Now() const {
  if (driven) return int64_t(now);
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch() - duration<double>(behind)).count();
}

void Clock::Drive(int64_t start) {
  driven = true;
  now = double(start);
}

void Clock::Step(float seconds) {
  frame = seconds;
  played += seconds;
  now += seconds * 1000.0;
}
