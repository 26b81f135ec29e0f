#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "engine/base/Data.h"

class Assets;
class Faults;

// The content files of a folder, read when they are first asked for.
class DataFiles {
public:
  DataFiles(const Assets& assets, std::string folder) : assets(assets), folder(std::move(folder)) {}

  std::shared_ptr<const Data> Read(const std::string& name, Faults& faults);  // nothing when there is no such file
  // Says whether there were any. One that is broken, perhaps half written, changes nothing.
  bool ReadChanged(Faults& faults);

private:
  struct File {
    std::shared_ptr<const Data> whole;
    std::filesystem::file_time_type time{};
  };
  std::string PathOf(const std::string& name) const { return folder + "/" + name + ".json"; }
  std::filesystem::file_time_type TimeOf(const std::string& name) const;
  void Read(const std::string& name, File& file, Faults& faults) const;

  const Assets& assets;
  const std::string folder;
  std::map<std::string, File> files;
};
