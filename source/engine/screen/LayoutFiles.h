#pragma once
#include <set>
#include <string>

#include "engine/base/DataFiles.h"

// A layout file with the values of `set` in place of its $names.
struct FilledLayout {
  std::shared_ptr<const Data> head;  // nothing when there is no such file
  Data values;                       // the file's own and those given
  std::set<std::string> used;        // by $names
};

// The layout files, as the lines that use them want them.
class LayoutFiles : public DataFiles {
public:
  explicit LayoutFiles(const Assets& assets) : DataFiles(assets, "layouts") {}

  FilledLayout Fill(const std::string& name, const Data& set, Faults& faults);
};
