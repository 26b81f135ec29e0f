#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/tree/Routine.h"

class Component;
class Engine;
struct Pose;

// One node of the tree that holds everything: the port's things and the screens' widgets. An object owns its children
// and its components. What is inactive, or below something inactive, is not drawn, touched or updated, and runs no
// routines.
class Object {
public:
  explicit Object(std::string name = {});
  virtual ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  const int id;  // never given twice
  std::string name;

  // The tree. Later children lie in front of earlier ones.
  Object* Parent() const { return parent; }
  const std::vector<std::unique_ptr<Object>>& Children() const { return children; }
  Object& Add(std::unique_ptr<Object> child);
  void SetParent(Object& newParent);  // becomes its last child, with the same place in it as it had in the old one
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void MoveToFront();
  void Destroy();                             // inactive at once, gone when the frame ends
  Object* Find(std::string_view name) const;  // the first of this name below
  bool IsBelow(const Object& other) const;    // or the same

  // A new object from the same lines as this one, with fields of its own, under the same parent or another one.
  Object& Copy(Object* under = nullptr) const;
  using Blueprint = std::function<Object&(Object& parent, const Object& model)>;
  void SetBlueprint(std::shared_ptr<const Blueprint> made) { blueprint = std::move(made); }

  bool IsActive() const { return active; }              // its own flag
  bool IsActiveInTree() const { return activeInTree; }  // and that of all above
  bool SetActive(bool on);                              // says whether this changed something
  virtual bool SetPose(const Pose&) { return false; }   // where a clip has moved it

  // Components, and the object itself: whatever is a T.
  const std::vector<std::unique_ptr<Component>>& Components() const { return components; }
  Component& Add(std::unique_ptr<Component> component);
  template <class T>
  T& AddComponent() {
    return static_cast<T&>(Add(std::make_unique<T>()));
  }
  template <class T>
  T* Get();
  template <class T>
  T* GetAround();  // the nearest at or above
  template <class T>
  std::vector<T*> GetAll();  // at or below, inactive ones too, in order

  // Routines belong to their object: they start only while it is active and end when it is hidden.
  RoutineHandle StartRoutine(Routine routine);

  Engine& GetEngine() const { return *engine; }
  std::weak_ptr<const void> Life() const;  // expires with the object

protected:
  virtual void OnParentChanged() {}    // it hangs somewhere else now
  virtual void OnChildrenChanged() {}  // one came, left, moved in the row, was shown or hidden
  virtual void OnActiveChanged() {}    // in the tree

private:
  friend class Engine;
  void Attach(Engine& to);
  void Create();
  void UpdateActive();
  void Wake(Component& component);
  std::unique_ptr<Object> Release(Object& child);

  Engine* engine = nullptr;
  Object* parent = nullptr;
  std::vector<std::unique_ptr<Object>> children;
  std::vector<std::unique_ptr<Component>> components;
  std::shared_ptr<const Blueprint> blueprint;
  mutable std::shared_ptr<const void> life;
  bool active = true, activeInTree = false, created = false, dying = false;
};

// Names something that may die before its user does.
template <class T>
class Handle {
public:
  Handle() = default;
  Handle(T* target) : target(target) {
    if (target) life = ObjectOf(*target).Life();
  }
  T* Get() const { return life.expired() ? nullptr : target; }
  T* operator->() const { return Get(); }
  explicit operator bool() const { return Get(); }

private:
  static Object& ObjectOf(T& t) {
    if constexpr (std::is_base_of_v<Object, T>)
      return t;
    else
      return *t.object;
  }
  T* target = nullptr;
  std::weak_ptr<const void> life;
};

template <class T>
T* Object::Get() {
  if (auto* self = dynamic_cast<T*>(this)) return self;
  for (auto& component : components)
    if (auto* found = dynamic_cast<T*>(component.get())) return found;
  return nullptr;
}

template <class T>
T* Object::GetAround() {
  for (Object* at = this; at; at = at->parent)
    if (auto* found = at->Get<T>()) return found;
  return nullptr;
}

template <class T>
std::vector<T*> Object::GetAll() {
  std::vector<T*> found;
  auto look = [&found](auto& self, Object& object) -> void {
    if (auto* t = object.Get<T>()) found.push_back(t);
    for (auto& child : object.children) self(self, *child);
  };
  look(look, *this);
  return found;
}
