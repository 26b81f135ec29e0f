#pragma once
#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"

// Chance and comparison for numbers whose bounds may come in either order.
namespace RandomUtility {

inline float Float(Random& random, float start, float end) {  // both included
  return random.Between(std::min(start, end), std::max(start, end));
}
inline int Int(Random& random, int start, int end) {  // without the larger one, unless they are equal
  return start == end ? start : std::min(start, end) + random.Below(std::abs(end - start));
}
inline bool FloatEqual(float a, float b) { return std::abs(a - b) < 1e-8f; }

}  // namespace RandomUtility
