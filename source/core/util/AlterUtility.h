#pragma once
#include "engine/base/Geometry.h"

class SceneObject;

// Steps and curves that things follow. `speed` is the distance of one step.
namespace AlterUtility {

vec3 NextPos(vec3 pos, vec3 to, float speed);  // never beyond `to`; a negative speed leads away from it
void MoveWorldPos(SceneObject& object, vec3 to, float speed);
void MoveWorldPosNonY(SceneObject& object, vec3 to, float speed);  // keeps its height
bool Similar(vec3 v, vec3 t, float dist);
bool Similar(vec2 v, vec2 t, float dist);

// The curve from `pos` to `to2` that `to` pulls to itself.
vec3 NextPosBezierPercent(vec3 pos, vec3 to, vec3 to2, float t);
float EstimatedBezierDistance(vec3 pos, vec3 to, vec3 to2);

}  // namespace AlterUtility
