#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/Data.h"

class Assets;
class Faults;

// A layout file with the values of `set` in place of its $names.
struct FilledLayout {
  std::shared_ptr<const Data> head;  // nothing when there is no such file
  Data values;                       // the file's own and those given
  std::set<std::string> used;        // by $names
};

// The layout files, read when they are first asked for.
class LayoutFiles {
public:
  explicit LayoutFiles(const Assets& assets) : assets(assets) {}

  FilledLayout Fill(const std::string& name, const Data& set, Faults& faults);
  const Data& Read(const std::string& name, Faults& faults) { return *Open(name, faults).whole; }
  // Says whether there were any. One that is broken, perhaps half written, changes nothing.
  bool ReadChanged(Faults& faults);

private:
  struct File {
    std::shared_ptr<const Data> whole;
    bool exists = false;
    bool hasNames = false;  // $names
    std::filesystem::file_time_type time{};
  };
  const File& Open(const std::string& name, Faults& faults);
  void Read(const std::string& name, File& file, Faults& faults);
  std::filesystem::file_time_type TimeOf(const std::string& name) const;
  std::string PathOf(const std::string& name) const { return "layouts/" + name + ".json"; }

  const Assets& assets;
  std::map<std::string, File> files;
};
