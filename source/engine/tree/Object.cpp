/*
 * Keeps the tree: who owns whom, the order among siblings, creation and what is active. A branch
 * built on its own stays asleep until it is added below a created object; then Attach hands the
 * engine down, Create calls OnCreate from the top, and UpdateActive wakes what is active. Later
 * changes of flag or parent go through UpdateActive too, which passes a change down only where
 * activeInTree really differs.
 */
#include "engine/tree/Object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/tree/Component.h"
#include "engine/tree/Engine.h"

static int lastId = 0;

Object::Object(std::string name) : id(++lastId), name(std::move(name)) {}

Object::~Object() {
  // What was never created has not been announced to the engine, and its engine pointer may still
  // be null.
  if (!created) return;
  engine->routines.StopAll(*this);
  for (auto& component : components) engine->Gone(*component);
  if (dying) std::erase(engine->dying, this);
}

Object& Object::Add(std::unique_ptr<Object> child) {
  Object& added = *child;
  added.parent = this;
  children.push_back(std::move(child));
  added.OnParentChanged();
  OnChildrenChanged();
  if (created) {
    // The whole branch has to know the engine before the first OnCreate runs, because that hook
    // may reach for any object in it.
    added.Attach(*engine);
    added.Create();
  }
  added.UpdateActive();
  return added;
}

// The child must be in this row, as the place found is used as it is. Its parent pointer goes on
// naming this object until the caller changes it.
std::unique_ptr<Object> Object::Release(Object& child) {
  auto place = std::ranges::find_if(children, [&](auto& c) { return c.get() == &child; });
  auto released = std::move(*place);
  children.erase(place);
  OnChildrenChanged();
  return released;
}

void Object::SetParent(Object& newParent) {
  if (newParent.IsBelow(*this)) throw std::logic_error(name + " cannot hang below itself");
  newParent.children.push_back(parent->Release(*this));
  parent = &newParent;
  OnParentChanged();
  newParent.OnChildrenChanged();
  UpdateActive();
}

int Object::SiblingIndex() const {
  auto& row = parent->children;
  return int(std::ranges::find_if(row, [&](auto& c) { return c.get() == this; }) - row.begin());
}

void Object::SetSiblingIndex(int index) {
  auto& row = parent->children;
  const int from = SiblingIndex();
  index = std::clamp(index, 0, int(row.size()) - 1);
  if (index == from) return;
  // The others keep their order: in A B C D, moving B from 1 to 3 rotates B C D into C D B and
  // gives A C D B.
  if (index > from)
    std::rotate(row.begin() + from, row.begin() + from + 1, row.begin() + index + 1);
  else
    std::rotate(row.begin() + index, row.begin() + from, row.begin() + from + 1);
  parent->OnChildrenChanged();
}

void Object::MoveToFront() { SetSiblingIndex(int(parent->children.size()) - 1); }

void Object::Destroy() {
  // A second call ends here, so the object enters the engine's list of dying ones only once.
  if (std::exchange(dying, true)) return;
  SetActive(false);
  if (created) engine->dying.push_back(this);
}

Object* Object::Find(std::string_view wanted) const {
  for (auto& child : children) {
    if (child->name == wanted) return child.get();
    if (auto* found = child->Find(wanted)) return found;
  }
  return nullptr;
}

bool Object::IsBelow(const Object& other) const {
  for (const Object* at = this; at; at = at->parent)
    if (at == &other) return true;
  return false;
}

Object& Object::Copy(Object* under) const {
  if (!blueprint) throw std::logic_error(name + " was not made from a file and cannot be copied");
  return (*blueprint)(under ? *under : *parent, *this);
}

Component& Object::Add(std::unique_ptr<Component> component) {
  Component& added = *component;
  added.object = this;
  components.push_back(std::move(component));
  if (created) {
    engine->Created(added);
    added.OnCreate();
    if (activeInTree) Wake(added);
  }
  return added;
}

void Object::Attach(Engine& to) {
  engine = &to;
  for (auto& child : children) child->Attach(to);
}

// Parents before children; fields of all are bound by now.
void Object::Create() {
  created = true;
  for (size_t i = 0; i < components.size(); ++i) {
    engine->Created(*components[i]);
    components[i]->OnCreate();
  }
  // A child added by an OnCreate above has been created by Add already, and its flag keeps it from
  // a second creation.
  for (size_t i = 0; i < children.size(); ++i)
    if (!children[i]->created) children[i]->Create();
}

bool Object::SetActive(bool on) {
  if (active == on) return false;
  active = on;
  if (parent) parent->OnChildrenChanged();
  UpdateActive();
  return true;
}

void Object::UpdateActive() {
  const bool now = created && active && (!parent || parent->activeInTree);
  if (now == activeInTree) return;
  activeInTree = now;
  OnActiveChanged();
  if (!now) engine->routines.StopAll(*this);
  // A hook may switch the object the other way. The inner call has then done its own pass, and
  // this one stops rather than go on with an outdated state.
  for (size_t i = 0; i < components.size() && activeInTree == now; ++i)
    if (now)
      Wake(*components[i]);
    else
      components[i]->OnDisable();
  for (size_t i = 0; i < children.size() && activeInTree == now; ++i) children[i]->UpdateActive();
}

void Object::Wake(Component& component) {
  engine->Awake(component);
  component.OnEnable();
  // The flag is set before the call, so an OnStart that hides and shows its own object does not
  // start twice.
  if (!std::exchange(component.started, true)) component.OnStart();
}

RoutineHandle Object::StartRoutine(Routine routine) {
  return created ? engine->routines.Start(*this, std::move(routine)) : RoutineHandle();
}

std::weak_ptr<const void> Object::Life() const {
  if (!life) life = std::make_shared<char>();
  return life;
}
