#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

// A thing of the port as it was modelled. Its parts move and hide by themselves; each consists of meshes of one
// material, and these of ranges of neighbouring triangles, so that small pieces of the land can be drawn alone.
struct Model {
  struct Part {
    std::string name;
    vec3 pivot{0};        // from the pivot of the part above
    int above = -1;       // an earlier one
    bool hidden = false;  // at first
  };
  struct Range {
    uint32_t first = 0, count = 0;  // in `order`
    vec3 low{1e9f}, high{-1e9f};
  };
  struct Mesh {
    int part = 0, slot = 0;
    bool sways = false;  // leaves in the wind
    vec3 low{1e9f}, high{-1e9f};
    std::vector<Range> ranges;  // without gaps
  };
  struct Corner {
    vec3 position;
    uint32_t normal;   // 10 bits for each direction
    uint16_t cell[2];  // place in the palette
    uint8_t baked[4];  // occlusion, swing, wind
  };

  std::string name;
  std::string placing;  // "passenger", "manager", "rocket" or "plain": the constants with which the game places it
  std::vector<Part> parts;
  std::vector<std::string> slots;  // names of its materials
  std::vector<Mesh> meshes;
  std::vector<Corner> corners;
  std::vector<uint32_t> order;  // three corners for each triangle

  mutable std::shared_ptr<void> drawn;  // what the renderer has made of it

  bool IsEmpty() const { return parts.empty(); }
  int Find(std::string_view part) const;  // -1 when there is none
  // The part's place in the model. `poses` moves single parts; it may be empty.
  mat4 PartPlace(int part, const std::vector<mat4>& poses = {}) const;
  uint32_t FirstParts() const;  // those that show at first, a bit each
  mat4 Placing() const;
  vec3 Feet() const;  // where it then stands, from the object's origin
};

// Turns in degrees, in the game's order: about z, then x, then y.
mat4 Turn(vec3 degrees);
