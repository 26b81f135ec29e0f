#pragma once
#include <algorithm>

// How many steps of the game are due when a picture has taken some time. Screens never keep exactly to 60 pictures a
// second, so nearly a step counts as one; after a long wait the lost steps are left out.
class Pace {
public:
  static constexpr float kStep = 1 / 60.f;  // s

  int Due(double seconds) {
    constexpr double kMost = 4;
    owed += seconds / kStep;
    const int steps = int(owed + kNearly);
    owed -= steps;
    if (steps <= kMost) return steps;
    owed = 0;
    return int(kMost);
  }

  double Wait() const { return std::max(1 - kNearly - owed, 0.0) * kStep; }  // s until the next one is due

private:
  static constexpr double kNearly = 0.2;
  double owed = 0;  // steps; below 0 when the game is ahead
};
