/*
 * Turns the names that scripts use into objects of the tree, and objects back into names. A path
 * is resolved part by part from the left: each part is looked up by a walk over the whole tree,
 * and what it finds becomes the outer objects for the next part. A field can point anywhere, so
 * its match counts when either the component that holds it or the object it points to lies within
 * the outer object.
 */
#include "engine/script/Names.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Json.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Component.h"

namespace {
std::string Say(const Component::Field& field) {
  std::string name(field.name);
  return field.index < 0 ? name : name + "[" + std::to_string(field.index) + "]";
}

// The bare name of an indexed field fits all its elements: "cells" fits cells[0] and cells[1],
// while "cells[1]" fits just the one with index 1.
bool IsCalled(const Component::Field& field, std::string_view name) {
  return name.starts_with(field.name) && (name.size() == field.name.size() || name == Say(field));
}

enum class Which { All, Active };

// What is called so within the outer object: things that lie in it, and fields of the classes in it.
void Collect(Object& at, std::string_view name, const Object& outer, bool within, Which which,
             std::vector<Object*>& found) {
  if (which == Which::Active && !at.IsActive()) return;
  // The flag is a copy, so it holds for what lies deeper than the outer object but not for its
  // neighbours.
  within |= &at == &outer;
  const auto add = [&](Object* object) {
    // Several fields and its own name may lead to one object. It is kept once, or the places
    // counted later would be wrong.
    if (object && std::ranges::find(found, object) == found.end()) found.push_back(object);
  };
  for (auto& component : at.Components())
    for (auto& field : component->fields)
      if (IsCalled(field, name) && (within || field.object->IsBelow(outer))) add(field.object);
  for (auto& child : at.Children()) {
    if (within && child->name == name) add(child.get());
    Collect(*child, name, outer, within, which, found);
  }
}

std::string OwnName(const Object& object) {
  // The search goes outwards from the parent, so the nearest class with a field for the object
  // names it.
  for (const Object* at = object.Parent(); at; at = at->Parent())
    for (auto& component : at->Components())
      for (auto& field : component->fields)
        if (field.object == &object) return Say(field);
  return object.name;
}
}  // namespace

bool Names::IsVisible(const Object& object) {
  if (!object.IsActiveInTree()) return false;
  if (auto* thing = dynamic_cast<const SceneObject*>(&object)) return thing->IsShown();
  for (const Object* at = &object; at; at = at->Parent())
    if (auto* widget = dynamic_cast<const Widget*>(at))
      if (!widget->GetPose().on || widget->Alpha() * widget->GetPose().alpha <= 0) return false;
  return true;
}

// "seats[2]" where that is no field: the third that is called so.
static std::vector<Object*> FindPlace(Object& root, std::string_view name, const std::vector<Object*>& around) {
  const auto bracket = name.find('[');
  size_t place = 0;
  if (bracket == name.npos) return {};
  // Reading stops at the closing bracket; without digits the place stays 0, the first.
  std::from_chars(name.data() + bracket + 1, name.data() + name.size(), place);
  std::vector<Object*> all;
  for (Object* outer : around) Collect(root, name.substr(0, bracket), *outer, false, Which::All, all);
  return place < all.size() ? std::vector{all[place]} : std::vector<Object*>();
}

static std::vector<Object*> FindAt(Object& root, std::string_view path, Which which) {
  if (Names::IsWhole(path)) {
    auto all = root.GetAll<Object>();
    // Fields do not count here, and inactive objects come along whatever `which` says; FindVisible
    // sorts them out afterwards.
    std::erase_if(all, [name = Json::Unquote(std::string(path))](Object* object) { return object->name != name; });
    return all;
  }
  std::vector<Object*> around{&root};
  while (!path.empty()) {
    const auto slash = path.find('/');
    std::string_view name = path.substr(0, slash);
    path = slash == path.npos ? "" : path.substr(slash + 1);

    size_t place = 0;
    const auto mark = name.find('#');
    if (mark != name.npos) std::from_chars(name.data() + mark + 1, name.data() + name.size(), place);

    std::vector<Object*> found;
    for (Object* outer : around) Collect(root, name.substr(0, mark), *outer, false, which, found);
    if (found.empty()) found = FindPlace(root, name, around);
    if (mark != name.npos) {
      // Hidden ones go before the place is counted: with row#1 and a hidden first row, the third
      // row is meant.
      std::erase_if(found, [](Object* object) { return !Names::IsVisible(*object); });
      found = place < found.size() ? std::vector{found[place]} : std::vector<Object*>();
    }
    around = std::move(found);
  }
  return around;
}

std::vector<Object*> Names::Find(Object& root, std::string_view path) { return FindAt(root, path, Which::All); }

Object* Names::FindVisible(Object& root, std::string_view path) {
  for (Object* object : FindAt(root, path, Which::Active))
    if (IsVisible(*object)) return object;
  return nullptr;
}

std::string Names::Of(const Object& object) {
  std::string inner;
  // The root and its direct children give no name, and the walk ends at the second name found.
  for (const Object* at = &object; at->Parent() && at->Parent()->Parent(); at = at->Parent()) {
    const std::string name = OwnName(*at);
    if (name.empty()) continue;
    if (!inner.empty()) return name + "/" + inner;
    inner = name;
  }
  return inner.empty() ? "something without a name" : inner;
}
