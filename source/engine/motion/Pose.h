#pragma once
#include <optional>
#include <string_view>

#include "engine/base/Geometry.h"

// How a clip moves an object away from its place in the layout or the scene; nothing by default.
struct Pose {
  vec3 shift{0};  // screens: x right, y up; port: x right, y up, z ahead of the object
  vec3 scale{1};
  float turn = 0;              // degrees; screens: clockwise, port: about the upright axis
  float turnX = 0, turnZ = 0;  // port only
  float way = 0;               // u along the way that the object rides on
  float alpha = 1;
  bool on = true;
  std::optional<float> value;  // of a bar or ring
  std::string_view picture;    // empty: its own
  bool operator==(const Pose&) const = default;
};
