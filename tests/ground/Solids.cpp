/*
 * Collects the triangles of the visible models once and then answers, for a point, how high the
 * floor is and which model stands in the way. The constructor sorts the triangles into squares of
 * the ground, and Look reads the one square below the feet. Floor heights come from triangles seen
 * from above, obstacles from the slice of each triangle between knee and head. Models that move
 * later are not followed.
 */
#include "Solids.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <regex>

#include "engine/scene/Model.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Component.h"
#include "engine/tree/Object.h"

// A triangle is also listed in squares up to kReach away from it. This lets Look search a single
// square, as long as the width asked for is not above kReach.
static constexpr float kCell = 2, kReach = 0.5f;                  // u
static constexpr float kKnee = 0.6f, kHead = 1.7f, kStep = 0.5f;  // u above the floor

static vec2 Flat(vec3 v) { return {v.x, v.z}; }

Solids::Solids(Object& port) {
  // The whole name has to match, so "Tunnel" leaves out that one model and not others whose names
  // begin with it.
  static const std::regex kNeverMind("Passenger.*|Manager.*|Person.*|Train_.*|Rocket_.*|Tunnel");
  static const std::regex kFloorOnly("Escalator|TrainLounge.*|Carpet.*");
  for (auto* object : port.GetAll<SceneObject>()) {
    const Model* model = object->GetModel();
    if (!model || !object->IsActiveInTree() || !object->IsShown() || std::regex_match(model->name, kNeverMind))
      continue;
    const bool isFloor = std::regex_match(model->name, kFloorOnly);
    std::vector<mat4> poses;
    object->TakePartPoses(poses);
    for (auto& mesh : model->meshes) {
      // One bit for each part, and hidden parts are left out.
      if (!(object->ShownParts() >> mesh.part & 1)) continue;
      const mat4 place = object->ModelWorld() * model->PartPlace(mesh.part, poses);
      for (auto& range : mesh.ranges)
        for (uint32_t i = range.first; i + 2 < range.first + range.count; i += 3) {
          // Without a model the triangle can carry people but is never in their way. The name is
          // pointed to, not copied, so the models must outlive this object.
          Triangle triangle{.model = isFloor ? nullptr : &model->name};
          for (int c = 0; c < 3; ++c)
            triangle.corners[c] = place * vec4(model->corners[model->order[i + c]].position, 1);
          const auto& [a, b, c] = triangle.corners;
          // With x from 0.2 to 1.8 the reach makes it -0.3 to 2.3, which are the squares -1 to 1.
          const vec3 low = glm::floor((glm::min(a, glm::min(b, c)) - kReach) / kCell);
          const vec3 high = glm::floor((glm::max(a, glm::max(b, c)) + kReach) / kCell);
          // The size before the push_back below is the index this triangle is about to get.
          for (int x = int(low.x); x <= int(high.x); ++x)
            for (int z = int(low.z); z <= int(high.z); ++z) cells[{x, z}].push_back(int(triangles.size()));
          triangles.push_back(triangle);
        }
    }
  }
}

// The part of a shape on the upper (1) or lower (-1) side of a height.
static std::vector<vec3> Cut(const std::vector<vec3>& shape, float height, float side) {
  std::vector<vec3> rest;
  for (size_t i = 0; i < shape.size(); ++i) {
    const vec3 p = shape[i], q = shape[(i + 1) % shape.size()];
    const float dp = side * (p.y - height), dq = side * (q.y - height);
    if (dp >= 0) rest.push_back(p);
    // The edge crosses the height here. From y = 0 to y = 2 at height 0.6, dp is -0.6 and dq 1.4,
    // so the new corner lies at 0.3 of the way.
    if (dp * dq < 0) rest.push_back(p + (q - p) * (dp / (dp - dq)));
  }
  return rest;
}

// Twice the area of the triangle a, b, p, with a sign that tells on which side of the line from a
// to b the point lies.
static float Side(vec2 a, vec2 b, vec2 p) { return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x); }

Solids::Place Solids::Look(vec3 feet, float wide) const {
  Place place;
  const vec2 here = Flat(feet);
  const auto found = cells.find({int(std::floor(here.x / kCell)), int(std::floor(here.y / kCell))});
  if (found == cells.end()) return place;
  for (int index : found->second) {
    const auto& [corners, model] = triangles[index];
    const auto& [a, b, c] = corners;
    const vec3 shares = {Side(Flat(b), Flat(c), here), Side(Flat(c), Flat(a), here), Side(Flat(a), Flat(b), here)};
    const float sum = shares.x + shares.y + shares.z;
    // Dividing by the sum makes the direction of the corners irrelevant. An upright triangle has
    // no area from above and is passed over, and the small tolerance closes the seams between
    // neighbours.
    if (std::abs(sum) > 1e-5f && glm::all(glm::greaterThan(shares / sum, vec3(-1e-4f)))) {
      const float height = glm::dot(shares / sum, vec3(a.y, b.y, c.y));
      // The highest surface counts, but none more than kStep above the feet, or a roof would be
      // taken for the floor.
      if (height <= feet.y + kStep) place.floor = std::max(place.floor, height);
    }
    if (!model || !place.inTheWay.empty()) continue;
    const auto piece = Cut(Cut({a, b, c}, feet.y + kKnee, 1), feet.y + kHead, -1);
    for (size_t i = 0; i < piece.size(); ++i) {
      const vec2 p = Flat(piece[i]), way = Flat(piece[(i + 1) % piece.size()]) - p;
      // The nearest point of the edge, held between its ends. An upright edge is a mere point from
      // above, and the tiny minimum keeps its length of 0 from dividing.
      const float along = glm::clamp(glm::dot(here - p, way) / std::max(glm::dot(way, way), 1e-9f), 0.f, 1.f);
      if (glm::length(here - p - way * along) < wide) place.inTheWay = *model;
    }
  }
  return place;
}
