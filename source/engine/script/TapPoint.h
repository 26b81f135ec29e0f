#pragma once
#include <string>

#include "engine/base/Geometry.h"

class Engine;
class Object;

// Where a finger goes that follows a name.
namespace TapPoint {
// The middle of what is called so, as a pixel of the screen. Throws, and says why, when a finger there does not reach
// it.
vec2 Of(Engine& engine, const std::string& name);
vec2 On(Engine& engine, Object& target, const std::string& name);  // the name is for the fault
}  // namespace TapPoint
