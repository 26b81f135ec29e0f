/*
 * Checks the helpers that turn numbers, dates and table texts into values and back. Most tests
 * pair an input with the exact result expected, so a change of rounding, suffix or fallback shows
 * up as one failing pair. Bad input counts as much as good: it has to end in a bound, a zero or a
 * default, and just one parser may throw. The tests share no state and can run in any order.
 */
#include "core/util/Util.h"

#include <gtest/gtest.h>

#include <cmath>

#include "core/util/TextUtil.h"
#include "core/worlds/World.h"

namespace {
// The bound that infinite amounts are capped to, so "$179.77dt" is the highest price text there
// is.
constexpr double kLargest = std::numeric_limits<double>::max();
// Has a negative member and a gap, so that the fallback can be told apart: unknown input gives
// Gate, the member with value 0, and not None, which is declared first.
enum class Mission { None = -1, Gate, Train, Rocket = 7 };
}  // namespace

TEST(Util, WritesMoney) {
  // Below 50 up to two decimals are kept without trailing zeros, from there on whole numbers.
  // Suffixes begin at one million and are chosen before rounding: 999,999.6 stays "$1,000,000",
  // and 999,999,999 becomes "$1,000M" rather than "$1B". Negative amounts get no suffix, and one
  // that rounds to zero loses its minus.
  const std::pair<double, const char*> cases[] = {
      {0, "$0"},
      {12.5, "$12.5"},
      {1.005, "$1.01"},
      {49.99, "$49.99"},
      {49.999, "$50"},
      {50.5, "$51"},
      {1234.56, "$1,235"},
      {999'999.4, "$999,999"},
      {999'999.6, "$1,000,000"},
      {1e6, "$1M"},
      {1'005'000, "$1.01M"},
      {1.5e6, "$1.5M"},
      {999'999'999, "$1,000M"},
      {2.5e12, "$2.5T"},
      {1e15, "$1aa"},
      {1.25e18, "$1.25ab"},
      {kLargest, "$179.77dt"},
      {-0.001, "$0"},
      {-12.5, "-$12.5"},
      {-5e6, "-$5,000,000"},
      {INFINITY, "$179.77dt"},
  };
  for (auto [value, text] : cases) EXPECT_EQ(Util::CurrencyToString(value), text);
}

TEST(Util, EveryPowerOfAThousandIsOneOfItsSuffix) {
  // Two-letter suffixes start with aa at 1e15, where k is 5. The last k, 102, is therefore number
  // 97 counted from 0, and 97 = 3 * 26 + 19 gives "dt". A double holds no higher power of a
  // thousand.
  for (int k = 2; k <= 102; ++k) {
    // Reading the power from text gives the double nearest to it; repeated multiplication could
    // end just below the step and get the suffix before.
    const std::string text = Util::CurrencyToString(std::stod("1e" + std::to_string(3 * k)));
    // A suffix one step too low would give "$1,000M", with a comma at index 2.
    EXPECT_TRUE(text.starts_with("$1") && !std::isdigit(text[2]) && text[2] != ',') << text;
  }
}

TEST(Util, WritesMoneyForAnalytics) {
  // The space stays even when there is no suffix, and thousands are not separated.
  EXPECT_EQ(Util::CurrencyToTrackingData(12.5), "12.5 ");
  EXPECT_EQ(Util::CurrencyToTrackingData(999'999), "999999 ");
  EXPECT_EQ(Util::CurrencyToTrackingData(2.5e6), "2.5 M");
}

TEST(Util, KeepsNumbersInBounds) {
  EXPECT_EQ(Util::Cap(INFINITY), kLargest);
  EXPECT_EQ(Util::Cap(-INFINITY), -kLargest);
  EXPECT_EQ(Util::Cap(NAN, true), kLargest);
  // Out of range values stop at the nearest bound, since a plain cast of them is undefined in C++.
  EXPECT_EQ(Util::Truncate<int>(3e9), INT32_MAX);
  EXPECT_EQ(Util::Truncate<int64_t>(-INFINITY), INT64_MIN);
  EXPECT_EQ(Util::Truncate<int>(-2.9), -2);
  EXPECT_EQ(Util::Truncate<int>(NAN), 0);
  EXPECT_EQ(Util::Round(0.125, 2), 0.12);  // halves to even, as the double really stands
  EXPECT_EQ(Util::Round(0.375, 2), 0.38);
  // Scaling by 100 would overflow to infinity, so such a number has to come back as it is.
  EXPECT_EQ(Util::Round(kLargest, 2), kLargest);
}

TEST(Util, ReadsWhatTablesSay) {
  EXPECT_EQ(Util::ToEnum<World>("Event"), World::Event);
  EXPECT_EQ(Util::ToEnum<World>("99"), World::Event);
  // ToEnum minds upper and lower case and falls back quietly; ParseEnum, tested further down, does
  // the opposite in both.
  EXPECT_EQ(Util::ToEnum<World>("mars"), World::Earth);
  EXPECT_EQ(Util::ToEnum<Mission>("-1"), Mission::None);
  EXPECT_EQ(Util::ToEnum<Mission>("3"), Mission::Gate);
  EXPECT_EQ(Util::ToEnum<Mission>(""), Mission::Gate);
  // Counts the members, not the range of values, although Event is 99.
  EXPECT_EQ(Util::GetEnumCount<World>(), 3);

  using namespace TextUtility;
  // Space and a carriage return at the ends are allowed, as is one sign. Otherwise the whole text
  // has to be a number: "7.0" is 0 and not 7, and a number too large for int is 0 and not the
  // largest int.
  const std::pair<const char*, int> wholes[] = {{" 7\r", 7}, {"+7", 7},         {"-7", -7}, {"7.0", 0},
                                                {"", 0},     {"3000000000", 0}, {"+-7", 0}, {"1,000", 0}};
  for (auto [text, number] : wholes) EXPECT_EQ(ParseInt(text), number) << text;
  EXPECT_EQ(ParseFloat("0.5"), 0.5f);
  EXPECT_EQ(ParseDouble("1e3\r"), 1000);
  for (const char* bad : {"1,5", "nan", "inf", "1e999", "x"}) EXPECT_EQ(ParseDouble(bad), 0) << bad;
}

TEST(Util, ReadsDates) {
  // The day comes before the month and the time is UTC, in milliseconds. Failures give 0, which is
  // also the epoch itself, so the first cases lie one second after it.
  const std::pair<const char*, int64_t> cases[] = {
      {"01/01/1970 00:00:01", 1000},
      {"1/1/1970 00:00:01", 1000},
      {"5/01/2026 09:00:00", 1'767'603'600'000},
      {"1970-01-01", 0},
      {"30/02/2026 00:00:00", 0},
      {"01/01/2026 24:00:00", 0},
  };
  for (auto [text, ms] : cases) EXPECT_EQ(Util::ToTimeStamp(text), ms) << text;
}

TEST(TextUtility, WritesTimesAndSizes) {
  using namespace TextUtility;
  // Rounding differs by format: the clock turns 59.5 into a full minute, while the short form
  // picks its unit first and so writes 59.1 as "60s". TB is the last unit of sizes, however large
  // the number before it gets.
  const std::pair<std::string, const char*> cases[] = {{DurationFormatter(0, false), "now"},
                                                       {DurationFormatter(90'061, false), " 1d 1h 1m 1s"},
                                                       {DurationFormatter(-3661, true), "- 1h 1m"},
                                                       {DigitalClockFormatter(59.5), "01:00"},
                                                       {DigitalClockFormatter(3661), "01:01:01"},
                                                       {DigitalClockFormatter(86'399.4), "23:59:59"},
                                                       {DigitalClockFormatter(200'000), "2d"},
                                                       {ShortDurationFormat(59.1), "60s"},
                                                       {ShortDurationFormat(7300), "2h"},
                                                       {FileSize(1023), "1023 B"},
                                                       {FileSize(1536), "1.5 KB"},
                                                       {FileSize(1e18), "909494.7 TB"},
                                                       {Percent(0.125), "12.50%"}};
  for (auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(TextUtility, CutsAndJoinsTexts) {
  using namespace TextUtility;
  // Lengths count characters, not bytes: "ü" takes two bytes in UTF-8, and a cut by bytes would
  // split it.
  EXPECT_EQ(TripleDots("Zürich", 3), "Zür...");
  EXPECT_EQ(TripleDots("Zür", 4), "Zür");
  EXPECT_EQ(Substr("Zürich", 1, 2), "ür");
  // A start behind the end and a negative length both give an empty text instead of throwing.
  EXPECT_EQ(Substr("Zürich", 9, 2) + Substr("Zürich", 0, -1), "");
  EXPECT_EQ(PrintArray(SplitByLength("äbcde", 2)), "[äb, cd, e]");
  EXPECT_EQ(PrintArrayWithIndex(std::vector{5, 7}), "\n    0: 5,\n    1: 7");
  EXPECT_EQ(CleanAZ("../a b_1"), "ab_1");
  EXPECT_EQ(Repeat("ab", 2) + Stringify({1, 2}, ";"), "abab1;2;");
  EXPECT_EQ(ParseEnum<World>("mARS"), World::Mars);
  EXPECT_THROW(ParseEnum<World>("Moon"), std::invalid_argument);
}

TEST(TextUtil, PutsIconsAndColoursToAmounts) {
  EXPECT_EQ(TextUtil::CoinFormatter("$1.5M", true), "<sprite name=\"icon_coin_event\"> $1.5M");
  EXPECT_EQ(TextUtil::GemFormatter(1300), "<sprite name=\"icon_gem\"> 1,300");
  EXPECT_EQ(TextUtil::PaxFormatter(4), "<sprite name=\"icon_pax\" tint=1> 4");
  EXPECT_EQ(TextUtil::TimeBoostFormatter(5, true), "<sprite name=\"icon_time_boost\"> -5s");
  EXPECT_EQ(TextUtil::CandyFormatter(CandyType::Green, 2.5f), "<sprite name=\"candy_Green\"> 2.5");
  ElementCounts counts;
  // Elements with a count of zero are left out of the text.
  counts[ExplorationElement::Blue] = 3;
  EXPECT_EQ(TextUtil::ElementCostFormatter(counts), "<sprite name=\"icon_element_Blue\"> 3 ");
  EXPECT_EQ(TextUtil::CurrencyColorFormatter("5", false, false, "#123456"), "<color=#123456>5</color>");
  // The last flag overrules the colour that was passed in.
  EXPECT_EQ(TextUtil::CurrencyColorFormatter("5", false, true, "#123456"), "<color=#FF1C1C>5</color>");
  EXPECT_EQ(TextUtil::CapitalizeEachWord("RED  STONE pack"), "Red  Stone Pack");
}
