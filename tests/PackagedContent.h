#pragma once
#include <filesystem>

// What the bundler has made of the game's content, beside the test program.
inline std::filesystem::path PackagedContent() {
  return std::filesystem::canonical("/proc/self/exe").parent_path() / "content/packaged";
}
