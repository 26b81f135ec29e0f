/*
 * Answers questions about a model's parts, which form a tree through the index of the part above,
 * and gives the constants for its kind of placing. Kinds without any get the identity and zero.
 */
#include "engine/scene/Model.h"

#include <glm/gtc/matrix_transform.hpp>

int Model::Find(std::string_view wanted) const {
  for (size_t i = 0; i < parts.size(); ++i)
    if (parts[i].name == wanted) return int(i);
  return -1;
}

mat4 Model::PartPlace(int part, const std::vector<mat4>& poses) const {
  mat4 place(1);
  for (; part >= 0; part = parts[part].above) {
    // The pose acts about the part's own pivot, so it comes before the shift. Without poses, a
    // pivot 1 high under one 2 high ends at 3.
    if (part < int(poses.size())) place = poses[part] * place;
    place[3] += vec4(parts[part].pivot, 0);
  }
  return place;
}

uint32_t Model::FirstParts() const {
  uint32_t shown = 0;
  // Bit i stands for part i: of three parts with the second hidden, 5 remains.
  for (size_t i = 0; i < parts.size(); ++i)
    if (!parts[i].hidden) shown |= 1u << i;
  return shown;
}

mat4 Model::Placing() const {
  if (placing == "passenger")
    return glm::translate(mat4(1), {0, -0.597f, 0.738f}) * Turn({-90, 0, 0}) * glm::scale(mat4(1), {2, 2, 1});
  if (placing == "manager") return Turn({-90, 0, 0}) * glm::scale(mat4(1), vec3(1.27f));
  if (placing == "rocket") return glm::translate(mat4(1), {0, -1.79f, 0}) * Turn({-90, 30, 0});
  return mat4(1);
}

vec3 Model::Feet() const {
  if (placing == "passenger") return {0, -0.6f, 0};
  if (placing == "rocket") return {0, -1.79f, 0};
  return vec3(0);
}

mat4 Turn(vec3 degrees) {
  const mat4 y = glm::rotate(mat4(1), glm::radians(degrees.y), {0, 1, 0});
  return glm::rotate(glm::rotate(y, glm::radians(degrees.x), {1, 0, 0}), glm::radians(degrees.z), {0, 0, 1});
}
