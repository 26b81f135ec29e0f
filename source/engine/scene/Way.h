#pragma once
#include <vector>

#include "engine/base/Geometry.h"

// A path through the port for vehicles and strollers: straight stretches with rounded corners.
class Way {
public:
  Way(const std::vector<vec3>& corners, float radius, bool toAndFro);

  struct Spot {
    vec3 at{0};
    float heading = 0;  // degrees: 0 looks to +z, 90 to +x
  };
  float Length() const { return points.back().run; }
  Spot At(float distance) const;      // beyond the ends: on them
  Spot AtLap(double distance) const;  // over and over: from the start again, or to and fro

private:
  struct Point {
    float run;  // u from the start
    vec3 at;
  };
  void Add(vec3 at);
  void AddCorner(vec3 before, vec3 corner, vec3 after, float radius);

  std::vector<Point> points;
  bool toAndFro;
};
