/*
 * Reads numbers out of table text and writes times, sizes and shortened texts. All number readers
 * go through Parse, which accepts a text only as a whole; the public ones then turn a failure into
 * 0, except ParseWhole, which reports it. Cutting rests on BytesOf, which turns a count of letters
 * into a count of bytes, so that no UTF-8 letter is split. The functions share no state.
 */
#include "core/util/TextUtility.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <ctime>

#include "core/util/Util.h"

// The result points into the given text and is valid only as long as that text is. Nothing but
// blanks gives an empty view.
std::string_view TextUtility::Trim(std::string_view text) {
  constexpr std::string_view kSpace = " \t\n\v\f\r";
  const size_t start = text.find_first_not_of(kSpace);
  return start == text.npos ? std::string_view() : text.substr(start, text.find_last_not_of(kSpace) + 1 - start);
}

namespace {
template <class T>
std::optional<T> Parse(std::string_view text) {
  text = TextUtility::Trim(text);
  // from_chars takes a minus but no plus, so one plus is removed here. "+-5" is emptied so that it
  // fails instead of reading as -5.
  if (text.starts_with('+')) text = text.starts_with("+-") ? std::string_view() : text.substr(1);
  T number{};
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Leftover characters count as failure, so "12a" is no number; neither is one too large for T.
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

template <class T>
T ParseFinite(std::string_view text) {
  const T number = Parse<T>(text).value_or(0);
  // from_chars also reads "inf" and "nan" as floating-point numbers; both end up as 0 here.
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
    // The last part has no point behind it, and the minimum keeps the cut within the text. "1..2"
    // gives 1, 0, 2.
    text.remove_prefix(std::min(part.size() + 1, text.size()));
  }
  return numbers;
}

// ---- times and sizes

std::string TextUtility::DurationFormatter(int64_t sec, bool cutTheSecond) {
  struct Unit {
    int64_t seconds, most;
    char label;
  };
  constexpr Unit kUnits[] = {{86400, 9999, 'd'}, {3600, 24, 'h'}, {60, 60, 'm'}, {1, 60, 's'}};
  if (sec == 0) return "now";
  std::string text = sec < 0 ? "-" : "";
  // Once a unit fits, the smaller ones follow even at zero: 3600 gives " 1h 0m 0s". For 90061 the
  // hours are 25 % 24 = 1.
  for (const Unit& unit : kUnits)
    if (std::abs(sec) >= unit.seconds && !(cutTheSecond && unit.label == 's'))
      text += Format(" {0}{1}", std::abs(sec) / unit.seconds % unit.most, std::string(1, unit.label));
  return text;
}

std::string TextUtility::Digit2(int n) { return (n < 10 ? "0" : "") + std::to_string(n); }

std::string TextUtility::DigitalClockFormatter(double dsec) {
  constexpr int kHour = 3600, kDay = 24 * kHour;
  // Rounding comes before the split into fields, so 59.6 becomes 60 and shows "01:00", not
  // "00:60".
  const int seconds = Util::Truncate<int>(std::nearbyint(dsec));
  if (seconds >= kDay) return std::to_string(seconds / kDay) + "d";
  const std::string inHour = Digit2(seconds % kHour / 60) + ":" + Digit2(seconds % 60);
  return seconds < kHour ? inHour : Digit2(seconds / kHour) + ":" + inHour;
}

std::string TextUtility::ShortDurationFormat(double dsec) {
  constexpr int64_t kHour = 3600;
  // A started second counts in full, so 0.2 shows "1s", but hours are cut: 7199 shows "1h".
  const auto seconds = Util::Truncate<int64_t>(std::ceil(dsec));
  return seconds < kHour ? Format("{0}s", seconds) : Format("{0}h", seconds / kHour);
}

std::string TextUtility::DateTimeFormatter(int64_t sec) {
  const std::time_t moment = sec;
  std::tm date{};
  char text[64] = {};
  localtime_r(&moment, &date);
  std::strftime(text, sizeof text, "%A, %-d %B %Y %H:%M:%S", &date);
  return text;
}

std::string TextUtility::FileSize(double len) {
  constexpr const char* kUnits[] = {"B", "KB", "MB", "GB", "TB"};
  auto unit = std::begin(kUnits);
  for (; len >= 1024 && unit + 1 < std::end(kUnits); ++unit) len /= 1024;
  return Format("{0} {1}", Util::Round(len, 2), *unit);
}

std::string TextUtility::Percent(double p) {
  // Wide enough for the largest double, which has 309 digits before the point.
  char text[400];
  std::snprintf(text, sizeof text, "%.2f%%", p * 100);
  return text;
}

// ---- pieces of a text

// How many bytes its first letters take.
static size_t BytesOf(std::string_view text, int letters) {
  // In UTF-8 the later bytes of a letter have the form 10xxxxxx; any other byte begins one.
  const auto beginsLetter = [](char c) { return (c & 0xC0) != 0x80; };
  size_t bytes = 0;
  for (; bytes < text.size(); ++bytes)
    if (beginsLetter(text[bytes]) && letters-- <= 0) break;
  return bytes;
}

std::string TextUtility::Substr(std::string_view txt, int start, int maxlen) {
  txt.remove_prefix(BytesOf(txt, start));
  return std::string(txt.substr(0, BytesOf(txt, maxlen)));
}

std::string TextUtility::TripleDots(std::string_view s, int i) {
  // Shorter means at most i - 1 letters. With i = 3, "ab" stays as it is and "abc" becomes
  // "abc...".
  const bool isShorter = BytesOf(s, i - 1) == s.size();
  return isShorter ? std::string(s) : Substr(s, 0, i) + "...";
}

std::vector<std::string> TextUtility::SplitByLength(std::string_view input, int chunk) {
  std::vector<std::string> pieces;
  while (!input.empty()) {
    // A piece needs at least one letter, or the input would never shrink and the loop never end.
    const size_t bytes = BytesOf(input, std::max(chunk, 1));
    pieces.emplace_back(input.substr(0, bytes));
    input.remove_prefix(bytes);
  }
  return pieces;
}

bool TextUtility::IsSameWord(std::string_view a, std::string_view b) {
  return std::ranges::equal(a, b, [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

std::string TextUtility::CleanAZ(std::string_view input) {
  std::string clean(input);
  std::erase_if(clean, [](unsigned char c) { return !std::isalnum(c) && c != '_'; });
  return clean;
}

std::string TextUtility::Repeat(std::string_view s, int rep) {
  std::string text;
  while (rep-- > 0) text += s;
  return text;
}

std::string TextUtility::Stringify(const std::vector<int>& array, std::string_view join) {
  std::string text;
  for (int number : array) text += std::to_string(number).append(join);
  return text;
}
