#pragma once
#include <deque>
#include <filesystem>
#include <map>

#include "engine/motion/Clip.h"

class Assets;
class Data;
class Faults;

// The motion of screens and port, as layouts/clips*.json and scene/clips.json tell it, read once for all.
class ClipSets {
public:
  explicit ClipSets(const Assets& assets) : assets(assets) {}

  const ClipSet* Find(std::string_view name);  // nothing, and one warning, when there is no such set
  void Load(Faults& faults);
  void Reload();  // when files have changed: running clips go on as the new ones say
  int Edition() const { return int(editions.size()); }

private:
  using Sets = std::map<std::string, ClipSet, std::less<>>;
  static void Read(const Data& data, const std::string& where, ClipSet& set, Faults& faults);

  std::filesystem::file_time_type TimeOf(const std::string& path) const;

  const Assets& assets;
  std::deque<Sets> editions;                                     // objects still stand in poses of earlier ones
  std::map<std::string, std::filesystem::file_time_type> times;  // of the files
};
