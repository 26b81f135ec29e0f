#pragma once
#include <charconv>
#include <string_view>

// Reads a text that is nothing but a number of this kind. Of any other it says false, and the number stays as it is.
template <class T>
bool ReadNumber(std::string_view text, T& number, int base = 10) {
  const char* end = text.data() + text.size();
  T read;
  std::from_chars_result result;
  if constexpr (std::is_floating_point_v<T>)
    result = std::from_chars(text.data(), end, read);
  else
    result = std::from_chars(text.data(), end, read, base);
  if (result.ec != std::errc() || result.ptr != end) return false;
  number = read;
  return true;
}
