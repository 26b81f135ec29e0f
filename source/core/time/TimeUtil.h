#pragma once
#include <cstdint>
#include <string>

// Durations and dates in words. All times in ms.
namespace TimeUtil {

inline constexpr int64_t secondMS = 1000;
inline constexpr int64_t minuteMS = 60 * secondMS;
inline constexpr int64_t hourMS = 60 * minuteMS;
inline constexpr int64_t dayMS = 24 * hourMS;

// How a duration is written: with `units` as "3h 25m", without them as "03:25:10", where nothing else counts.
struct Form {
  bool units = true;
  bool words = false;  // "3hours 25minutes"
  bool days = true;    // else more than 24 hours
  int count = 2;       // of units, at most
  bool spaces = true;  // between the units
  bool dash = false;   // "4-hour"
  bool apart = false;  // "4 hours"
  bool lines = false;  // a new line for each unit
  bool seconds = true;
};
inline constexpr Form kClock{.units = false};                     // 01:02:05
inline constexpr Form kLettersNoDays{.days = false};              // 26h 5m
inline constexpr Form kLetters;                                   // 1d 2h
inline constexpr Form kLettersTight{.spaces = false};             // 1d2h
inline constexpr Form kWords{.words = true};                      // 2days 3hours
inline constexpr Form kWordsApart{.words = true, .apart = true};  // 2 days 3 hours
inline constexpr Form kWordLines{
    .words = true, .apart = true, .lines = true, .seconds = false};  // 2 hours / 30 minutes
inline constexpr Form kWordDash{.words = true, .dash = true};        // 7-hour 36-minute

std::string TimeToString(int64_t time, const Form& form = kClock);
std::string ToDateString(int64_t time, bool isLongFormat);  // "31/12/2025", with "23:59:59" if long

inline bool IsSameDay(int64_t time1, int64_t time2) { return time1 / dayMS == time2 / dayMS; }
inline int64_t UntilMidnight(int64_t now) { return dayMS - now % dayMS; }  // UTC

}  // namespace TimeUtil
