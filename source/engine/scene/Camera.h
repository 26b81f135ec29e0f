#pragma once
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <optional>

#include "engine/base/Geometry.h"

// The camera and the sun do not turn in play. So the port has two flat maps: the picture plane, as the player sees it,
// and the sun plane, as the sun sees it. Both are measured in u; a picture is a rectangle on such a plane.
struct Plane {
  vec3 right, up, ahead;

  vec2 At(vec3 p) const { return {glm::dot(right, p), glm::dot(up, p)}; }

  // Depth means the same in every picture, whatever its place and zoom: 500 u around the port.
  static constexpr float kDepth = 500, kMiddle = 30;
  float Depth(vec3 p) const { return (glm::dot(ahead, p) + kMiddle) / kDepth + 0.5f; }  // 0 to 1

  // What lies in the rectangle fills the picture; `nearer` lifts it towards the viewer, in u.
  mat4 View(const Rect& r, float nearer = 0) const {
    const vec2 half = r.Size() * 0.5f, middle = r.Middle();
    mat4 m(1);
    for (int i = 0; i < 3; ++i) m[i] = {right[i] / half.x, up[i] / half.y, ahead[i] / (kDepth / 2), 0};
    m[3] = {-middle.x / half.x, -middle.y / half.y, (kMiddle - nearer) / (kDepth / 2), 1};
    return m;
  }
};

inline const Plane kEye{{std::sqrt(1 / 2.f), 0, std::sqrt(1 / 2.f)},  // yaw -45, pitch 35.264
                        {-std::sqrt(1 / 6.f), std::sqrt(2 / 3.f), std::sqrt(1 / 6.f)},
                        {-std::sqrt(1 / 3.f), -std::sqrt(1 / 3.f), std::sqrt(1 / 3.f)}};

// Where the player looks: the ground point in the middle of the screen and half the visible height, in u.
struct View {
  vec2 middle{16, -70};  // x, z
  float size = 37;
  bool isRevealed = false;  // what covered it goes: the next picture shows all of the port at once
  // Only developers change these.
  Plane eye = kEye;
  std::optional<Color> background;  // in place of the world's

  // A screen slimmer than 9:16 shows as much from side to side as that one, and more above and below.
  float PixelsPerUnit(ivec2 screen) const { return std::min(float(screen.y), screen.x * 16 / 9.f) / (2 * size); }
  // The port moves in whole pixels, and so does all that is drawn over it: this one of the picture plane lies in the
  // lower left corner.
  ivec2 Corner(ivec2 screen) const {
    return glm::round(eye.At({middle.x, 0, middle.y}) * PixelsPerUnit(screen) - vec2(screen) * 0.5f);
  }
  vec2 ToScreen(vec3 p, ivec2 screen) const {  // pixels from the lower left
    return eye.At(p) * PixelsPerUnit(screen) - vec2(Corner(screen));
  }
  vec3 ToGround(vec2 pixel, ivec2 screen, float height = 0) const {
    const vec2 at = (pixel - vec2(screen) * 0.5f) / PixelsPerUnit(screen);
    const vec3 p = vec3(middle.x, 0, middle.y) + eye.right * at.x + eye.up * at.y;
    return p + eye.ahead * ((height - p.y) / eye.ahead.y);
  }
};
