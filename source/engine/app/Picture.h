#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"

// Pixels as OpenGL gives them: red, green, blue, alpha, from the lower left.
struct Picture {
  ivec2 size{0};
  std::vector<uint8_t> pixels;

  bool Save(const std::filesystem::path& png) const;
  std::string Jpeg() const;  // the bytes of such a file
};
