#pragma once
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enum.h"
#include "engine/base/Format.h"

// Reads the cells of tables, and writes times, sizes and lists.
namespace TextUtility {

// What is no number reads as 0.

std::string_view Trim(std::string_view text);          // without the blanks around it
std::optional<int> ParseWhole(std::string_view text);  // nothing when it is no whole number
inline int ParseInt(std::string_view text) { return ParseWhole(text).value_or(0); }
float ParseFloat(std::string_view text);
double ParseDouble(std::string_view text);
std::vector<int> ParseVersion(std::string_view text);  // "1.10.0": its numbers, to be compared

// Durations in s.
std::string DurationFormatter(int64_t sec, bool cutTheSecond);  // " 1d 1h 1m 1s", "now"
std::string DigitalClockFormatter(double dsec);                 // "59:59", "23:59:59", then "2d"
std::string ShortDurationFormat(double dsec);                   // "59s", "2h"
std::string DateTimeFormatter(int64_t sec);                     // since 1970, in words, where the player is
std::string Digit2(int n);                                      // "07"

std::string FileSize(double len);  // "1.5 KB"
std::string Percent(double p);     // "12.50%"

// Cutting counts letters, not bytes.
std::string TripleDots(std::string_view s, int i);  // the first letters and "..."; a shorter text as it is
std::string Substr(std::string_view txt, int start, int maxlen);
std::vector<std::string> SplitByLength(std::string_view input, int chunk);
std::string CleanAZ(std::string_view input);  // its letters, digits and "_"
std::string Repeat(std::string_view s, int rep);
std::string Stringify(const std::vector<int>& array, std::string_view join);  // also after the last

template <class T>
std::string PrintArray(const std::vector<T>& array) {  // "[1, 2]"
  std::string text = "[";
  for (const T& item : array) text += (&item == array.data() ? "" : ", ") + Shown(item).text;
  return text + "]";
}
template <class T>
std::string PrintArrayWithIndex(const std::vector<T>& array) {  // each in a line of its own
  std::string text;
  for (size_t i = 0; i < array.size(); ++i)
    text += Format("\n    {0}: {1}{2}", int(i), array[i], i + 1 < array.size() ? "," : "");
  return text;
}

bool IsSameWord(std::string_view a, std::string_view b);  // whatever their capitals
template <class T>
T ParseEnum(std::string_view text) {  // throws when no member has this name
  for (auto& member : Enum::kMembers<T>)
    if (IsSameWord(member.name, text)) return member.value;
  throw std::invalid_argument("There is no " + std::string(text));
}

}  // namespace TextUtility
