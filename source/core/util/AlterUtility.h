#pragma once
#include "engine/base/Geometry.h"

class SceneObject;
class Widget;

// Steps and curves that things follow, and vectors of which one part changes.
namespace AlterUtility {

// `speed` is the distance of one step.

vec3 NextPos(vec3 pos, vec3 to, float speed);  // never beyond `to`; a negative speed leads away from it
void MoveWorldPos(SceneObject& object, vec3 to, float speed);
void MoveWorldPosNonY(SceneObject& object, vec3 to, float speed);  // keeps its height
bool Similar(vec3 v, vec3 t, float dist);
bool Similar(vec2 v, vec2 t, float dist);

// The curve from `pos` to `to2` that `to` pulls to itself.
vec3 NextPosBezierPercent(vec3 pos, vec3 to, vec3 to2, float t);
float EstimatedBezierDistance(vec3 pos, vec3 to, vec3 to2);

constexpr vec2 ReplaceX(vec2 v, float x) { return {x, v.y}; }
constexpr vec2 ReplaceY(vec2 v, float y) { return {v.x, y}; }
constexpr vec3 ReplaceX(vec3 v, float x) { return {x, v.y, v.z}; }
constexpr vec3 ReplaceY(vec3 v, float y) { return {v.x, y, v.z}; }
constexpr vec3 ReplaceZ(vec3 v, float z) { return {v.x, v.y, z}; }
constexpr auto AlterX(auto v, float delta) { return ReplaceX(v, v.x + delta); }
constexpr auto AlterY(auto v, float delta) { return ReplaceY(v, v.y + delta); }
constexpr vec3 AlterZ(vec3 v, float delta) { return ReplaceZ(v, v.z + delta); }

// Where a widget lies in its parent.
void ReplaceAnchorX(Widget& widget, float x);
void ReplaceAnchorY(Widget& widget, float y);
void AlterAnchorX(Widget& widget, float delta);
void AlterAnchorY(Widget& widget, float delta);

}  // namespace AlterUtility
