#include "core/util/TextUtility.h"

#include <algorithm>
#include <charconv>
#include <cmath>

std::string_view TextUtility::Trim(std::string_view text) {
  constexpr std::string_view kSpace = " \t\n\v\f\r";
  const size_t start = text.find_first_not_of(kSpace);
  return start == text.npos ? std::string_view() : text.substr(start, text.find_last_not_of(kSpace) + 1 - start);
}

namespace {
template <class T>
std::optional<T> Parse(std::string_view text) {
  text = TextUtility::Trim(text);
  if (text.starts_with('+')) text = text.starts_with("+-") ? std::string_view() : text.substr(1);
  T number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

template <class T>
T ParseFinite(std::string_view text) {
  const T number = Parse<T>(text).value_or(0);
  return std::isfinite(number) ? number : 0;
}
}  // namespace

std::optional<int> TextUtility::ParseWhole(std::string_view text) { return Parse<int>(text); }
float TextUtility::ParseFloat(std::string_view text) { return ParseFinite<float>(text); }
double TextUtility::ParseDouble(std::string_view text) { return ParseFinite<double>(text); }

std::vector<int> TextUtility::ParseVersion(std::string_view text) {
  std::vector<int> numbers;
  while (!text.empty()) {
    const std::string_view part = text.substr(0, text.find('.'));
    numbers.push_back(ParseInt(part));
    text.remove_prefix(std::min(part.size() + 1, text.size()));
  }
  return numbers;
}
