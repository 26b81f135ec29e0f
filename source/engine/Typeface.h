#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"

// One weight of the game's lettering: how wide letters are, and their shapes as distances from the edge, which serve
// all sizes, outlines and shadows. All lengths are for a letter size of 1.
class Typeface {
public:
  explicit Typeface(const std::filesystem::path& file);
  ~Typeface();
  Typeface(const Typeface&) = delete;

  const int id;  // never given twice

  float Step(char32_t letter) const;  // from this letter to the next
  float Width(std::string_view text) const;
  float Capitals() const { return capitals; }  // their height

  struct Shape {
    ivec2 size{0};               // nothing for a space
    std::vector<uint8_t> data;   // lower row first; 128 is the edge, 0 and 255 lie kReach outside and inside
    vec2 low{0};                 // its lower left corner, from the letter's start on the baseline
  };
  Shape Draw(char32_t letter) const;
  static constexpr float kPixels = 64;           // of a shape for a size of 1
  static constexpr float kReach = 8 / kPixels;

private:
  void* face = nullptr;
  float capitals = 0.7f;
  mutable std::vector<float> steps;  // of the common letters; 0: not asked yet
};

// Takes the next character off a text in UTF-8.
char32_t TakeLetter(std::string_view& text);
