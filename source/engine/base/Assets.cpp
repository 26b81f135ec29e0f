/*
 * Reads and lists files below the root folder. A folder that cannot be opened gives an empty list,
 * as its error is ignored.
 */
#include "engine/base/Assets.h"

#include <algorithm>

#include "engine/base/File.h"

std::optional<std::string> Assets::Read(const std::string& path) const { return File::Read(root / path); }

std::vector<std::string> Assets::List(const std::string& folder) const {
  std::vector<std::string> names;
  std::error_code none;
  for (auto& entry : std::filesystem::directory_iterator(root / folder, none)) names.push_back(entry.path().filename());
  std::ranges::sort(names);
  return names;
}
