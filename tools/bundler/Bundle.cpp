#include "Bundle.h"

#include <zip.h>

#include <mutex>
#include <stdexcept>

// libzip notes what it needs of a source when it opens the first one, unguarded: a second thread that opens meanwhile
// is told that the source is read-only.
static zip_t* Open(zip_source_t* source, zip_error_t& error) {
  static std::mutex mutex;
  std::lock_guard lock(mutex);
  return zip_open_from_source(source, ZIP_TRUNCATE, &error);
}

std::string Bundle::Zip() const {
  // libzip refuses to write an archive without files
  if (files.empty()) return std::string("PK\5\6", 4) + std::string(18, '\0');

  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* buffer = zip_source_buffer_create(nullptr, 0, 0, &error);
  zip_t* archive = Open(buffer, error);
  if (!archive) throw std::runtime_error("bundle " + name + ": " + zip_error_strerror(&error));
  zip_source_keep(buffer);
  for (auto& [file, bytes] : files) {
    auto* source = zip_source_buffer(archive, bytes.data(), bytes.size(), 0);
    const auto index = zip_file_add(archive, file.c_str(), source, 0);
    constexpr int kFirstDay = 1 << 5 | 1;  // 1 January 1980: no clock gets into the bytes
    if (index < 0 || zip_set_file_compression(archive, zip_uint64_t(index), ZIP_CM_DEFLATE, 1) < 0 ||
        zip_file_set_dostime(archive, zip_uint64_t(index), 0, kFirstDay, 0) < 0)
      throw std::runtime_error("bundle " + name + ": " + zip_strerror(archive));
  }
  if (zip_close(archive) < 0) throw std::runtime_error("bundle " + name + ": " + zip_strerror(archive));

  zip_stat_t about;
  zip_source_stat(buffer, &about);
  std::string zipped(about.size, '\0');
  zip_source_open(buffer);
  zip_source_read(buffer, zipped.data(), zipped.size());
  zip_source_close(buffer);
  zip_source_free(buffer);
  return zipped;
}

std::string Bundle::Manifest() const {
  std::string lines = name + "\n";
  for (auto& [file, bytes] : files) lines += "  " + file + "\n";
  return lines;
}
