#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Geometry.h"

// One weight of the game's lettering: how wide letters are, and their shapes as distances from the edge, which serve
// all sizes, outlines and shadows. All lengths are for a letter size of 1.
class Typeface {
public:
  explicit Typeface(const std::string& file);  // as the bundler makes it; without one nothing shows

  const int id;  // never given twice

  struct Letter {
    char32_t code = 0;
    float step = 0;      // from its start to that of the next letter
    vec2 low{0};         // lower left corner of its shape, from its start on the baseline
    ivec2 size{0};       // of the shape; nothing for a space
    uint32_t start = 0;  // of its bytes: lower row first, 128 is the edge, 0 and 255 lie kReach outside and inside
  };
  const Letter& Find(char32_t code) const;  // a question mark for letters that the typeface lacks
  const uint8_t* Shape(const Letter& letter) const { return reinterpret_cast<const uint8_t*>(&shapes[letter.start]); }
  float Width(std::string_view text) const;  // without the kerning
  struct Pair {
    char32_t first = 0, second = 0;
    float closer = 0;  // added to the step from one to the other
    auto operator<=>(const Pair& o) const { return std::pair(first, second) <=> std::pair(o.first, o.second); }
  };
  float Kerning(char32_t first, char32_t second) const;
  float Capitals() const { return capitals; }  // their height

  static constexpr float kPixels = 64;  // of a shape for a size of 1
  static constexpr float kReach = 8 / kPixels;

private:
  float capitals = 0.7f;
  std::vector<Letter> letters;  // by code
  std::vector<Pair> pairs;      // sorted
  std::string shapes;
};

// Takes the next character off a text in UTF-8.
char32_t TakeLetter(std::string_view& text);
