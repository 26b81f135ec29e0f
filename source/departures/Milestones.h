#pragma once
#include <vector>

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
  for (auto& row : milestones)
    if (row.levelAdapterValue > 0 && level >= row.levelAdapterValue) adapted = row.level;
  return adapted;
}
