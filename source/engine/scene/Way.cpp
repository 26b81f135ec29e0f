/*
 * Turns corners into a chain of points, each with its run from the start, and finds the place and
 * heading for a distance along it. The constructor rounds the inner corners; At looks up a stretch
 * by run, and AtLap folds endless distances into At's range. At needs at least two points, so the
 * corners must not all coincide.
 */
#include "engine/scene/Way.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

Way::Way(const std::vector<vec3>& corners, float radius, bool toAndFro) : toAndFro(toAndFro) {
  Add(corners.front());
  for (size_t i = 1; i + 1 < corners.size(); ++i) AddCorner(corners[i - 1], corners[i], corners[i + 1], radius);
  Add(corners.back());
}

void Way::Add(vec3 at) {
  const float step = points.empty() ? 0 : glm::distance(points.back().at, at);
  // Skips near-duplicates, which would give At a stretch of no length to divide by.
  if (points.empty() || step > 1e-5f) points.push_back({points.empty() ? 0 : Length() + step, at});
}

// A part of a circle that touches both sides. Short sides make it smaller.
void Way::AddCorner(vec3 before, vec3 corner, vec3 after, float radius) {
  constexpr int kSteps = 12;
  constexpr float kStraight = 0.9999f;
  const vec3 in = glm::normalize(before - corner), out = glm::normalize(after - corner);
  const float turn = -glm::dot(in, out);  // cosine of the change of direction
  // Straight on (1) and straight back (-1) leave no circle to fit, and sin(sweep) below would be
  // near 0.
  if (radius <= 0 || std::abs(turn) > kStraight) return Add(corner);

  const float half = std::acos(-turn) / 2;
  // At a right angle half is 45 degrees, so radius 2 cuts 2 off both sides and the middle lies
  // 2.83 from the corner.
  const float cut = std::min({radius / std::tan(half), glm::distance(before, corner), glm::distance(corner, after)});
  const vec3 middle = corner + glm::normalize(in + out) * (cut / std::cos(half));
  const vec3 from = corner + in * cut - middle, to = corner + out * cut - middle;
  const float sweep = std::acos(std::clamp(glm::dot(glm::normalize(from), glm::normalize(to)), -1.f, 1.f));
  for (int i = 0; i <= kSteps; ++i) {
    const float share = float(i) / kSteps;
    Add(middle + (from * std::sin((1 - share) * sweep) + to * std::sin(share * sweep)) / std::sin(sweep));
  }
}

Way::Spot Way::At(float distance) const {
  // The first and last points are left out of the search, so next[-1] and *next both exist for any
  // distance.
  auto next = std::upper_bound(points.begin() + 1, points.end() - 1, distance,
                               [](float run, const Point& point) { return run < point.run; });
  const Point &a = next[-1], &b = *next;
  const float share = std::clamp((distance - a.run) / (b.run - a.run), 0.f, 1.f);
  return {glm::mix(a.at, b.at, share), glm::degrees(std::atan2(b.at.x - a.at.x, b.at.z - a.at.z))};
}

Way::Spot Way::AtLap(double distance) const {
  const double lap = Length() * (toAndFro ? 2.0 : 1.0);
  distance = std::fmod(distance, lap);
  if (distance <= Length()) return At(float(distance));
  // With length 10 a lap is 20: distance 13 is the way back, at 7 and turned round.
  Spot spot = At(float(lap - distance));
  spot.heading += 180;
  return spot;
}
