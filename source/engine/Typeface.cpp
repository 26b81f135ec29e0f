#include "engine/Typeface.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

#include <algorithm>

#include "engine/Log.h"

static FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) return made;
    FT_Int spread = FT_Int(Typeface::kReach * Typeface::kPixels);
    FT_Property_Set(made, "bsdf", "spread", &spread);
    return made;
  }();
  return library;
}

static int lastId = 0;

Typeface::Typeface(const std::filesystem::path& file) : id(++lastId), steps(0x250) {
  FT_Face made;
  if (!Library() || FT_New_Face(Library(), file.c_str(), 0, &made)) {
    Log::Error("The typeface " + file.filename().string() + " is missing: no text will show");
    return;
  }
  face = made;
  FT_Set_Pixel_Sizes(made, 0, FT_UInt(kPixels));
  if (!FT_Load_Char(made, 'H', FT_LOAD_NO_HINTING)) capitals = made->glyph->metrics.height / 64.f / kPixels;
}

Typeface::~Typeface() {
  if (face) FT_Done_Face(FT_Face(face));
}

float Typeface::Step(char32_t letter) const {
  if (letter < steps.size() && steps[letter] > 0) return steps[letter];
  if (!face || FT_Load_Char(FT_Face(face), letter, FT_LOAD_NO_HINTING)) return 0.5f;
  const float step = FT_Face(face)->glyph->linearHoriAdvance / 65536.f / kPixels;
  if (letter < steps.size()) steps[letter] = step;
  return step;
}

float Typeface::Width(std::string_view text) const {
  float width = 0;
  while (!text.empty()) width += Step(TakeLetter(text));
  return width;
}

Typeface::Shape Typeface::Draw(char32_t letter) const {
  if (!face || FT_Load_Char(FT_Face(face), letter, FT_LOAD_NO_HINTING)) return {};
  const FT_GlyphSlot slot = FT_Face(face)->glyph;
  // From the drawn letter the distances come ten times as fast as from its outline.
  if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) || FT_Render_Glyph(slot, FT_RENDER_MODE_SDF)) return {};
  const FT_Bitmap& bitmap = slot->bitmap;
  Shape shape{{int(bitmap.width), int(bitmap.rows)}, {}, vec2(slot->bitmap_left, slot->bitmap_top - int(bitmap.rows)) / kPixels};
  shape.data.resize(size_t(bitmap.width) * bitmap.rows);
  for (unsigned y = 0; y < bitmap.rows; ++y)
    std::copy_n(bitmap.buffer + (bitmap.rows - 1 - y) * bitmap.pitch, bitmap.width, &shape.data[y * bitmap.width]);
  return shape;
}

char32_t TakeLetter(std::string_view& text) {
  const uint8_t first = text[0];
  const size_t bytes = first < 0xC0 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
  char32_t letter = bytes == 1 ? first : first & (0xFF >> (bytes + 1));
  for (size_t i = 1; i < bytes && i < text.size(); ++i) letter = letter << 6 | (text[i] & 0x3F);
  text.remove_prefix(std::min(bytes, text.size()));
  return letter;
}
