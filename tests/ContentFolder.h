#pragma once
#include <filesystem>

// The game's content as it lies in the repository, from wherever the tests run.
inline std::filesystem::path ContentFolder() {
  for (auto at = std::filesystem::current_path(); at.has_relative_path(); at = at.parent_path())
    if (std::filesystem::exists(at / "content/layouts")) return at / "content";
  return "content";
}
