/*
 * Matches what a file says to the fields that a component lists in Bind, and counts for each slot
 * how many places were filled. Take and Equip bind objects, Set reads values, and both ways raise
 * the same count. Close relies on it to tell what is missing, so it belongs after all the others.
 */
#include "engine/tree/Binding.h"

#include <charconv>

#include "engine/tree/ClassFields.h"

namespace {

// Both ends of the range are included; without brackets both stay Single.
struct FieldName {
  std::string_view name;
  int first = Slot::Single, last = Slot::Single;
  bool isNextPlace = false;
};

FieldName Read(std::string_view text) {
  if (auto dot = text.rfind('.'); dot != text.npos) text.remove_prefix(dot + 1);
  auto bracket = text.find('[');
  FieldName field{text.substr(0, bracket)};
  if (bracket == text.npos) return field;
  const char *at = text.data() + bracket + 1, *end = text.data() + text.size();
  field.isNextPlace = *at == ']';
  if (field.isNextPlace) return field;
  // "cells[3-7]" gives 3 and 7; "cells[2]" has no dash and gives 2 and 2.
  at = std::from_chars(at, end, field.first).ptr;
  field.last = field.first;
  if (*at == '-') std::from_chars(at + 1, end, field.last);
  return field;
}

}  // namespace

Binding::Binding(Component& component, std::string itsClass, std::string file, const ClassFields* lists)
    : component(component), cls(std::move(itsClass)), file(std::move(file)) {
  // The slots refer to the component's own fields, so the component must outlive this Binding.
  component.Bind(binder);
  if (!lists) return;
  // The lists can only let a field off; they never make an optional one required.
  for (auto* field : lists->Of(cls))
    if (Slot* slot = field->optional ? Find(field->name) : nullptr) slot->optional = true;
}

Slot* Binding::Find(std::string_view field) {
  const std::string_view name = Read(field).name;
  for (auto& slot : binder.slots)
    if (slot.name == name) return &slot;
  return nullptr;
}

bool Binding::Take(std::string_view text, Object& object, Component* part, Faults& faults) {
  Slot* slot = Find(text);
  auto refuse = [&](const std::string& why) { return faults.Say(file, "\"" + std::string(text) + "\" " + why), false; };
  if (!slot) return refuse("is no field of " + cls);
  if (!slot->take) return refuse("is a value, not an object");
  FieldName field = Read(text);
  // The count serves as the next index: after places 0 and 1 it is 2. This holds while places are
  // filled from 0 on without gaps.
  if (field.isNextPlace) field.first = field.last = slot->filled;
  if ((slot->count == Slot::Single) != (field.first == Slot::Single))
    return refuse(slot->count == Slot::Single ? "has only one place" : "is a list and needs a place");
  if (slot->count == Slot::Single && slot->filled) return refuse("stands there twice");
  // Only fixed arrays have a count above 0; open lists grow instead.
  if (slot->count > 0 && field.last >= slot->count)
    return refuse("has only " + std::to_string(slot->count) + " places");
  // A range puts the same object into each of its places. If one is refused, those before it stay
  // bound.
  for (int place = field.first; place <= field.last; ++place) {
    if (!slot->take(object, part, place)) return refuse("cannot be this kind of line");
    component.fields.push_back({slot->name, place, &object});
    ++slot->filled;
  }
  return true;
}

bool Binding::Equip(std::string_view field, Object& object, Faults& faults) {
  // The first try may fail merely because the component is not there yet, so its faults are
  // dropped. The second try, after the component was added, reports what is still wrong.
  Faults untold;
  if (Take(field, object, nullptr, untold)) return true;
  const Slot* slot = Find(field);
  if (slot && slot->make) object.Add(slot->make());
  return Take(field, object, nullptr, faults);
}

bool Binding::Set(std::string_view field, const Data& value, Faults& faults) {
  Slot* slot = Find(field);
  auto refuse = [&](const std::string& why) {
    return faults.Say(file, "\"" + std::string(field) + "\" " + why), false;
  };
  if (!slot) return refuse("is no field of " + cls);
  if (!slot->read) return refuse("is an object, not a value");
  auto read = [&](const Data& one, int place) {
    if (place < 0 && slot->count != Slot::Single) return refuse("is a list and needs a place");
    // Counted before reading, so that a value that cannot be read is not reported by Close as a
    // missing place, too.
    ++slot->filled;
    return slot->read(one.Written(), place) || refuse("cannot be " + one.Written());
  };
  if (!value.IsList()) return read(value, Read(field).first);
  bool good = true;
  // The read stands before the && so that entries after a bad one are still read and their faults
  // told.
  for (size_t place = 0; place < value.Items().size(); ++place) good = read(value[place], int(place)) && good;
  return good;
}

void Binding::Close(Faults& faults, const Elsewhere& elsewhere) const {
  for (auto& slot : binder.slots) {
    // An optional array may be empty but not half full: 3 of 4 places are still reported.
    if (slot.optional && !slot.filled) continue;
    if (elsewhere && elsewhere(slot.name)) continue;
    const std::string name(slot.name);
    if (slot.count > 0 && slot.filled && slot.filled != slot.count)
      faults.Miss(file,
                  "\"" + name + "\" needs " + std::to_string(slot.count) + " and has " + std::to_string(slot.filled));
    else if (!slot.filled)
      faults.Miss(file, "the field \"" + name + "\" of " + cls + " is missing");
  }
}
