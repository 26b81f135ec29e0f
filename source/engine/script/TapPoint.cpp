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
  for (Widget* at = target.Around(); at; at = at->Around())
    if (auto* scroll = dynamic_cast<Scroll*>(at)) scroll->Reveal(target);
}

vec2 TapPoint::On(Engine& engine, Object& object, const std::string& name) {
  Object* target = &object;
  vec2 pixel;
  if (auto* widget = dynamic_cast<Widget*>(target)) {
    if (Names::IsWhole(name)) Reveal(*widget);
    pixel = widget->ToScreen() * vec3(widget->Size() * 0.5f, 1);
  } else {
    auto* thing = dynamic_cast<SceneObject*>(target);
    if (!thing) throw std::runtime_error(name + " has no place");
    vec3 middle = thing->WorldPosition();
    for (TapBox* box : engine.Port().GetAll<TapBox>())
      if (box->object->IsActiveInTree() &&
          (box->object == target || (box->receiver && box->receiver->object == target))) {
        middle = static_cast<SceneObject*>(box->object)->World() * vec4((box->low + box->high) * 0.5f, 1);
        break;
      }
    pixel = engine.view.ToScreen(middle, engine.device.pixels);
  }
  if (!Rect{vec2(0), vec2(engine.device.pixels)}.Holds(pixel))
    throw std::runtime_error(name + " lies outside the screen");

  const Hit hit = engine.pointer.At(pixel);
  if (!hit) throw std::runtime_error(name + " takes no finger");
  const Object& taker = hit.receiver ? *hit.receiver->object : *hit.object;
  const bool reached = hit.object->IsBelow(*target) || taker.IsBelow(*target) ||
                       (target->IsBelow(taker) && !dynamic_cast<Button*>(target));
  if (!reached || hit.leaving) throw std::runtime_error(name + " is covered by " + Names::Of(*hit.object));
  return pixel;
}
