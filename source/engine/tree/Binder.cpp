/*
 * Turns the text of layouts and scenes into typed values and keeps the component classes under
 * their names. Readers tell of bad text by their result alone and leave the report to the caller.
 */
#include "engine/tree/Binder.h"

#include <cmath>
#include <map>

#include "engine/base/ReadNumber.h"

namespace {
// Made on first use, so classes that register while the program's statics are still being set up
// find the map ready.
std::map<std::string, Classes::Class, std::less<>>& Known() {
  static std::map<std::string, Classes::Class, std::less<>> known;
  return known;
}
}  // namespace

// The first class under a name stays; a second one gets false and changes nothing.
bool Classes::Register(const char* name, Class written) { return Known().emplace(name, written).second; }

const Classes::Class* Classes::Find(std::string_view name) {
  auto found = Known().find(name);
  return found == Known().end() ? nullptr : &found->second;
}

bool Binder::ReadValue(std::string_view text, float& value) { return ReadNumber(text, value); }
bool Binder::ReadValue(std::string_view text, int& value) { return ReadNumber(text, value); }

bool Binder::ReadValue(std::string_view text, bool& value) {
  value = text == "true";
  return value || text == "false";
}

bool Binder::ReadValue(std::string_view text, std::string& value) {
  value = text;
  return true;
}

bool Binder::ReadValue(std::string_view text, Color& value) {
  const auto color = ReadColor(text);
  if (color) value = *color;
  return color.has_value();
}

std::optional<Color> ReadColor(std::string_view text) {
  constexpr size_t kLength = 7;  // #RRGGBB
  uint32_t bits = 0;
  float opacity = 1;
  if (text.size() < kLength || text[0] != '#' || !ReadNumber(text.substr(1, kLength - 1), bits, 16)) return {};
  if (text.size() > kLength && (text[kLength] != ' ' || !ReadNumber(text.substr(kLength + 1), opacity))) return {};
  // "#102030 0.5" gives 16, 32, 48 and an opacity of 128, as 127.5 is rounded up.
  return Color{uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits), uint8_t(std::lround(opacity * 255))};
}
