#pragma once
#include "PackagedContent.h"

// The game's content as it lies in the repository: the packaged scene is a link to it.
inline std::filesystem::path ContentFolder() {
  return std::filesystem::canonical(PackagedContent() / "scene").parent_path();
}
