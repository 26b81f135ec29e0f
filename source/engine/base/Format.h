#pragma once
#include <string>
#include <string_view>

// A value as people read it: a text as it is, a number in its shortest form (2, 0.1), whatever the system's language.
class Shown {
public:
  Shown(std::string_view text) : text(text) {}
  Shown(const std::string& text) : text(text) {}
  Shown(const char* text) : text(text) {}
  Shown(int number);
  Shown(int64_t number);
  Shown(float number);
  Shown(double number);

  std::string text;
};

std::string FillIn(std::string_view text, const Shown* values, size_t count);

// Puts the values in the places {0}, {1} ... of the text.
template <class... Values>
std::string Format(std::string_view text, const Values&... values) {
  const Shown shown[] = {Shown(values)..., ""};
  return FillIn(text, shown, sizeof...(values));
}
