#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Each.h"
#include "engine/tree/Component.h"

// "#RRGGBB"; an opacity may follow: "#102030 0.5".
std::optional<Color> ReadColor(std::string_view text);

// One field of a component as the loaders see it. Objects and components are given by their lines, values by `set`.
struct Slot {
  enum Count { Single = -1, Any = 0 };  // or the fixed number of places
  std::string_view name;
  int count = Single;
  bool optional = false;
  // False when the object is of the wrong kind. `component` names one of several on the object, like one animator.
  std::function<bool(Object& object, Component* component, int index)> take;
  std::function<bool(std::string_view text, int index)> read;  // false when the text is no such value
  std::function<std::unique_ptr<Component>()> make;            // a new one of the field's class
  int filled = 0;
};

// Collects the fields that a component lists in Bind.
class Binder {
public:
  std::vector<Slot> slots;

  template <class T>
  void operator()(std::string_view name, T& field) {
    slots.push_back(Describe(field));
    slots.back().name = name;
  }
  // Part of a class with fields of its own, which the file names like all others; see BIND_PART.
  template <class T>
  requires requires(T& part, Binder& bind) { part.Bind(bind); }
  void operator()(std::string_view, T& part) { part.Bind(*this); }

  // False when the text is no such value.
  static bool ReadValue(std::string_view text, float& value);
  static bool ReadValue(std::string_view text, int& value);
  static bool ReadValue(std::string_view text, bool& value);
  static bool ReadValue(std::string_view text, std::string& value);
  static bool ReadValue(std::string_view text, Color& value);

private:
  template <class T>
  static Slot Describe(T*& field) {
    return {.take = [&field](Object& object, Component* component, int) { return Take(object, component, field); },
            .make = Maker<T>()};
  }
  template <class T>
  static Slot Describe(std::vector<T*>& field) {
    return {.count = Slot::Any,
            .take =
                [&field](Object& object, Component* component, int index) {
                  if (index >= int(field.size())) field.resize(index + 1);
                  return Take(object, component, field[index]);
                },
            .make = Maker<T>()};
  }
  template <class T, size_t N>
  static Slot Describe(T* (&field)[N]) {
    return {.count = int(N),
            .take = [&field](Object& object, Component* component,
                             int index) { return index < int(N) && Take(object, component, field[index]); },
            .make = Maker<T>()};
  }
  template <class T>
  requires requires(std::string_view text, T& value) { ReadValue(text, value); }
  static Slot Describe(T& field) {
    return {.optional = true, .read = [&field](std::string_view text, int) { return ReadValue(text, field); }};
  }
  template <class T, size_t N>
  requires requires(std::string_view text, T& value) { ReadValue(text, value); }
  static Slot Describe(T (&field)[N]) {
    return {.count = int(N), .optional = true, .read = [&field](std::string_view text, int index) {
              return index >= 0 && index < int(N) && ReadValue(text, field[index]);
            }};
  }
  template <class T>
  requires requires(std::string_view text, T& value) { ReadValue(text, value); }
  static Slot Describe(std::vector<T>& field) {
    return {.count = Slot::Any, .optional = true, .read = [&field](std::string_view text, int index) {
              if (index >= int(field.size())) field.resize(index + 1);
              return ReadValue(text, field[index]);
            }};
  }

  template <class T>
  static bool Take(Object& object, Component* component, T*& field) {
    T* found = component ? dynamic_cast<T*>(component) : object.Get<T>();
    if (found) field = found;
    return found;
  }
  template <class T>
  static std::function<std::unique_ptr<Component>()> Maker() {
    if constexpr (std::is_base_of_v<Component, T> && std::is_default_constructible_v<T>)
      return [] { return std::make_unique<T>(); };
    else
      return {};
  }
};

// The component classes that layouts and scenes may name.
namespace Classes {
struct Class {
  std::unique_ptr<Component> (*make)();
  bool (*holds)(const Component& component);  // whether it is one of this class
};
bool Register(const char* name, Class written);
template <class T>
bool Register(const char* name) {
  return Register(name, {.make = []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
                         .holds = [](const Component& c) { return dynamic_cast<const T*>(&c) != nullptr; }});
}
const Class* Find(std::string_view name);  // nothing when no such class is written yet
}  // namespace Classes

// In the source file of a class: registers it and lists what its layout or scene file binds, after the fields of its
// base.
//   BIND(PopupConfirm, Popup, textDescription, buttonConfirm, colorYellow)
#define BIND(Class, Base, ...)                                            \
  static const bool registered##Class = Classes::Register<Class>(#Class); \
  void Class::Bind([[maybe_unused]] Binder& bind) {                       \
    Base::Bind(bind);                                                     \
    EACH(BIND_FIELD, __VA_ARGS__)                                         \
  }
#define BIND_FIELD(field) bind(#field, field);

// The same for a class that no file names: a bare base, or a part that several classes hold as a field.
//   BIND_PART(AlertBubble, alertIndicator, alertMessage)
#define BIND_PART(Class, ...) \
  void Class::Bind(Binder& bind) { EACH(BIND_FIELD, __VA_ARGS__) }

// Also in the source file: the operations that clips and buttons may call by name, with one value at most:
// "ShowPage(2)".
//   OPERATIONS(Popup, Component, OnAnimationExit, ClosePopup)
#define OPERATIONS(Class, Base, ...)             \
  bool Class::Call(std::string_view operation) { \
    using Self = Class;                          \
    EACH(CALL_OPERATION, __VA_ARGS__)            \
    return Base::Call(operation);                \
  }
#define CALL_OPERATION(name) \
  if (CallOperation(*this, &Self::name, #name, operation)) return true;

template <class T, class Result, class Owner>
bool CallOperation(T& object, Result (Owner::*run)(), std::string_view name, std::string_view wanted) {
  if (wanted != name) return false;
  (object.*run)();
  return true;
}
template <class T, class Result, class Owner, class Given>
bool CallOperation(T& object, Result (Owner::*run)(Given), std::string_view name, std::string_view wanted) {
  if (!wanted.starts_with(name) || !wanted.ends_with(')') || wanted[name.size()] != '(') return false;
  std::decay_t<Given> value{};
  if (!Binder::ReadValue(wanted.substr(name.size() + 1, wanted.size() - name.size() - 2), value)) return false;
  (object.*run)(value);
  return true;
}
