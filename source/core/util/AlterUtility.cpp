/*
 * Computes single steps and curve points without keeping any state, so a caller must repeat the
 * calls to make a movement.
 */
#include "core/util/AlterUtility.h"

#include <glm/geometric.hpp>

#include "engine/scene/SceneObject.h"
#include "engine/screen/Widget.h"

vec3 AlterUtility::NextPos(vec3 pos, vec3 to, float speed) {
  const float way = glm::distance(pos, to);
  // From 0 to 10 with a speed of 4 the stops are 4, 8 and 10. The check below avoids dividing by
  // zero when the way is zero and the speed is not positive.
  if (way < speed) return to;
  return way > 0 ? pos + (to - pos) * (speed / way) : pos;
}

void AlterUtility::MoveWorldPos(SceneObject& object, vec3 to, float speed) {
  object.SetWorldPosition(NextPos(object.WorldPosition(), to, speed));
}

void AlterUtility::MoveWorldPosNonY(SceneObject& object, vec3 to, float speed) {
  const vec3 from = object.WorldPosition();
  // The step is measured with the height included: from (0,0,0) towards (3,4,0) at 2.5, x grows by
  // 1.5.
  object.SetWorldPosition(ReplaceY(NextPos(from, to, speed), from.y));
}

bool AlterUtility::Similar(vec3 v, vec3 t, float dist) { return glm::distance(v, t) <= dist; }
bool AlterUtility::Similar(vec2 v, vec2 t, float dist) { return glm::distance(v, t) <= dist; }

vec3 AlterUtility::NextPosBezierPercent(vec3 pos, vec3 to, vec3 to2, float t) {
  // At t = 0.5 the weights are a quarter, a half and a quarter.
  return (1 - t) * (1 - t) * pos + 2 * (1 - t) * t * to + t * t * to2;
}

float AlterUtility::EstimatedBezierDistance(vec3 pos, vec3 to, vec3 to2) {
  // The mean of the straight line and the way round by `to`, between which the true length lies:
  // sides 3, 4 and 5 give 6.
  return (glm::distance(pos, to) + glm::distance(to, to2) + glm::distance(pos, to2)) / 2;
}

void AlterUtility::ReplaceAnchorX(Widget& widget, float x) { widget.SetPosition(ReplaceX(widget.Position(), x)); }
void AlterUtility::ReplaceAnchorY(Widget& widget, float y) { widget.SetPosition(ReplaceY(widget.Position(), y)); }
void AlterUtility::AlterAnchorX(Widget& widget, float delta) { widget.SetPosition(AlterX(widget.Position(), delta)); }
void AlterUtility::AlterAnchorY(Widget& widget, float delta) { widget.SetPosition(AlterY(widget.Position(), delta)); }
