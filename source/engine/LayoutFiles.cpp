/*
 * Keeps parsed layout files and hands them out with their $names filled in. Fill opens a file,
 * which reads it on first use, lays the given values over the file's own `set`, and replaces the
 * names in a copy. ReadChanged compares file times and reads again what differs.
 */
#include "engine/LayoutFiles.h"

#include <set>

#include "engine/Assets.h"
#include "engine/Faults.h"

namespace {

// Puts values in place of $names: a text that is one name takes the value as it is, others take it as text.
class Filling {
public:
  explicit Filling(const Data& values) : values(values) {}
  std::set<std::string> used;

  Data Fill(const Data& data) {
    Data filled;
    if (data.IsText()) {
      filled = FillText(data.Text());
    } else if (data.IsList()) {
      Data::List list;
      for (auto& item : data.Items()) list.push_back(Fill(item));
      filled = Data(std::move(list));
    } else if (data.IsGroup()) {
      Data::Group group;
      for (auto& [key, entry] : data.Entries()) group.emplace_back(FillText(key).Written(), Fill(entry));
      filled = Data(std::move(group));
    } else {
      filled = data;
    }
    filled.line = data.line;
    return filled;
  }

private:
  // With `size` at 5, "$size" becomes the number 5 itself, while "w$size-x" becomes the text
  // "w5-x". A name without a value stays in the text, dollar sign included.
  Data FillText(const std::string& text) {
    auto dollar = text.find('$');
    if (dollar == text.npos) return Data(text);
    if (dollar == 0)
      if (auto* value = Find(text.substr(1))) return *value;
    std::string filled;
    size_t done = 0;
    for (; dollar != text.npos; dollar = text.find('$', dollar + 1)) {
      size_t end = dollar + 1;
      while (end < text.size() && (std::isalnum(text[end]) || text[end] == '_')) ++end;
      auto* value = Find(text.substr(dollar + 1, end - dollar - 1));
      if (!value) continue;
      filled += text.substr(done, dollar - done) + value->Written();
      done = end;
    }
    return Data(filled + text.substr(done));
  }

  const Data* Find(const std::string& name) {
    const Data& value = values[name];
    if (value.IsNothing()) return nullptr;
    used.insert(name);
    return &value;
  }

  const Data& values;
};

}  // namespace

// A file that is not there gives the smallest time instead of an exception, so it counts as
// changed once it appears.
std::filesystem::file_time_type LayoutFiles::TimeOf(const std::string& name) const {
  std::error_code none;
  return std::filesystem::last_write_time(assets.Path(PathOf(name)), none);
}

const LayoutFiles::File& LayoutFiles::Open(const std::string& name, Faults& faults) {
  // The entry stays even when reading fails, with empty data instead of a null pointer, and the
  // file is not tried again until its time changes.
  auto [place, isNew] = files.try_emplace(name, File{.whole = std::make_shared<Data>()});
  if (isNew) Read(name, place->second, faults);
  return place->second;
}

void LayoutFiles::Read(const std::string& name, File& file, Faults& faults) {
  // Taken before reading, so that a write in between shows up as a change next time. A broken file
  // keeps its new time too and is reported once, not at every check.
  file.time = TimeOf(name);
  const auto text = assets.Read(PathOf(name));
  if (!text) return;
  std::string fault;
  Data read = Data::Parse(*text, fault);
  if (!fault.empty()) return faults.Say(PathOf(name), fault);
  // New data goes into a new object; layouts that were handed out before still share the old one.
  file = {.whole = std::make_shared<Data>(std::move(read)),
          .exists = true,
          .hasNames = text->find('$') != text->npos,
          .time = file.time};
}

FilledLayout LayoutFiles::Fill(const std::string& name, const Data& set, Faults& faults) {
  const File& file = Open(name, faults);
  if (!file.exists) return {};
  FilledLayout layout{.head = file.whole, .values = (*file.whole)["set"]};
  for (auto& [key, value] : set.Entries()) layout.values.Set(key, value);
  // Without names the parsed file is shared as it is, including `set`, `views` and `spots`, which
  // the filled copy below leaves out.
  if (!file.hasNames) return layout;
  Filling filling(layout.values);
  Data::Group filled;
  for (auto& [key, entry] : file.whole->Entries())
    if (key != "set" && key != "views" && key != "spots") filled.emplace_back(key, filling.Fill(entry));
  layout.head = std::make_shared<Data>(std::move(filled));
  layout.used = std::move(filling.used);
  return layout;
}

bool LayoutFiles::ReadChanged(Faults& faults) {
  bool anyChanged = false;
  for (auto& [name, file] : files) {
    if (file.time == TimeOf(name)) continue;
    const auto before = file.whole;
    Read(name, file, faults);
    // Only a successful read replaces the pointer, so a file that is broken or gone does not count
    // as a change.
    anyChanged = anyChanged || file.whole != before;
  }
  return anyChanged;
}
