/*
 * Turns the share of time that has passed into the share of the way covered, by one formula for
 * each easing, and finds an easing by its name in content files.
 */
#include "engine/base/Easing.h"

#include <cmath>
#include <iterator>

static float OutBounce(float t) {
  // 7.5625 is 2.75 squared, so the first parabola reaches 1 at t = 1/2.75. Each later one is moved
  // to the middle of its span and raised to touch 1 at both ends: half a span of 0.5/2.75 rises by
  // 0.25, hence 0.75.
  constexpr float kStrength = 7.5625f, kSpan = 2.75f;
  if (t < 1 / kSpan) return kStrength * t * t;
  if (t < 2 / kSpan) return t -= 1.5f / kSpan, kStrength * t * t + 0.75f;
  if (t < 2.5f / kSpan) return t -= 2.25f / kSpan, kStrength * t * t + 0.9375f;
  return t -= 2.625f / kSpan, kStrength * t * t + 0.984375f;
}

float Ease(Easing easing, float t) {
  constexpr float kBack = 1.70158f;
  // An Out curve is its In curve turned round: 1 - In(1 - t).
  const float rest = 1 - t;
  switch (easing) {
    case Easing::Linear:
      return t;
    case Easing::Step:
      return t < 1 ? 0.f : 1.f;
    case Easing::InQuad:
      return t * t;
    case Easing::OutQuad:
      return 1 - rest * rest;
    case Easing::InOutQuad:
      return t < 0.5f ? 2 * t * t : 1 - 2 * rest * rest;
    case Easing::InCubic:
      return t * t * t;
    case Easing::OutCubic:
      return 1 - rest * rest * rest;
    case Easing::InOutCubic:
      return t < 0.5f ? 4 * t * t * t : 1 - 4 * rest * rest * rest;
    case Easing::InBack:
      // Dips below 0 before it rises: t = 0.5 gives about -0.088.
      return t * t * ((kBack + 1) * t - kBack);
    case Easing::OutBack:
      return 1 - rest * rest * ((kBack + 1) * rest - kBack);
    case Easing::OutElastic:
      // The ends are pinned because the formula alone gives about 1.0005 at t = 1.
      return t <= 0 ? 0 : t >= 1 ? 1 : std::pow(2.f, -10 * t) * std::sin((t - 0.075f) * 2 * 3.14159265f / 0.3f) + 1;
    case Easing::OutBounce:
      return OutBounce(t);
  }
  return t;
}

bool ParseEasing(std::string_view name, Easing& easing) {
  // In the order of the enumeration, since the index becomes the value.
  constexpr std::string_view kNames[] = {"linear",      "step",     "in-quad",     "out-quad",
                                         "in-out-quad", "in-cubic", "out-cubic",   "in-out-cubic",
                                         "in-back",     "out-back", "out-elastic", "out-bounce"};
  for (size_t i = 0; i < std::size(kNames); ++i)
    if (kNames[i] == name) return easing = Easing(i), true;
  return false;
}
