/*
 * Takes the fields listed for a class without having that class: Bind makes a slot for each listed
 * field, and IsKind decides whether an object, or one component of it, fits the kind that the
 * field asks for. Plain values are accepted unseen, and no target is kept.
 */
#include "engine/tree/StandIn.h"

#include <algorithm>

#include "engine/motion/Animator.h"
#include "engine/screen/Widget.h"

namespace {

bool IsOfClass(std::string_view cls, const Component& component) {
  if (auto* standIn = dynamic_cast<const StandIn*>(&component)) return standIn->Is(cls);
  auto* written = Classes::Find(cls);
  return written && written->holds(component);
}

bool IsValue(std::string_view kind) {
  return kind == "color" || kind == "number" || kind == "picture" || kind == "copy";
}

}  // namespace

bool StandIn::IsKind(std::string_view kind, Object& object, Component* part) {
  if (kind == "object") return true;
  if (kind == "clips") return part ? dynamic_cast<Animator*>(part) : object.Get<Animator>();
  if (kind == "line") kind = "LineWayPoints";
  if (kind == "effect") kind = "Effect";
  // The first letter decides from here on: lower case asks for a widget, anything else names a
  // class. That is why "line" and "effect" are turned into class names first.
  if (std::islower(kind[0])) return dynamic_cast<Widget*>(&object);
  if (part) return IsOfClass(kind, *part);
  return std::ranges::any_of(object.Components(), [&](auto& component) { return IsOfClass(kind, *component); });
}

void StandIn::Bind(Binder& bind) {
  for (auto* field : lists->Of(cls)) {
    Slot slot{.name = field->name, .count = field->count, .optional = field->optional};
    if (IsValue(field->kind)) {
      slot.read = [](std::string_view, int) { return true; };
    } else {
      slot.take = [field](Object& object, Component* part, int) { return IsKind(field->kind, object, part); };
      if (lists->Knows(field->kind)) slot.make = [this, field] { return lists->Make(field->kind); };
    }
    bind.slots.push_back(std::move(slot));
  }
}
