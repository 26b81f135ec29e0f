#include "engine/tree/ClassFields.h"

#include <charconv>

#include "engine/base/Assets.h"
#include "engine/base/Data.h"
#include "engine/base/Faults.h"
#include "engine/tree/StandIn.h"

namespace {

// "name", "name[4]", "name[]", each with a "?" behind when it may be left out.
ClassFields::Field ReadField(const std::string& kind, std::string_view entry) {
  ClassFields::Field field{.kind = kind};
  field.optional = entry.ends_with('?');
  const auto bracket = entry.find('[');
  // "title?" loses its last character; "cells[4]?" ends at the bracket, which comes first.
  field.name = entry.substr(0, std::min(bracket, entry.size() - field.optional));
  if (bracket != entry.npos) {
    field.count = Slot::Any;
    // With "[]" there is no number to read, and the count stays Any.
    std::from_chars(entry.data() + bracket + 1, entry.data() + entry.size(), field.count);
  }
  return field;
}

}  // namespace

// A file that cannot be read counts as an empty one, without a fault; text that cannot be parsed
// is reported under its path.
std::shared_ptr<ClassFields> ClassFields::Load(const Assets& assets, Faults& faults) {
  auto fields = std::make_shared<ClassFields>();
  auto read = [&](const std::string& path, bool inScene) {
    std::string fault;
    const Data file = Data::Parse(assets.Read(path).value_or("{}"), fault);
    if (!fault.empty()) faults.Say(path, fault);
    fields->Read(file, path, inScene, faults);
  };
  for (auto& name : assets.List("layouts"))
    if (name.starts_with("fields.")) read("layouts/" + name, false);
  read("scene/fields.json", true);
  return fields;
}

void ClassFields::Read(const Data& file, const std::string& where, bool inScene, Faults& faults) {
  for (auto& [name, kinds] : file.Entries()) {
    Class& known = classes[name];
    for (auto& [kind, entries] : kinds.Entries()) {
      if (kind == "is") known.base = entries.Text();
      for (auto& entry : entries.Items()) {
        Field field = ReadField(kind, entry.Text());
        field.inScene = inScene;
        // The search covers the bases known so far as well, so repeating a base's field is also a
        // fault. The first listing stays.
        if (Find(name, field.name))
          faults.Say(where, name + " lists \"" + field.name + "\" twice");
        else
          known.fields.push_back(std::move(field));
      }
    }
  }
}

std::vector<std::string> ClassFields::Names() const {
  std::vector<std::string> names;
  for (auto& [name, listed] : classes) names.push_back(name);
  return names;
}

// Fields of the bases come first. The pointers lead into this table and are good only as long as
// it lives.
std::vector<const ClassFields::Field*> ClassFields::Of(std::string_view cls) const {
  std::vector<const Field*> all;
  auto found = classes.find(cls);
  if (found == classes.end()) return all;
  if (!found->second.base.empty()) all = Of(found->second.base);
  for (auto& field : found->second.fields) all.push_back(&field);
  return all;
}

const ClassFields::Field* ClassFields::Find(std::string_view cls, std::string_view name) const {
  for (auto* field : Of(cls))
    if (field->name == name) return field;
  return nullptr;
}

bool ClassFields::Is(std::string_view cls, std::string_view base) const {
  if (cls == base) return true;
  auto found = classes.find(cls);
  return found != classes.end() && !found->second.base.empty() && Is(found->second.base, base);
}

std::unique_ptr<Component> ClassFields::Make(std::string_view cls) const {
  // With onlyStandIns a written class gives way only if the lists know it; others are still made
  // as written.
  if (auto* written = Classes::Find(cls); written && !(onlyStandIns && Knows(cls))) return written->make();
  if (!Knows(cls)) return nullptr;
  // This needs a shared_ptr that owns the lists, as Load makes one; without it shared_from_this
  // throws.
  return std::make_unique<StandIn>(shared_from_this(), std::string(cls));
}
