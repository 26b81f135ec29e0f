#pragma once
#include <vector>

#include "engine/base/Format.h"
#include "engine/base/Log.h"

// What the milestones that a level has reached give together.
template <class Row, class T, class Owner>
T SumOfReached(const std::vector<Row>& milestones, int level, T Owner::*gain) {
  T sum = 0;
  for (auto& row : milestones) {
    if (row.level > level) break;
    sum += row.*gain;
  }
  return sum;
}

// The level that a station has after the milestones were balanced anew.
template <class Row>
int AdaptedLevel(const std::vector<Row>& milestones, int level) {
  int adapted = level;
  for (int i = 0; i < int(milestones.size()); ++i) {
    const int threshold = milestones[i].levelAdapterValue;
    if (threshold <= 0 || level < threshold) continue;
    Log::Message(Format("Level {0} >= Milestone{1}[{2}]", level, i, threshold));
    adapted = milestones[i].level;
  }
  return adapted;
}
