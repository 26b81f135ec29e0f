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

const LayoutFiles::File& LayoutFiles::Open(const std::string& name, Faults& faults) {
  auto [place, isNew] = files.try_emplace(name);
  File& file = place->second;
  if (!isNew) return file;
  const auto text = assets.Read(PathOf(name));
  std::string fault;
  file.whole = std::make_shared<Data>(Data::Parse(text.value_or("{}"), fault));
  if (!fault.empty()) faults.Say(name, fault);
  if (!text) return file;
  file.exists = true;
  file.hasNames = text->find('$') != text->npos;
  file.time = std::filesystem::last_write_time(assets.Path(PathOf(name)));
  return file;
}

FilledLayout LayoutFiles::Fill(const std::string& name, const Data& set, Faults& faults) {
  const File& file = Open(name, faults);
  if (!file.exists) return {};
  FilledLayout layout{.head = file.whole, .values = (*file.whole)["set"]};
  for (auto& [key, value] : set.Entries()) layout.values.Set(key, value);
  if (!file.hasNames) return layout;
  Filling filling(layout.values);
  Data::Group filled;
  for (auto& [key, entry] : file.whole->Entries())
    if (key != "set" && key != "views" && key != "spots") filled.emplace_back(key, filling.Fill(entry));
  layout.head = std::make_shared<Data>(std::move(filled));
  layout.used = std::move(filling.used);
  return layout;
}

bool LayoutFiles::ForgetChanged() {
  return std::erase_if(files, [this](auto& entry) {
    std::error_code none;
    return entry.second.time != std::filesystem::last_write_time(assets.Path(PathOf(entry.first)), none);
  });
}
