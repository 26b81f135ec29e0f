/*
 * Puts an object on a line and keeps the line's record of whom it touches up to date. Walkers are
 * known by their object ids, and contacts count only between two on the same line.
 */
#include "debug/demo/WalkerDemo.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "ground/lines/LineWayPoints.h"

BIND(PassengerDemo, Component)
BIND(CapsuleDemo, Component)

void WalkerDemo::WalkOn(LineWayPoints& line) {
  lineWayPoints = &line;
  line.EnqueueCustomer(static_cast<SceneObject&>(*object), 2);
}

bool WalkerDemo::AreBothHere(const Object& other) const {
  // A walker may have left his line already, so the pointer alone doesn't prove that he is in it.
  return lineWayPoints && lineWayPoints->customerById.contains(object->id) &&
         lineWayPoints->customerById.contains(other.id);
}

void WalkerDemo::OnContactBegin(Object& other) {
  if (AreBothHere(other)) lineWayPoints->customerById[object->id]->collidedWith.push_back(other.id);
}

void WalkerDemo::OnContactEnd(Object& other) {
  if (AreBothHere(other)) std::erase(lineWayPoints->customerById[object->id]->collidedWith, other.id);
}

void CapsuleDemo::OnPointerClick(const Touch&) {
  if (lineWayPoints) lineWayPoints->DequeueCustomer(object->id);
}
