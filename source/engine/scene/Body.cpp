/*
 * Enters its object among the contacts while enabled, if that is a SceneObject. Two bodies touch
 * when their centres are closer than both radii together: 1.2 apart, two of 0.6 do not.
 */
#include "engine/scene/Body.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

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
