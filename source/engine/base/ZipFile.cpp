/*
 * Opens an archive for reading, lists its parts at once and unpacks a part only in Read.
 */
#include "engine/base/ZipFile.h"

#include <zip.h>

std::shared_ptr<ZipFile> ZipFile::Open(const std::filesystem::path& path) {
  zip_t* archive = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
  if (!archive) return nullptr;
  // From here the ZipFile owns the archive, so a failing ReadNames also closes it.
  const std::shared_ptr<ZipFile> file(new ZipFile(archive));
  return file->ReadNames() ? file : nullptr;
}

bool ZipFile::ReadNames() {
  uint64_t room = 256 << 20;  // bytes, for all parts together
  zip_stat_t part;
  for (zip_uint64_t i = 0; i < zip_uint64_t(zip_get_num_entries(archive, 0)); ++i) {
    // Comparing before subtracting keeps the unsigned room from wrapping: with 10 bytes left, a
    // part of 11 ends the reading.
    if (zip_stat_index(archive, i, 0, &part) != 0 || part.size > room) return false;
    room -= part.size;
    names.push_back(part.name);
  }
  return true;
}

ZipFile::~ZipFile() { zip_discard(archive); }

std::optional<std::string> ZipFile::Read(const std::string& name) const {
  zip_stat_t part;
  if (zip_stat(archive, name.c_str(), 0, &part) != 0) return {};
  zip_file_t* file = zip_fopen_index(archive, part.index, 0);
  if (!file) return {};
  std::string bytes(part.size, '\0');
  char more;
  const bool isWhole = zip_fread(file, bytes.data(), part.size) == zip_int64_t(part.size) &&
                       zip_fread(file, &more, 1) == 0;  // its end tells whether it is damaged
  zip_fclose(file);
  // A short read or a failing end gives nothing, never half a part.
  return isWhole ? std::optional(std::move(bytes)) : std::nullopt;
}
