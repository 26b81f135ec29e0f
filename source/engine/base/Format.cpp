/*
 * Turns numbers into their shortest text with to_chars, which ignores the locale, and puts such
 * texts into numbered places.
 */
#include "engine/base/Format.h"

#include <charconv>

namespace {
std::string Shortest(auto number) {
  char digits[32];
  return {digits, std::to_chars(digits, std::end(digits), number).ptr};
}
}  // namespace

Shown::Shown(int number) : text(Shortest(number)) {}
Shown::Shown(int64_t number) : text(Shortest(number)) {}
Shown::Shown(float number) : text(Shortest(number)) {}
Shown::Shown(double number) : text(Shortest(number)) {}

std::string FillIn(std::string_view text, const Shown* values, size_t count) {
  std::string filled;
  for (size_t i = 0; i < text.size(); ++i) {
    // A character below '0' wraps round to a huge number, so the comparison with count turns it
    // away. What is no valid place is copied as it stands.
    const size_t place =
        i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}' ? size_t(text[i + 1] - '0') : count;
    if (place < count) {
      filled += values[place].text;
      i += 2;
    } else {
      filled += text[i];
    }
  }
  return filled;
}
