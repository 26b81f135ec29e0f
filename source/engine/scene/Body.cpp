#include "engine/Body.h"

#include "engine/Binder.h"
#include "engine/Engine.h"
#include "engine/SceneObject.h"

BIND(Body, Component, radius)

void Body::OnEnable() {
  place = dynamic_cast<SceneObject*>(object);
  if (place) GetEngine().contacts.Add(*this);
}

void Body::OnDisable() { GetEngine().contacts.Remove(*this); }

bool Body::Touches(const Body& other) const {
  const vec2 way = other.at - at;
  const float near = radius + other.radius;
  return glm::dot(way, way) < near * near;
}
