/*
 * Gives a layout file with its $names filled in. The file's own "set" comes first and the caller's
 * values go over it; then Filling copies the data and replaces names in texts and in keys. It
 * notes which names it has met, so that the caller can tell values that did something from those
 * still to be placed.
 */
#include "engine/screen/LayoutFiles.h"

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
    // The copy keeps the line number, which messages about faults name.
    filled.line = data.line;
    return filled;
  }

private:
  Data FillText(const std::string& text) {
    auto dollar = text.find('$');
    if (dollar == text.npos) return Data(text);
    // The whole text is one name, so its value keeps its kind: "$size" may become a list or a
    // number.
    if (dollar == 0)
      if (auto* value = Find(text.substr(1))) return *value;
    std::string filled;
    size_t done = 0;
    // With n as "up", "icon_$n.png" becomes "icon_up.png". An unknown name stays as written,
    // dollar included, because `done` does not move past it.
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

bool HasNames(const Data& data) {
  for (auto& item : data.Items())
    if (HasNames(item)) return true;
  for (auto& [key, entry] : data.Entries())
    if (key.find('$') != key.npos || HasNames(entry)) return true;
  return data.Text().find('$') != std::string::npos;
}

}  // namespace

FilledLayout LayoutFiles::Fill(const std::string& name, const Data& set, Faults& faults) {
  const auto whole = Read(name, faults);
  if (!whole) return {};
  FilledLayout layout{.head = whole, .values = (*whole)["set"]};
  for (auto& [key, value] : set.Entries()) layout.values.Set(key, value);
  // Without names the file's data is shared instead of copied, and `used` stays empty.
  if (!HasNames(*whole)) return layout;
  Filling filling(layout.values);
  Data::Group filled;
  for (auto& [key, entry] : whole->Entries())
    if (key != "set" && key != "views") filled.emplace_back(key, filling.Fill(entry));
  layout.head = std::make_shared<Data>(std::move(filled));
  layout.used = std::move(filling.used);
  return layout;
}
