/*
 * Reads, writes and flushes whole files through the system's own calls, where success means that
 * all bytes were taken and the file closed without error. Append falls back on Write wherever it
 * cannot add to a plain file; Place relies on Sync before and after its rename.
 */
#include "engine/base/File.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zlib.h>

#include <cerrno>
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

static bool WriteAndClose(int file, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t count = write(file, bytes.data(), bytes.size());
    if (count < 0 && errno == EINTR) continue;
    // The bytes left over make the result false below.
    if (count <= 0) break;
    bytes.remove_prefix(size_t(count));
  }
  return close(file) == 0 && bytes.empty();
}

bool File::Write(const fs::path& path, std::string_view bytes) {
  unlink(path.c_str());
  // O_EXCL makes this fail if something, even a link, has appeared at the path since the unlink.
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0666);
  return file >= 0 && WriteAndClose(file, bytes);
}

bool File::Append(const fs::path& path, std::string_view bytes) {
  // O_NOFOLLOW refuses a link, and O_NONBLOCK keeps a pipe without a reader from holding up the
  // call.
  const int file = open(path.c_str(), O_WRONLY | O_APPEND | O_NOFOLLOW | O_NONBLOCK | O_CLOEXEC);
  if (file < 0) return Write(path, bytes);
  struct stat about;
  // With a second hard link, the bytes would also land in a file known by another name.
  if (fstat(file, &about) == 0 && S_ISREG(about.st_mode) && about.st_nlink == 1) return WriteAndClose(file, bytes);
  close(file);
  return Write(path, bytes);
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
  // The data goes first: were the rename to reach the disk before it, a crash could leave the name
  // on an incomplete file. Syncing the folder then makes the new name last.
  if (!Sync(finished)) return false;
  fs::rename(finished, place, error);
  return !error && Sync(place.parent_path());
}
