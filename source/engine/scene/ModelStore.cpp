/*
 * Keeps each model asked for in a map, whose entries never move, so references from Get last as
 * long as the store. Get loads a name once; OpenWorld loads all known names again into the same
 * entries. The world's own files go before the packaged ones.
 */
#include "engine/scene/ModelStore.h"

#include "engine/base/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/ModelFile.h"

// Files may come from a download: nothing in them may point elsewhere. The ranges share the triangles out among them.
static bool IsSound(const Model& m) {
  // Each range must begin where the last one ended: after 0 with 30 comes 30. In 64 bits the sum
  // of 32-bit counts does not wrap.
  uint64_t taken = 0;
  // Parents come earlier, so the climb in PartPlace always ends.
  for (size_t i = 0; i < m.parts.size(); ++i)
    if (m.parts[i].above < -1 || m.parts[i].above >= int(i)) return false;
  for (auto& mesh : m.meshes) {
    // A negative index becomes a huge size_t and fails too.
    if (size_t(mesh.part) >= m.parts.size() || size_t(mesh.slot) >= m.slots.size() || mesh.ranges.empty()) return false;
    for (auto& range : mesh.ranges) {
      if (range.first != taken) return false;
      taken += range.count;
    }
  }
  for (uint32_t corner : m.order)
    if (corner >= m.corners.size()) return false;
  // FirstParts has one bit for each part, hence 32.
  return taken <= m.order.size() && m.parts.size() <= 32;
}

std::optional<Model> ModelStore::Read(const std::string& file) {
  std::optional<Model> model(std::in_place);
  ModelFile::Reader reader(file);
  reader(*model);
  if (reader.failed || !IsSound(*model)) model.reset();
  return model;
}

const Model& ModelStore::Get(const std::string& name) {
  auto [place, isNew] = models.try_emplace(name);
  if (isNew) Load(name, place->second);
  return place->second;
}

void ModelStore::OpenWorld(std::string name, Reader read) {
  world = std::move(name);
  own = std::move(read);
  for (auto& [known, model] : models) Load(known, model);
  ++changes;
}

void ModelStore::Load(const std::string& name, Model& model) const {
  // Emptied first, so a missing or damaged file leaves an empty model with its name, not the last
  // world's. A damaged file of the world's own is not replaced by the packaged one.
  model = {.name = name};
  auto file = own ? own(name + ".mesh") : std::nullopt;
  if (!file) file = assets.Read("models/" + name + ".mesh");
  if (!file) return;
  if (auto read = Read(*file)) {
    model = std::move(*read);
    model.name = name;
  } else {
    Log::WarnOnce("the model " + name + " is damaged");
  }
}

std::string ModelStore::Palette() const {
  const std::string file = world + "_palette.png";
  auto found = own ? own(file) : std::nullopt;
  if (!found) found = assets.Read("textures/" + file);
  return found.value_or("");
}
