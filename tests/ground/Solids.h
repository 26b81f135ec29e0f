#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"

class Object;

// Everything that stands in the port, to ask what is in people's way and where the floor is.
class Solids {
public:
  explicit Solids(Object& port);

  struct Place {
    float floor = -99;
    std::string inTheWay;  // the first model that is nearer than `wide`, between knee and head
  };
  Place Look(vec3 feet, float wide) const;

private:
  struct Triangle {
    vec3 corners[3];
    const std::string* model;
  };
  std::vector<Triangle> triangles;
  std::map<std::pair<int, int>, std::vector<int>> cells;  // triangles by squares of the ground
};
