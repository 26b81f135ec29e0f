/*
 * Turns a UTC time into local ticks, and such ticks into an upper-case day or hour.
 */
#include "core/save/CloudSaveDataPreview.h"

#include <algorithm>
#include <ctime>

static constexpr int64_t kTicksPerMs = 10'000, k1970 = 621'355'968'000'000'000;

int64_t CloudSaveDataPreview::ToLocalTicks(int64_t time) {
  const time_t seconds = time / 1000;
  tm local;
  localtime_r(&seconds, &local);
  return k1970 + (time + local.tm_gmtoff * 1000) * kTicksPerMs;
}

static std::string Written(int64_t ticks, const char* form) {
  // The ticks already hold the local offset, hence gmtime_r: localtime_r would add the offset a
  // second time and show the wrong hour.
  const time_t seconds = (ticks - k1970) / kTicksPerMs / 1000;
  tm date;
  char text[32];
  std::string written(text, std::strftime(text, sizeof text, form, gmtime_r(&seconds, &date)));
  std::ranges::transform(written, written.begin(), [](unsigned char c) { return std::toupper(c); });
  return written;
}

std::string CloudSaveDataPreview::Day() const { return Written(saveTime, "%b %-d, %Y"); }
std::string CloudSaveDataPreview::Hour() const { return Written(saveTime, "%I:%M %p"); }
