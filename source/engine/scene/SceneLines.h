#pragma once
#include <set>
#include <string>
#include <vector>

#include "engine/base/DataFiles.h"

std::vector<vec3> OnFloor(const Data& points, float height);  // [x, z] at that height, or [x, y, z]

// The lines of the scene files as they are meant: with values in place of $names, and one line for each repetition.
class SceneLines {
public:
  explicit SceneLines(const Assets& assets) : files(assets, "scene") {}

  const Data& Read(const std::string& name, Faults& faults);  // nothing when there is none
  bool ReadChanged(Faults& faults) { return files.ReadChanged(faults); }

  // Lines below "nodes" keep their $names: they may mean values of a file in between.
  std::vector<Data> Unfold(const Data& line, const Data& values);
  Data Fill(const Data& value, const Data& values);

  static const char* KindOf(const Data& line);  // none when the line has no kind, or two
  static bool Knows(const char* kind, std::string_view key);

  std::set<std::string, std::less<>> used;  // the $names that lines have asked for

private:
  DataFiles files;
};
