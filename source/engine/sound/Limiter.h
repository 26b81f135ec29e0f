#pragma once
#include <algorithm>
#include <cmath>
#include <cstddef>

// Many sounds at once may add up to more than the loudspeaker takes. The limiter turns the loud moments down at once
// and comes back slowly, so that nobody hears it work.
class Limiter {
public:
  void Run(float* samples, size_t frames, float volume) {  // left and right take turns
    for (float* at = samples; at != samples + 2 * frames; at += 2) {
      const float peak = volume * std::max(std::abs(at[0]), std::abs(at[1]));
      gain = std::min(1.f, gain + kReturn);
      if (peak * gain > kLoudest) gain = kLoudest / peak;
      at[0] *= volume * gain;
      at[1] *= volume * gain;
    }
  }

private:
  static constexpr float kLoudest = 0.98f;
  static constexpr float kReturn = 1 / (0.3f * 44100);  // from nothing to full in 0.3 s
  float gain = 1;
};
