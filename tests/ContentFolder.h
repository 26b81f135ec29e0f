#pragma once
#include "PackagedContent.h"

// The game's content as it lies in the repository: the packaged layouts are a link to it.
inline std::filesystem::path ContentFolder() {
  return std::filesystem::canonical(PackagedContent() / "layouts").parent_path();
}
