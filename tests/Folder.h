#pragma once
#include <cstdlib>
#include <filesystem>

// A folder for one test: empty, or a copy.
struct Folder {
  std::filesystem::path path;
  explicit Folder(const std::filesystem::path& original = {}) {
    std::string name = std::filesystem::temp_directory_path() / "spaceport-XXXXXX";
    path = mkdtemp(name.data());
    if (!original.empty()) copy(original, path, std::filesystem::copy_options::recursive);
  }
  ~Folder() { std::filesystem::remove_all(path); }
};
