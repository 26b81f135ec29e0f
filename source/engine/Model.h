#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"

// A thing of the port as it was modelled. Parts move and hide by themselves; each consists of meshes with one material.
struct Model {
  struct Part {
    std::string name;
    vec3 pivot{0};  // from the pivot of the part above
    int above = -1;
    bool hidden = false;  // at first
  };

  std::string name;
  std::string placing;  // "passenger", "manager", "rocket" or empty: the constants with which the game places it
  std::vector<Part> parts;

  int Find(std::string_view part) const;  // -1 when there is none
  // The part's place in the model. `poses` moves single parts; it may be empty.
  mat4 PartPlace(int part, const std::vector<mat4>& poses = {}) const;
  mat4 Placing() const;
};

// Turns in degrees, in the game's order: about z, then x, then y.
mat4 Turn(vec3 degrees);
