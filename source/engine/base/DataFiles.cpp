/*
 * Keeps one parsed tree for each content file and hands it out as a shared pointer, so that a
 * reload swaps the pointer and leaves trees still held elsewhere as they are. The first request
 * for a name reads its file; ReadChanged compares the stored times and reads again where they
 * differ.
 */
#include "engine/base/DataFiles.h"

#include "engine/base/Assets.h"
#include "engine/base/Faults.h"

std::shared_ptr<const Data> DataFiles::Read(const std::string& name, Faults& faults) {
  auto [place, isNew] = files.try_emplace(name);
  if (isNew) Read(name, place->second, faults);
  return place->second.whole;
}

bool DataFiles::ReadChanged(Faults& faults) {
  bool anyChanged = false;
  for (auto& [name, file] : files) {
    if (file.time == TimeOf(name)) continue;
    const auto before = file.whole;
    Read(name, file, faults);
    anyChanged = anyChanged || file.whole != before;
  }
  return anyChanged;
}

std::filesystem::file_time_type DataFiles::TimeOf(const std::string& name) const {
  std::error_code none;
  return std::filesystem::last_write_time(assets.Path(PathOf(name)), none);
}

void DataFiles::Read(const std::string& name, File& file, Faults& faults) const {
  // Taken before the text is read: a write that falls in between still shows as a change next
  // time.
  file.time = TimeOf(name);
  const auto text = assets.Read(PathOf(name));
  if (!text) return;
  std::string fault;
  auto read = std::make_shared<Data>(Data::Parse(*text, fault));
  if (!fault.empty()) faults.Say(PathOf(name), fault);
  // A broken text fills only an empty slot, with a tree of nothing; a tree read earlier stays.
  if (fault.empty() || !file.whole) file.whole = std::move(read);
}
