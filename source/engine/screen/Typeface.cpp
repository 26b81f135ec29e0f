/*
 * Unpacks a typeface file and answers lookups in its tables. The constructor takes heights,
 * letters, pairs and shapes in that fixed order. Find and Kerning search by halving, so letters
 * and pairs must come sorted from the file; nothing here sorts them.
 */
#include "engine/screen/Typeface.h"

#include <zstd.h>

#include <algorithm>
#include <cstring>

static int lastId = 0;

// Takes a list with its length in front off the data.
template <class List>
static void Take(std::string_view& data, List& list) {
  uint32_t count = 0;
  if (data.size() < sizeof count) return;
  std::memcpy(&count, data.data(), sizeof count);
  data.remove_prefix(sizeof count);
  // A list longer than what is left of the data stays as it was.
  if (data.size() < count * sizeof list[0]) return;
  list.resize(count);
  std::memcpy(list.data(), data.data(), count * sizeof list[0]);
  data.remove_prefix(count * sizeof list[0]);
}

Typeface::Typeface(const std::string& file) : id(++lastId) {
  const auto size = ZSTD_getFrameContentSize(file.data(), file.size());
  // zstd reports an unknown size or an error as a huge number, so the limit of 64 MiB turns those
  // into empty data, too.
  std::string data(size < 1 << 26 ? size : 0, 0);
  ZSTD_decompress(data.data(), data.size(), file.data(), file.size());
  std::string_view rest = data;
  std::vector<float> heights;
  Take(rest, heights), Take(rest, letters), Take(rest, pairs), Take(rest, shapes);
  if (!heights.empty()) capitals = heights[0];
  // Find falls back on the first letter, so the list must never be empty.
  if (letters.empty()) letters.push_back({.code = '?', .step = 0.5f});
}

const Typeface::Letter& Typeface::Find(char32_t code) const {
  const auto place =
      std::lower_bound(letters.begin(), letters.end(), code, [](auto& l, char32_t c) { return l.code < c; });
  if (place != letters.end() && place->code == code) return *place;
  return code == '?' ? letters.front() : Find('?');
}

float Typeface::Width(std::string_view text) const {
  float width = 0;
  while (!text.empty()) width += Find(TakeLetter(text)).step;
  return width;
}

float Typeface::Kerning(char32_t first, char32_t second) const {
  const Pair wanted{first, second};
  const auto place = std::lower_bound(pairs.begin(), pairs.end(), wanted);
  return place != pairs.end() && place->first == first && place->second == second ? place->closer : 0;
}

char32_t TakeLetter(std::string_view& text) {
  const uint8_t first = text[0];
  const size_t bytes = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
  // The first byte keeps its low bits and each further one adds six: 0xC3 0xA9 gives 3 << 6 | 0x29
  // = 0xE9.
  char32_t letter = bytes == 1 ? first : first & (0xFF >> (bytes + 1));
  for (size_t i = 1; i < bytes && i < text.size(); ++i) letter = letter << 6 | (text[i] & 0x3F);
  text.remove_prefix(std::min(bytes, text.size()));
  return letter;
}
