#pragma once
#include <cstdint>
#include <limits>
#include <string>
#include <vector>

#include "core/util/TextUtility.h"
#include "engine/base/Enum.h"
#include "engine/base/Random.h"

// Amounts as the player reads them, and numbers that must not go wrong.
namespace Util {

std::string CurrencyToString(double value);                // "$12.5", "$1,235", "$1.5M"
std::string CountToString(int count);                      // "12,345"
std::string Counted(int count, const std::string& thing);  // "1 ore", "12 ores"
std::string CurrencyToTrackingData(double value);          // "2.5 M"; below a million with a blank at its end

double Cap(double value,
           bool handleNan = false);  // the largest finite number in place of infinity, and of NaN if asked
constexpr bool IsMax(double value) { return value == std::numeric_limits<double>::max(); }
double Round(double value, int decimals);  // halves to the even neighbour
int RoundUp(double value);                 // a bonus counts in full; less than 0.005 is dust of floats

// Without its fraction. What does not fit becomes the nearest number that does; NaN becomes 0.
template <class Whole>
Whole Truncate(double value) {
  using Limits = std::numeric_limits<Whole>;
  if (value != value) return 0;
  if (value <= double(Limits::min())) return Limits::min();
  if (value >= double(Limits::max())) return Limits::max();
  return Whole(value);
}

int64_t ToTimeStamp(const std::string& date);  // "31/12/2025 23:59:59" in ms since 1970; 0 when it is no such date

// The member that a table or a configuration names, or gives by its number; else the one of value 0.
template <class T>
T ToEnum(std::string_view text) {
  for (auto& member : Enum::kMembers<T>)
    if (member.name == text) return member.value;
  for (auto& member : Enum::kMembers<T>)
    if (TextUtility::ParseWhole(text) == int(member.value)) return member.value;
  return T(0);
}

template <class T>
constexpr int GetEnumCount() {
  return int(Enum::kMembers<T>.size());
}

template <class T>
void Swap(std::vector<T>& list, int index1, int index2) {  // nothing beyond its end
  if (std::max(size_t(index1), size_t(index2)) < list.size()) std::swap(list[index1], list[index2]);
}

template <class T>
void Shuffle(std::vector<T>& list, Random& random) {
  for (int i = int(list.size()) - 1; i >= 0; --i) Swap(list, i, random.Below(i + 1));
}

}  // namespace Util
