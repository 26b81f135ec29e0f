#include "engine/app/Picture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#include <stb_image_write.h>

bool Picture::Save(const std::filesystem::path& png) const {
  std::vector<uint8_t> opaque;  // what lies behind the window is no part of it
  opaque.reserve(size_t(size.x) * size.y * 3);
  for (int y = size.y; y-- > 0;)
    for (int x = 0; x < size.x; ++x) {
      const uint8_t* pixel = &pixels[(size_t(y) * size.x + x) * 4];
      opaque.insert(opaque.end(), pixel, pixel + 3);
    }
  return stbi_write_png(png.c_str(), size.x, size.y, 3, opaque.data(), size.x * 3);
}
