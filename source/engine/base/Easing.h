#pragma once
#include <algorithm>
#include <cmath>
#include <string_view>

#include "engine/base/Geometry.h"

// How a motion gains and loses speed.
enum class Easing {
  Linear,
  Step,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InBack,
  OutBack,
  OutElastic,
  OutBounce,
};

float Ease(Easing easing, float share);                   // 0 to 1 in, about 0 to 1 out
bool ParseEasing(std::string_view name, Easing& easing);  // "out-quad"; false when there is no such name

inline constexpr float kRounding = 1e-5f;  // s; sixty frames are a second

// What lies between two values; an int keeps to whole steps.
template <class T>
T Mix(T from, T to, float share) {
  return share == 1 ? to : from + (to - from) * share;
}
inline int Mix(int from, int to, float share) { return int(std::lround(Mix(float(from), float(to), share))); }
inline Color Mix(Color from, Color to, float share) {
  auto mix = [share](int a, int b) { return uint8_t(std::clamp(Mix(a, b, share), 0, 255)); };
  return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}
