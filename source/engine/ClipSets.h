#pragma once
#include <deque>
#include <map>

#include "engine/Clip.h"

class Assets;
class Data;
class Faults;

// The motion of screens and port, as layouts/clips*.json and scene/clips.json tell it, read once for all.
class ClipSets {
public:
  explicit ClipSets(const Assets& assets) : assets(assets) {}

  const ClipSet* Find(std::string_view name);  // nothing, and one warning, when there is no such set
  void Load(Faults& faults);                   // again, too: a changed file counts from now on
  int Edition() const { return int(editions.size()); }

private:
  using Sets = std::map<std::string, ClipSet, std::less<>>;
  static void Read(const Data& data, const std::string& where, ClipSet& set, Faults& faults);

  const Assets& assets;
  std::deque<Sets> editions;  // running clips go on with the one that they began with
};
