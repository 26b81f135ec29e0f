#include "engine/base/File.h"

#include <fcntl.h>
#include <unistd.h>
#include <zlib.h>

#include <cstdio>
#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

std::optional<std::string> File::Read(const fs::path& path) {
  std::ifstream file(path, std::ios::binary);
  if (!file) return {};
  std::ostringstream text;
  text << file.rdbuf();
  return std::move(text).str();
}

bool File::Write(const fs::path& path, std::string_view bytes) {
  std::ofstream file(path, std::ios::binary);
  file.write(bytes.data(), std::streamsize(bytes.size()));
  file.close();
  return bool(file);
}

bool File::IsPlainName(std::string_view name) {
  constexpr char kAllowed[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
  return !name.empty() && name.find_first_not_of(kAllowed) == name.npos;
}

std::string File::Checksum(std::string_view bytes) {
  char text[9];
  std::snprintf(text, sizeof text, "%08x",
                unsigned(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size())));
  return text;
}

bool File::Sync(const fs::path& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  if (file < 0) return false;
  const bool done = fsync(file) == 0;
  close(file);
  return done;
}

bool File::Place(const fs::path& finished, const fs::path& place) {
  std::error_code error;
  if (!Sync(finished)) return false;
  fs::rename(finished, place, error);
  return !error && Sync(place.parent_path());
}
