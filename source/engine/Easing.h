#pragma once
#include <string_view>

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
