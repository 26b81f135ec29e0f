#include "engine/base/ZipFile.h"

#include <zip.h>

std::shared_ptr<ZipFile> ZipFile::Open(const std::filesystem::path& path) {
  zip_t* archive = zip_open(path.c_str(), ZIP_RDONLY, nullptr);
  return archive ? std::shared_ptr<ZipFile>(new ZipFile(archive)) : nullptr;
}

ZipFile::ZipFile(zip* archive) : archive(archive) {
  for (zip_int64_t i = 0; i < zip_get_num_entries(archive, 0); ++i)
    names.push_back(zip_get_name(archive, zip_uint64_t(i), 0));
}

ZipFile::~ZipFile() { zip_discard(archive); }

std::optional<std::string> ZipFile::Read(const std::string& name) const {
  zip_file_t* file = zip_fopen(archive, name.c_str(), 0);
  if (!file) return {};
  std::string bytes;
  char piece[65536];
  zip_int64_t count;
  while ((count = zip_fread(file, piece, sizeof piece)) > 0) bytes.append(piece, size_t(count));
  zip_fclose(file);
  return count == 0 ? std::optional(std::move(bytes)) : std::nullopt;  // else it is damaged
}
