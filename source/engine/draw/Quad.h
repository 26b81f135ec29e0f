#pragma once
#include <vector>

#include "engine/base/Geometry.h"

// One picture or letter as the graphics card takes it.
struct Quad {
  vec2 corner{0}, right{0}, up{0};  // lower left, and the edges from there
  vec4 place{0};                    // in its page: low, high
  vec4 cut{0};                      // shows only inside, once it has a size: middle, half size
  vec2 shape{0};                    // of the cut: radius of its corners; or how much of a ring shows, clockwise
  vec3 kind{0};                     // page; letters: distance at their edge, and its steepness (grey pictures: -1)
  Color tint;
  float alpha = 1;  // of the group it belongs to

  bool IsShaped() const { return cut.z > 0; }
  Rect Bounds() const {
    const vec2 low = corner + glm::min(right, vec2(0)) + glm::min(up, vec2(0));
    return {low, low + glm::abs(right) + glm::abs(up)};
  }
};

// What a screen is made of, back to front.
struct Quads {
  struct Group {  // fades as one
    int first = 0, last = 0;
    float alpha = 1;
  };
  struct Owner {  // whoever drew the quads from `first` on
    int id = 0, first = 0;
  };
  std::vector<Quad> all;
  std::vector<Group> groups;  // outer ones before those in them
  std::vector<Owner> owners;

  void Clear() { all.clear(), groups.clear(), owners.clear(); }
};
