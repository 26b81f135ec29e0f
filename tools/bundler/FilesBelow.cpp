/*
 * Walks a folder tree and maps bare file names to paths; a folder that does not exist gives an
 * empty map.
 */
#include "FilesBelow.h"

#include <stdexcept>

namespace fs = std::filesystem;

std::map<std::string, fs::path> FilesBelow(const fs::path& folder) {
  std::map<std::string, fs::path> files;
  if (!fs::exists(folder)) return files;
  for (auto& entry : fs::recursive_directory_iterator(folder)) {
    if (entry.is_directory()) continue;
    // A second file of the same name leaves the first entry in place, so the message can show
    // both.
    const auto [same, isNew] = files.emplace(entry.path().filename().string(), entry.path());
    if (!isNew)
      throw std::runtime_error("two files have one name: " + same->second.string() + " and " + entry.path().string());
  }
  return files;
}
