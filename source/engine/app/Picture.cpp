/*
 * Turns the pixels of a drawn picture into a PNG file or the bytes of a JPEG. Both ways go through
 * Opaque, whose result holds three bytes a pixel, so size.x * 3 is the length of a row.
 */
#include "engine/app/Picture.h"

#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#include <stb_image_write.h>

// From the top. What lies behind the window is no part of it.
static std::vector<uint8_t> Opaque(const Picture& picture) {
  const ivec2 size = picture.size;
  std::vector<uint8_t> opaque;
  opaque.reserve(size_t(size.x) * size.y * 3);
  // Compares before it lowers y, so a height of 2 gives rows 1 and 0.
  for (int y = size.y; y-- > 0;)
    for (int x = 0; x < size.x; ++x) {
      const uint8_t* pixel = &picture.pixels[(size_t(y) * size.x + x) * 4];
      opaque.insert(opaque.end(), pixel, pixel + 3);
    }
  return opaque;
}

bool Picture::Save(const std::filesystem::path& png) const {
  return stbi_write_png(png.c_str(), size.x, size.y, 3, Opaque(*this).data(), size.x * 3);
}

std::string Picture::Jpeg() const {
  constexpr int kQuality = 90;
  std::string bytes;
  const auto write = [](void* into, void* data, int count) {
    static_cast<std::string*>(into)->append(static_cast<const char*>(data), size_t(count));
  };
  stbi_write_jpg_to_func(write, &bytes, size.x, size.y, 3, Opaque(*this).data(), kQuality);
  return bytes;
}
