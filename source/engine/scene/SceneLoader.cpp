/*
 * Builds objects from a scene file with one pass, and brings standing ones up to date when files
 * change. Load makes the whole tree before hanging it below its parent, and keeps a handle to its
 * root. Reload builds the same files anew, matches old and new objects by path, and carries over
 * what differs in their lines. The new tree serves for this comparison and is then dropped.
 */
#include "engine/scene/SceneLoader.h"

#include <algorithm>

#include "engine/scene/PlacedObject.h"
#include "engine/scene/Ride.h"
#include "engine/scene/ScenePass.h"
#include "engine/scene/TapBox.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"

SceneLoader::SceneLoader(Engine& engine, LayoutLoader& layouts, std::shared_ptr<const ClassFields> fields)
    : engine(engine), layouts(layouts), fields(std::move(fields)), lines(engine.assets) {}

SceneLoader::~SceneLoader() = default;

std::unique_ptr<PlacedObject> SceneLoader::Make(const std::string& file, Faults& faults) {
  Pass pass(*this, faults);
  // A line made up to use the file, so that the outermost file goes through the same joining as
  // one used within another.
  Data line = Data::Group();
  line.Set("object", Data(std::string()));
  line.Set("file", Data(file));
  auto made = pass.Make(line, {}, {.file = file, .path = file}, nullptr);
  pass.Finish();
  return made;
}

PlacedObject& SceneLoader::Load(const std::string& file, Object& parent, Faults& faults) {
  return Hang(Make(file, faults), parent);
}

PlacedObject& SceneLoader::Load(const std::string& file, Object& parent) {
  Faults faults;
  auto made = Make(file, faults);
  faults.WarnOrStop();
  return Hang(std::move(made), parent);
}

PlacedObject& SceneLoader::Hang(std::unique_ptr<PlacedObject> made, Object& parent) {
  auto& root = static_cast<PlacedObject&>(parent.Add(std::move(made)));
  loaded.emplace_back(&root);
  return root;
}

void SceneLoader::Reload() {
  Faults faults;
  if (!lines.ReadChanged(faults)) return faults.Warn();
  for (auto& root : loaded) {
    // A root may have gone since it was loaded.
    if (!root) continue;
    const auto wanted = Make(root->file, faults);
    std::map<std::string_view, PlacedObject*> anew;
    for (auto* object : wanted->GetAll<PlacedObject>()) anew[object->path] = object;
    for (auto* standing : root->GetAll<PlacedObject>())
      if (auto same = anew.find(standing->path); same != anew.end()) Update(*standing, *same->second);
  }
  faults.Warn();
}

void SceneLoader::Update(PlacedObject& standing, PlacedObject& wanted) {
  // The new line stays with the object, so the next reload compares against this state.
  const Data before = std::exchange(standing.line, wanted.line);
  auto changed = [&](std::initializer_list<const char*> keys) {
    return std::ranges::any_of(keys, [&](auto* key) { return before[key] != standing.line[key]; });
  };
  if (changed({"xyz", "turn", "scale"}) && !before.Has("template")) standing.GoToPlace();
  if (changed({"model", "look"})) standing.Dress(engine.models);
  if (auto* box = standing.Get<TapBox>(), *its = wanted.Get<TapBox>(); box && its)
    box->low = its->low, box->high = its->high;
  if (auto* ride = standing.Get<Ride>(), *its = wanted.Get<Ride>(); ride && its) ride->SetCourse(its->GetCourse());
  // What follows is for classes whose "set" has changed.
  if (!standing.line.Has("class") || !changed({"set"})) return;
  Faults faults;
  // The first component is taken for the class: a pass adds it before those that Equip brings.
  Binding binding(*standing.Components()[0], standing.line["class"].Text(), standing.file);
  // Fields whose value in the file is the same are left alone, so what play has made of them
  // stays.
  for (auto& [name, value] : standing.line["set"].Entries())
    if (binding.Find(name) && value != before["set"][name]) binding.Set(name, value, faults);
}
