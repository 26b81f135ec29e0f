#include "ConvertSprites.h"

void ConvertSprites(const std::filesystem::path&, const std::filesystem::path& target) {
  std::filesystem::create_directories(target);
}
