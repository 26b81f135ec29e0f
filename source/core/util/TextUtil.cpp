/*
 * Builds rich text for labels, either an icon tag followed by an amount or a text wrapped in a
 * colour tag. Most amount formatters only choose the icon and end in WithIcon, so the form of the
 * tag is decided there; PaxFormatter writes its own because it adds a tint. Nothing is stored, and
 * each call returns a new string.
 */
#include "core/util/TextUtil.h"

#include <cctype>

#include "core/util/Util.h"
#include "engine/base/Enum.h"

namespace {
std::string WithIcon(const std::string& icon, const Shown& value) {
  return Format("<sprite name=\"{0}\"> {1}", icon, value);
}
// In the event world only the icon differs: "icon_coin" becomes "icon_coin_event", while the value
// stays as it is.
std::string WithCoin(const std::string& icon, const Shown& value, bool isEventWorld) {
  return WithIcon(isEventWorld ? icon + "_event" : icon, value);
}
// The sprite's name ends in the enum member's name, so renaming a member also changes the sprite
// that is asked for.
std::string WithName(const std::string& icon, auto kind, const Shown& value) {
  return WithIcon(icon + std::string(Enum::Name(kind)), value);
}
}  // namespace

namespace TextUtil {

std::string CoinFormatter(const Shown& value, bool isEventWorld) { return WithCoin("icon_coin", value, isEventWorld); }
std::string Coin2Formatter(const Shown& value, bool isEventWorld) {
  return WithCoin("icon_coin2", value, isEventWorld);
}
std::string Coin3Formatter(const Shown& value, bool isEventWorld) {
  return WithCoin("icon_coin3", value, isEventWorld);
}
std::string Coin4Formatter(const Shown& value, bool isEventWorld) {
  return WithCoin("icon_coin4", value, isEventWorld);
}
std::string GemFormatter(int count) { return GemFormatter(Util::CountToString(count)); }
std::string GemFormatter(const std::string& word) { return WithIcon("icon_gem", word); }
std::string Gem2Formatter(int count) { return WithIcon("icon_gem2", Util::CountToString(count)); }
std::string Gem3Formatter(int count) { return WithIcon("icon_gem3", Util::CountToString(count)); }
std::string GemPlusFormatter(int count) { return WithIcon("icon_gem_plus", Util::CountToString(count)); }
std::string GemBuffFormatter(int count) { return WithIcon("icon_buff_gems", Util::CountToString(count)); }
std::string PaxFormatter(const Shown& value) { return Format("<sprite name=\"icon_pax\" tint=1> {0}", value); }
std::string PaxBoostFormatter(const Shown& value) { return WithIcon("icon_pax_boost", value); }
std::string MultiplierFormatter(const Shown& value) { return WithIcon("icon_multiplier", "x" + value.text); }
std::string TimeBoostFormatter(const Shown& value, bool insecond) {
  return WithIcon("icon_time_boost", "-" + value.text + (insecond ? "s" : "%"));
}
std::string ElementFormatter(ExplorationElement type, const Shown& value) {
  return WithName("icon_element_", type, value);
}
std::string ElementBuffFormatter(ExplorationElement type, const Shown& value) {
  return WithName("icon_buff_ores", type, value);
}
std::string CandyFormatter(CandyType type, const Shown& value) { return WithName("candy_", type, value); }

std::string ElementCostFormatter(const ElementCounts& counts) {
  std::string text;
  // The order is that of kAll, not of the amounts. Counts below 1 are left out, so an empty cost
  // gives an empty text.
  for (auto element : ElementCounts::kAll)
    if (counts[element] >= 1) text += ElementFormatter(element, counts[element]) + " ";
  return text;
}

std::string GreenText(const Shown& value) { return Format("<color=#2fa100>{0}</color>", value); }

std::string CurrencyColorFormatter(const Shown& value, bool isValueSufficient, bool hasUnlockGemOffer,
                                   std::string_view sufficientColorCode) {
  // Red takes both conditions. Without a gem offer, even a price that is too high keeps
  // sufficientColorCode.
  const bool red = hasUnlockGemOffer && !isValueSufficient;
  return Format("<color={1}>{0}</color>", value, red ? "#FF1C1C" : sufficientColorCode);
}

std::string CapitalizeEachWord(std::string text) {
  // Starting from a blank makes the first letter a capital. Only a blank begins a new word, so
  // "new-york CITY" becomes "New-york City".
  char before = ' ';
  for (char& letter : text) {
    // toupper and tolower are undefined for negative values, which a plain char above 127 can
    // have.
    const auto plain = static_cast<unsigned char>(letter);
    letter = char(before == ' ' ? std::toupper(plain) : std::tolower(plain));
    before = letter;
  }
  return text;
}

std::string ToUpper(std::string text) {
  for (char& letter : text) letter = char(std::toupper(static_cast<unsigned char>(letter)));
  return text;
}

}  // namespace TextUtil
