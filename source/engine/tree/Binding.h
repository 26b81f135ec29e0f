#pragma once
#include "engine/base/Data.h"
#include "engine/base/Faults.h"
#include "engine/tree/Binder.h"

class ClassFields;

// Fills the fields of one component from its file, and tells at the end what was missing but for what the lists let
// off. A field is written "closeButton", "cells[2]", "cells[3-7]", "cells[]" for its next free place, or
// "PopupMap.closeButton".
class Binding {
public:
  Binding(Component& component, std::string cls, std::string file, const ClassFields* lists = nullptr);

  Component& Target() const { return component; }
  const std::string& Class() const { return cls; }
  Slot* Find(std::string_view field);

  // `part` names one of several components on the object, like one of its animators.
  bool Take(std::string_view field, Object& object, Component* part, Faults& faults);
  // An object without a component of the field's class gets one.
  bool Equip(std::string_view field, Object& object, Faults& faults);
  bool Set(std::string_view field, const Data& value, Faults& faults);

  // Tells what is missing, but for fields that another file fills.
  using Elsewhere = std::function<bool(std::string_view field)>;
  void Close(Faults& faults, const Elsewhere& elsewhere = {}) const;

private:
  Component& component;
  std::string cls, file;
  Binder binder;
};
