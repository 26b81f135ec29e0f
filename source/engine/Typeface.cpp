/*
 * Unpacks a typeface into a table of letters and a block of shape bytes, and measures text with
 * it. Width takes one letter after another off the text with TakeLetter and adds up the steps that
 * Find gives.
 */
#include "engine/Typeface.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>

static int lastId = 0;

// The file: height of the capitals, number of letters, letters, shapes; all compressed.
Typeface::Typeface(const std::string& file) : id(++lastId) {
  // ZSTD reports an unknown size as -1 and an error as -2, both unsigned. Adding 2 wraps them to 1
  // and 0, so either ends as an empty buffer, which the check below turns away.
  std::string data(std::max<size_t>(ZSTD_getFrameContentSize(file.data(), file.size()) + 2, 2) - 2, 0);
  uint32_t count = 0;
  const size_t head = sizeof capitals + sizeof count;
  if (data.size() > head && ZSTD_decompress(data.data(), data.size(), file.data(), file.size()) == data.size()) {
    std::memcpy(&capitals, data.data(), sizeof capitals);
    std::memcpy(&count, data.data() + sizeof capitals, sizeof count);
    letters.resize(count);
    std::memcpy(letters.data(), data.data() + head, count * sizeof(Letter));
    shapes = data.substr(head + count * sizeof(Letter));
  }
  // Find falls back on the first letter, so the table must hold one.
  if (letters.empty()) letters.push_back({.code = '?', .step = 0.5f});
}

const Typeface::Letter& Typeface::Find(char32_t code) const {
  // The halving search needs letters sorted by code.
  const auto place = std::lower_bound(letters.begin(), letters.end(), code, [](auto& l, char32_t c) { return l.code < c; });
  if (place != letters.end() && place->code == code) return *place;
  return code == '?' ? letters.front() : Find('?');
}

float Typeface::Width(std::string_view text) const {
  float width = 0;
  while (!text.empty()) width += Find(TakeLetter(text)).step;
  return width;
}

char32_t TakeLetter(std::string_view& text) {
  const uint8_t first = text[0];
  // The text must not be empty here. 0xC3 0xA9 is two bytes: 3 from the first, then 3 << 6 | 0x29
  // gives 0xE9.
  const size_t bytes = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
  char32_t letter = bytes == 1 ? first : first & (0xFF >> (bytes + 1));
  for (size_t i = 1; i < bytes && i < text.size(); ++i) letter = letter << 6 | (text[i] & 0x3F);
  text.remove_prefix(std::min(bytes, text.size()));
  return letter;
}
