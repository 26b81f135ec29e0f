/*
 * Brings glm's vector names into reach and defines the rectangle and the colour built on plain
 * values.
 */
#pragma once
#include <cstdint>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

using glm::ivec2;
using glm::mat4;
using glm::vec2;
using glm::vec3;
using glm::vec4;

// An upright rectangle by its lower left and upper right corner.
struct Rect {
  vec2 low{0}, high{0};

  vec2 Size() const { return high - low; }
  vec2 Middle() const { return (low + high) * 0.5f; }
  // The upper edges are left out, so a point on the border of two neighbours belongs to one of
  // them.
  bool Holds(vec2 p) const { return p.x >= low.x && p.y >= low.y && p.x < high.x && p.y < high.y; }
  bool Holds(const Rect& o) const {
    return low.x <= o.low.x && low.y <= o.low.y && high.x >= o.high.x && high.y >= o.high.y;
  }
  // Rectangles that only touch do not meet.
  bool Meets(const Rect& o) const {
    return low.x < o.high.x && o.low.x < high.x && low.y < o.high.y && o.low.y < high.y;
  }
  void Grow(vec2 p) { low = glm::min(low, p), high = glm::max(high, p); }
  // Inside out, so that the first Grow sets both corners: growing by (3, 4) gives low = high = (3,
  // 4).
  static Rect Nothing() { return {vec2(1e9f), vec2(-1e9f)}; }
  bool operator==(const Rect&) const = default;
};

struct Color {
  uint8_t r = 255, g = 255, b = 255, a = 255;
  bool operator==(const Color&) const = default;
};
