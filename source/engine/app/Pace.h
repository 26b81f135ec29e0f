#pragma once
#include <algorithm>

// Which steps of the game are due. Screens never keep exactly to 60 pictures a second, so nearly a step counts as one.
// The screen may let a picture wait, above all one that nobody sees: then the game catches up.
class Pace {
public:
  static constexpr float kStep = 1 / 60.f;  // s

  void Pass(double seconds) {
    passed = seconds;
    owed += seconds / kStep;
    taken = 0;
  }

  // Whether to take another one, when those since Pass have taken so long. Lost steps are left out where the steps are
  // what takes so long, and where fingers are at work: a short tap must not become a long one.
  bool TakeStep(double spent, bool isTouched) {
    constexpr int kAlways = 4;
    if (owed < 1 - kNearly) return false;
    if (taken >= kAlways && (isTouched || spent > passed / 2)) {
      owed = 0;
      return false;
    }
    ++taken;
    --owed;
    return true;
  }

  double Behind() const { return owed * kStep; }                             // s; below 0 when the game is ahead
  double Wait() const { return std::max(1 - kNearly - owed, 0.0) * kStep; }  // s until the next one is due

private:
  static constexpr double kNearly = 0.2;
  double passed = 0;  // s
  double owed = 0;    // steps
  int taken = 0;
};
