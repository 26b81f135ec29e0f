/*
 * Writes amounts in short form and keeps numbers within what can be shown or stored. The two
 * currency writers run the same path: Cap, then Scale from a million up, then Figure for the
 * digits and Suffix for the letters. Cap has to come first, because Scale looks for an exponent
 * that the text of infinity does not have.
 */
#include "core/util/Util.h"

#include <charconv>
#include <chrono>
#include <cmath>
#include <cstring>
#include <regex>

#include "core/time/TimeUtil.h"

namespace {
constexpr double kScaledFrom = 1e6;

// Moves the decimal point by thousands until the number is below 1000, and says how often. Dividing would leave
// 999.9999999999999 of what is worth 1000.
int Scale(double& value) {
  char text[32] = {};
  std::to_chars(text, std::end(text), value, std::chars_format::scientific);
  char* const exponent = std::strchr(text, 'e') + 1;
  // 12345678 is written as 1.2345678e+07. Of the 7, one place stays in the exponent (7 % 3),
  // giving 12.345678, and 7 / 3 = 2 is returned, which Suffix turns into "M".
  const int digits = std::atoi(exponent);
  *exponent = char('0' + digits % 3);
  std::from_chars(text, exponent + 1, value);
  return digits / 3;
}

// One letter up to a trillion, then aa, ab ... dz.
std::string Suffix(int thousands) {
  if (thousands == 0) return {};
  if (thousands <= 4) return {"KMBT"[thousands - 1]};
  // 5 gives "aa", 6 gives "ab" and 31 gives "ba".
  return {char('a' + (thousands - 5) / 26), char('a' + (thousands - 5) % 26)};
}

// Without a sign, and with no more decimals than it needs. Halves go up, also those that a double keeps a hair too
// small, like 1.005.
std::string Figure(double value, int decimals) {
  char text[400];
  // The nudge upwards can push the largest double to infinity, hence the Cap around it.
  std::string figure(text, std::to_chars(text, std::end(text), Util::Cap(std::abs(value) * (1 + 1e-15)),
                                         std::chars_format::fixed, decimals)
                               .ptr);
  // Without decimals the zeros belong to the number: 100 would shrink to 1.
  if (decimals > 0) figure.erase(figure.find_last_not_of('0') + 1);
  if (figure.ends_with('.')) figure.pop_back();
  return figure;
}

std::string Grouped(std::string figure) {
  for (size_t i = std::min(figure.find('.'), figure.size()); i > 3;) figure.insert(i -= 3, 1, ',');
  return figure;
}
}  // namespace

std::string Util::CountToString(int count) { return Grouped(std::to_string(count)); }

std::string Util::Counted(int count, const std::string& thing) {
  return CountToString(count) + " " + thing + (count == 1 ? "" : "s");
}

std::string Util::CurrencyToString(double value) {
  if (std::isnan(value)) value = 0;
  value = Cap(value);
  const int thousands = value >= kScaledFrom ? Scale(value) : 0;
  // From 50 up to a million the cents are dropped: 49.5 shows "$49.5", but 1234.6 shows "$1,235".
  const bool whole = thousands == 0 && value >= 50;
  const std::string figure = Grouped(Figure(value, whole ? 0 : 2));
  // An amount that rounds to nothing loses its sign, so -0.001 shows "$0".
  return (value < 0 && figure != "0" ? "-$" : "$") + figure + Suffix(thousands);
}

std::string Util::CurrencyToTrackingData(double value) {
  // Here NaN becomes the largest number, whereas CurrencyToString shows it as 0.
  value = Cap(value, true);
  const int thousands = value >= kScaledFrom ? Scale(value) : 0;
  return (value < 0 ? "-" : "") + Figure(value, 2) + " " + Suffix(thousands);
}

double Util::Cap(double value, bool handleNan) {
  constexpr double kLargest = std::numeric_limits<double>::max();
  if (std::isnan(value)) return handleNan ? kLargest : value;
  return std::clamp(value, -kLargest, kLargest);
}

double Util::Round(double value, int decimals) {
  // The test is negated so that NaN, which fails every comparison, is returned here too.
  if (!(std::abs(value) < 0x1p52)) return value;  // has no fraction
  char text[64];
  std::from_chars(text, std::to_chars(text, std::end(text), value, std::chars_format::fixed, decimals).ptr, value);
  return value;
}

// 3.004 gives 3, while 3.01 gives 4.
int Util::RoundUp(double value) { return Truncate<int>(std::ceil(value - 0.005)); }

int64_t Util::ToTimeStamp(const std::string& date) {
  static const std::regex kForm(R"((\d\d?)/(\d\d?)/(\d{4}) (\d\d):(\d\d):(\d\d))");
  std::smatch part;
  if (!std::regex_match(date, part, kForm)) return 0;
  const auto number = [&](size_t i) { return TextUtility::ParseInt(part.str(i)); };
  const std::chrono::year_month_day day(std::chrono::year(number(3)), std::chrono::month(unsigned(number(2))),
                                        std::chrono::day(unsigned(number(1))));
  // The pattern only checks the digits. ok() turns down days such as 31/02, and the ranges turn
  // down an hour of 24. What passes is counted as UTC.
  if (!day.ok() || number(4) > 23 || number(5) > 59 || number(6) > 59) return 0;
  return std::chrono::sys_days(day).time_since_epoch().count() * TimeUtil::dayMS + number(4) * TimeUtil::hourMS +
         number(5) * TimeUtil::minuteMS + number(6) * TimeUtil::secondMS;
}
