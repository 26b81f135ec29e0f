/*
 * Keeps a rider at its distance along a way late in each frame. That distance adds its own lead,
 * the way value in its parent's pose and pace times the time played.
 */
#include "engine/scene/Ride.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Way.h"
#include "engine/tree/Engine.h"

void Ride::SetCourse(Course wanted) {
  course = std::move(wanted);
  // Without this a new way would not count while the distance stays the same.
  last = kNowhere;
}

void Ride::OnLateFrame() {
  auto& rider = static_cast<SceneObject&>(*object);
  auto* train = dynamic_cast<SceneObject*>(object->Parent());
  auto& [way, ahead, pace, offset] = course;
  const double at = ahead + (train ? train->GetPose().way : 0) + pace * GetEngine().clock.Played();
  if (!way || at == last) return;
  last = at;
  rider.SetPose({.on = pace != 0 || (at >= 0 && at <= way->Length())});
  const Way::Spot spot = pace != 0 ? way->AtLap(at) : way->At(float(at));
  const glm::quat turn = glm::angleAxis(glm::radians(spot.heading), vec3(0, 1, 0));
  rider.SetRotation(turn);  // what holds riders never turns itself
  rider.SetWorldPosition(spot.at + turn * offset);
}
