/*
 * File helpers that leave alone what is already as it should be: equal bytes are not written again
 * and a correct link is not replaced. Failures are thrown.
 */
#include "Files.h"

#include <algorithm>
#include <stdexcept>

#include "FilesBelow.h"
#include "engine/base/File.h"

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& path) {
  auto bytes = File::Read(path);
  if (!bytes) throw std::runtime_error("cannot read " + path.string());
  return std::move(*bytes);
}

void WriteFile(const fs::path& path, std::string_view bytes) {
  if (File::Read(path) == bytes) return;
  fs::create_directories(path.parent_path());
  // Lies beside the target, so the rename stays on one file system and swaps the file in one step.
  const fs::path fresh = path.string() + ".new";
  if (!File::Write(fresh, bytes)) throw std::runtime_error("cannot write " + fresh.string());
  fs::rename(fresh, path);
}

void Link(const fs::path& original, const fs::path& place) {
  // Relative to the folder of the link: from /a/out/x to /a/art/x it is ../art/x.
  const fs::path way = fs::relative(original, place.parent_path());
  if (fs::is_symlink(place) && fs::read_symlink(place) == way) return;
  fs::remove_all(place);
  fs::create_directories(place.parent_path());
  fs::create_symlink(way, place);
}

void LinkFiles(const fs::path& originals, const fs::path& folder) {
  if (fs::is_symlink(folder)) fs::remove(folder);  // or the originals that it leads to would be tidied up below
  std::vector<std::string> names;
  for (auto& [name, original] : FilesBelow(originals)) {
    Link(original, folder / name);
    names.push_back(name);
  }
  // Drops links whose originals are gone.
  KeepOnly(folder, names);
}

std::vector<fs::path> FilesIn(const fs::path& folder) {
  if (!fs::exists(folder)) return {};
  std::vector<fs::path> files(fs::directory_iterator(folder), {});
  std::ranges::sort(files);
  return files;
}

// Compares names directly in the folder; a folder that is not named goes with all it holds.
void KeepOnly(const fs::path& folder, const std::vector<std::string>& names) {
  for (auto& file : FilesIn(folder))
    if (std::ranges::find(names, file.filename().string()) == names.end()) fs::remove_all(file);
}
