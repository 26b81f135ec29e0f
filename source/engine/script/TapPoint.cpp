/*
 * Finds the pixel for a finger that is to reach a named object, and makes sure of it by asking the
 * engine's pointer what lies there. Of looks up the name, On works out the middle and tests it;
 * both throw instead of returning a pixel that would hit something else.
 */
#include "engine/script/TapPoint.h"

#include <stdexcept>

#include "engine/scene/SceneObject.h"
#include "engine/scene/TapBox.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/script/Names.h"
#include "engine/tree/Engine.h"

vec2 TapPoint::Of(Engine& engine, const std::string& name) {
  Object* target = Names::FindVisible(engine.Root(), name);
  if (!target)
    throw std::runtime_error(name + (Names::Find(engine.Root(), name).empty() ? " is unknown" : " is hidden"));
  return On(engine, *target, name);
}

// Lists bring what has its name in quotes into sight.
static void Reveal(Widget& target) {
  // From the inside out, so that a list within a list is moved first.
  for (Widget* at = target.Around(); at; at = at->Around())
    if (auto* scroll = dynamic_cast<Scroll*>(at)) scroll->Reveal(target);
}

// The middle of the box that takes fingers for it, or its own place.
static vec3 MiddleOf(const SceneObject& thing) {
  // The box may sit on another object that hands its touches to this one.
  for (TapBox* box : thing.GetEngine().Port().GetAll<TapBox>())
    if (box->object->IsActiveInTree() && (box->object == &thing || (box->receiver && box->receiver->object == &thing)))
      return static_cast<SceneObject*>(box->object)->World() * vec4((box->low + box->high) * 0.5f, 1);
  return thing.WorldPosition();
}

vec2 TapPoint::On(Engine& engine, Object& target, const std::string& name) {
  vec2 pixel;
  if (auto* widget = dynamic_cast<Widget*>(&target)) {
    if (Names::IsWhole(name)) Reveal(*widget);
    pixel = widget->ToScreen() * vec3(widget->Size() * 0.5f, 1);
  } else if (auto* thing = dynamic_cast<SceneObject*>(&target)) {
    pixel = engine.view.ToScreen(MiddleOf(*thing), engine.device.pixels);
  } else {
    throw std::runtime_error(name + " has no place");
  }
  if (!Rect{vec2(0), vec2(engine.device.pixels)}.Holds(pixel))
    throw std::runtime_error(name + " lies outside the screen");

  const Hit hit = engine.pointer.At(pixel);
  if (!hit) throw std::runtime_error(name + " takes no finger");
  const Object& taker = hit.receiver ? *hit.receiver->object : *hit.object;
  // Reached means that what is hit or what takes the finger lies in the target, or that the target
  // is part of the taker, like a label on a button. A button inside another taker does not count,
  // since its own action would not run.
  const bool reached = hit.object->IsBelow(target) || taker.IsBelow(target) ||
                       (target.IsBelow(taker) && !dynamic_cast<Button*>(&target));
  if (!reached || hit.leaving) throw std::runtime_error(name + " is covered by " + Names::Of(*hit.object));
  return pixel;
}
