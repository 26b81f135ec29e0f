#pragma once
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct zip;

// A zip file whose parts are unpacked when somebody asks for them.
class ZipFile {
public:
  // Nothing when it is missing or damaged, or becomes too large when it is unpacked.
  static std::shared_ptr<ZipFile> Open(const std::filesystem::path& path);
  ~ZipFile();

  const std::vector<std::string>& Names() const { return names; }
  std::optional<std::string> Read(const std::string& name) const;

private:
  explicit ZipFile(zip* archive) : archive(archive) {}
  bool ReadNames();

  zip* const archive;
  std::vector<std::string> names;
};
