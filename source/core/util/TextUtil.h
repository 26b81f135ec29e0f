#pragma once
#include <string>

#include "core/data/ElementCounts.h"
#include "engine/base/Format.h"
#include "progression/event/CandyType.h"

// Amounts with the icon of what they count, and prices in the colour of what can be paid.
namespace TextUtil {

std::string CoinFormatter(const Shown& value, bool isEventWorld);
std::string Coin2Formatter(const Shown& value, bool isEventWorld);
std::string Coin3Formatter(const Shown& value, bool isEventWorld);
std::string Coin4Formatter(const Shown& value, bool isEventWorld);
std::string GemFormatter(int count);
std::string GemFormatter(const std::string& word);  // in place of a price
std::string Gem2Formatter(int count);
std::string Gem3Formatter(int count);
std::string GemPlusFormatter(int count);
std::string GemBuffFormatter(int count);
std::string PaxFormatter(const Shown& value);  // its icon takes the colour of the text
std::string PaxBoostFormatter(const Shown& value);
std::string MultiplierFormatter(const Shown& value);                // "x2"
std::string TimeBoostFormatter(const Shown& value, bool insecond);  // "-5s", or "-5%"
std::string ElementFormatter(ExplorationElement type, const Shown& value);
std::string ElementBuffFormatter(ExplorationElement type, const Shown& value);
std::string ElementCostFormatter(const ElementCounts& counts);  // those that are needed, each with a blank behind it
std::string CandyFormatter(CandyType type, const Shown& value);

std::string GreenText(const Shown& value);
// An unpayable price turns red once gems could pay for what is missing.
std::string CurrencyColorFormatter(const Shown& value, bool isValueSufficient, bool hasUnlockGemOffer,
                                   std::string_view sufficientColorCode);

std::string CapitalizeEachWord(std::string text);
std::string ToUpper(std::string text);

}  // namespace TextUtil
