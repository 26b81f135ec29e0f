/*
 * Packs a font into one compressed block: the height of the capitals, the letters with their
 * measures, the kerning pairs and the distance pictures of the letters. FreeType supplies measures
 * and pictures, HarfBuzz the kerning. Lengths are divided by Typeface::kPixels, so they are shares
 * of the font size. The pixel size must be set before letters are loaded or pairs are shaped, and
 * the face must stay open until Kerning is done.
 */
#include "ConvertTypeface.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

#include <hb-ft.h>
#include <zstd.h>

#include <cmath>
#include <stdexcept>
#include <vector>

#include "engine/screen/Typeface.h"

static constexpr char32_t kLastKerned = 0x17F;  // of the Latin letters

// A list with its length in front.
template <class List>
static void Put(std::string& data, const List& list) {
  // Counts elements, not bytes; an empty list is just a zero. The elements follow as they lie in
  // memory, so a reader needs the same layout.
  const uint32_t count = uint32_t(list.size());
  data.append(reinterpret_cast<const char*>(&count), sizeof count);
  data.append(reinterpret_cast<const char*>(list.data()), count * sizeof list[0]);
}

static std::vector<Typeface::Pair> Kerning(FT_Face face, const std::vector<Typeface::Letter>& letters) {
  hb_font_t* font = hb_ft_font_create(face, nullptr);
  hb_buffer_t* buffer = hb_buffer_create();
  std::vector<Typeface::Pair> pairs;
  for (auto& first : letters)
    for (auto& second : letters) {
      if (first.code > kLastKerned || second.code > kLastKerned) continue;
      // Shaping replaces the characters by glyphs, so each pair starts from an empty buffer.
      hb_buffer_reset(buffer);
      const uint32_t both[] = {first.code, second.code};
      hb_buffer_add_codepoints(buffer, both, 2, 0, 2);
      hb_buffer_guess_segment_properties(buffer);
      hb_shape(font, buffer, nullptr, 0);
      unsigned count;
      const auto* places = hb_buffer_get_glyph_positions(buffer, &count);
      // Advances come in 64ths of a pixel: 640 is 10 pixels. What differs from the first letter's
      // own step is the kerning.
      const float closer = float(places[0].x_advance) / 64 / Typeface::kPixels - first.step;
      // A pair that merges into one glyph has no kerning; tiny differences are rounding.
      if (count == 2 && std::abs(closer) > 0.001f) pairs.push_back({first.code, second.code, closer});
    }
  hb_buffer_destroy(buffer);
  hb_font_destroy(font);
  return pairs;
}

std::string ConvertTypeface(const std::filesystem::path& font) {
  FT_Library library;
  FT_Face face;
  if (FT_Init_FreeType(&library) || FT_New_Face(library, font.c_str(), 0, &face))
    throw std::runtime_error("cannot read the typeface " + font.string());
  FT_Int spread = FT_Int(Typeface::kReach * Typeface::kPixels);
  FT_Property_Set(library, "bsdf", "spread", &spread);
  FT_Set_Pixel_Sizes(face, 0, FT_UInt(Typeface::kPixels));

  float capitals = 0;
  std::vector<Typeface::Letter> letters;
  std::string shapes;
  FT_UInt glyph;
  // Glyph 0 marks the end of the characters.
  for (FT_ULong code = FT_Get_First_Char(face, &glyph); glyph; code = FT_Get_Next_Char(face, code, &glyph)) {
    if (FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING)) continue;
    const FT_GlyphSlot slot = face->glyph;
    if (code == 'H') capitals = float(slot->metrics.height) / 64 / Typeface::kPixels;
    Typeface::Letter letter{.code = char32_t(code),
                            .step = float(slot->linearHoriAdvance) / 65536 / Typeface::kPixels,
                            .start = uint32_t(shapes.size())};
    // From the drawn letter the distances come ten times as fast as from its outline.
    if (!FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) && !FT_Render_Glyph(slot, FT_RENDER_MODE_SDF)) {
      const FT_Bitmap& shape = slot->bitmap;
      letter.size = {int(shape.width), int(shape.rows)};
      // The top is measured up from the baseline: a top of 30 with 40 rows puts the lower edge at
      // -10.
      letter.low = vec2(slot->bitmap_left, slot->bitmap_top - int(shape.rows)) / Typeface::kPixels;
      // Lower row first. The cast keeps the product signed, as the pitch may be negative.
      for (unsigned y = shape.rows; y-- > 0;)
        shapes.append(reinterpret_cast<const char*>(shape.buffer + int(y) * shape.pitch), shape.width);
    }
    letters.push_back(letter);
  }
  std::string data;
  // Nothing marks the parts, so their order is the format.
  Put(data, std::vector{capitals}), Put(data, letters), Put(data, Kerning(face, letters)), Put(data, shapes);
  FT_Done_Face(face);
  FT_Done_FreeType(library);

  std::string packed(ZSTD_compressBound(data.size()), 0);
  packed.resize(ZSTD_compress(packed.data(), packed.size(), data.data(), data.size(), 9));
  return packed;
}
