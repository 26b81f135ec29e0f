/*
 * Splits milliseconds into units and writes them as a clock, as letters or as words. TimeToString
 * takes the units from the largest down until the form's count is used up, and Amount writes each
 * one. ToDateString puts the UTC date in front of the same clock.
 */
#include "core/time/TimeUtil.h"

#include <chrono>
#include <cstdio>

#include "engine/base/Format.h"

namespace {
enum Unit { Day, Hour, Minute, Second };
constexpr const char* kLetter[] = {"d", "h", "m", "s"};
constexpr const char* kWord[] = {"day", "hour", "minute", "second"};

std::string Amount(int64_t number, Unit unit, const TimeUtil::Form& form) {
  std::string text = Shown(number).text;
  if (form.dash) text += '-';
  if (form.apart) text += ' ';
  if (!form.words) return text + kLetter[unit];
  // One and zero stay singular, and so does a dashed number, which serves as an adjective:
  // "7-hour".
  return text + kWord[unit] + (number < 2 || form.dash ? "" : "s");
}

std::string Print(const char* format, auto... numbers) {
  char text[64];
  std::snprintf(text, sizeof text, format, int(numbers)...);
  return text;
}
}  // namespace

std::string TimeUtil::TimeToString(int64_t time, const Form& form) {
  // 3,725,000 ms leave 125,000 past the hour, so 2 minutes, and 5,000 past the minute, so 5
  // seconds. The clock's hours do not wrap at 24.
  const int64_t minutes = time % hourMS / minuteMS, seconds = time % minuteMS / secondMS;
  if (!form.units) return Print("%02d:%02d:%02d", time / hourMS, minutes, seconds);
  if (time < 0) return {};

  const int64_t days = form.days ? time / dayMS : 0, hours = (form.days ? time % dayMS : time) / hourMS;
  std::string text;
  int left = form.count;
  // Words are always parted, letters not where the hours between them are left out: "1d5m".
  const auto add = [&](int64_t number, Unit unit, bool hasUnitAbove) {
    if (form.words ? !text.empty() : hasUnitAbove) {
      if (form.spaces) text += ' ';
      if (form.lines) text += '\n';
    }
    text += Amount(number, unit, form);
    --left;
  };
  // 93,900,000 ms are 1 day, 2 hours and 5 minutes: a count of 2 gives "1d 2h", and without days
  // "26h 5m". A zero duration still gives "0s" where seconds are allowed.
  if (days > 0) add(days, Day, false);
  if (left > 0 && hours > 0) add(hours, Hour, days > 0);
  if (left > 0 && minutes > 0) add(minutes, Minute, hours > 0);
  if (left > 0 && form.seconds && (seconds > 0 || hours + minutes == 0)) add(seconds, Second, hours + minutes > 0);
  return text;
}

std::string TimeUtil::ToDateString(int64_t time, bool isLongFormat) {
  const std::chrono::sys_time<std::chrono::milliseconds> moment{std::chrono::milliseconds(time)};
  // Rounds down before 1970 too, so the time of day is never negative.
  const auto day = std::chrono::floor<std::chrono::days>(moment);
  const std::chrono::year_month_day date(day);
  const std::string text = Print("%02d/%02d/%04d", unsigned(date.day()), unsigned(date.month()), int(date.year()));
  return isLongFormat ? text + " " + TimeToString((moment - day).count()) : text;
}
