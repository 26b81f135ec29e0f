/*
 * Renders SVG files as compressed pixel pictures, each at up to four scales, and writes a text
 * index for each atlas folder. One thread first walks the folders, reads the root attributes,
 * writes the indexes, tidies the targets and gathers the pictures that are out of date; only then
 * are those drawn in parallel. A picture counts as current when its modification time equals that
 * of its source, so that time is copied over after each write.
 */
#include "ConvertSprites.h"

#include <librsvg/rsvg.h>
#include <zstd.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>
#include <nlohmann/json.hpp>
#include <regex>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "Files.h"
#include "FilesBelow.h"
#include "Parallel.h"

namespace fs = std::filesystem;

namespace {
// The game loads the picture that fits best: see Sprites::Scale.
constexpr float kScales[] = {0.25f, 0.5f, 1, 2};
constexpr float kLargest = 1.5e6f;  // pixels; backdrops are not drawn larger than they are

struct Drawing {
  fs::path source;
  std::string name;
  std::map<std::string, std::string> head;  // attributes of the root

  // Throws when the attribute is missing. Text after the number is ignored, so "64px" gives 64.
  float Number(const char* key) const { return std::stof(head.at(key)); }
  std::string Value(const char* key, const char* otherwise) const {
    auto found = head.find(key);
    return found == head.end() ? otherwise : found->second;
  }
};

Drawing Open(const fs::path& file) {
  Drawing drawing{file, file.stem(), {}};
  const std::string text = ReadFile(file);
  // Without "<svg" the start is npos, and a search from there finds nothing either, so one check
  // covers both cases.
  const size_t start = text.find("<svg"), end = text.find('>', start);
  if (end == std::string::npos) throw std::runtime_error(file.string() + " is no drawing");
  const std::string head = text.substr(start, end - start);
  static const std::regex attribute(R"re(([\w:-]+)\s*=\s*"([^"]*)")re");
  for (std::sregex_iterator at(head.begin(), head.end(), attribute), none; at != none; ++at)
    drawing.head[(*at)[1]] = (*at)[2];
  if (!drawing.head.count("width") || !drawing.head.count("height"))
    throw std::runtime_error(file.string() + " needs a width and a height");
  return drawing;
}

// Width and height, then the compressed pixels: lower row first, colours multiplied by their alpha.
std::string Draw(const Drawing& drawing, float scale) {
  GError* error = nullptr;
  RsvgHandle* handle = rsvg_handle_new_from_file(drawing.source.c_str(), &error);
  if (!handle) throw std::runtime_error(drawing.source.string() + ": " + error->message);
  // Rounded up, so that a part of a pixel still gets a whole one: 33 wide at 0.25 is 8.25 and
  // becomes 9.
  const int size[] = {int(std::ceil(drawing.Number("width") * scale)),
                      int(std::ceil(drawing.Number("height") * scale))};
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size[0], size[1]);
  cairo_t* pen = cairo_create(surface);
  const RsvgRectangle all{0, 0, double(size[0]), double(size[1])};
  rsvg_handle_render_document(handle, pen, &all, nullptr);
  // Cairo may still hold back drawing; the pixels can be read directly only after this.
  cairo_surface_flush(surface);

  std::string pixels(size_t(size[0]) * size[1] * 4, 0);
  for (int y = 0; y < size[1]; ++y) {
    // Row 0 of the result is the last row of the surface. The stride counts bytes and may exceed
    // four times the width. Each pixel is one word with alpha on top, so the shifts below give
    // red, green, blue, alpha on any byte order.
    const auto* from = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(surface) +
                                                         (size[1] - 1 - y) * cairo_image_surface_get_stride(surface));
    char* to = &pixels[size_t(y) * size[0] * 4];
    for (int x = 0; x < size[0]; ++x, to += 4)
      to[0] = char(from[x] >> 16), to[1] = char(from[x] >> 8), to[2] = char(from[x]), to[3] = char(from[x] >> 24);
  }
  cairo_destroy(pen);
  cairo_surface_destroy(surface);
  g_object_unref(handle);

  // Sized for the worst case, then cut to what the compression really used.
  std::string packed(sizeof size + ZSTD_compressBound(pixels.size()), 0);
  std::memcpy(packed.data(), size, sizeof size);
  packed.resize(sizeof size +
                ZSTD_compress(&packed[sizeof size], packed.size() - sizeof size, pixels.data(), pixels.size(), 6));
  return packed;
}

// A line a sprite: name, size, borders, and its place among the sprites that stand in texts.
std::string Index(const std::vector<Drawing>& drawings, const std::vector<std::string>& inText) {
  std::ostringstream index;
  for (auto& drawing : drawings) {
    const auto place = std::ranges::find(inText, drawing.name);
    index << drawing.name << ' ' << drawing.Number("width") << ' ' << drawing.Number("height") << ' '
          << drawing.Value("data-slice", "0 0 0 0") << ' ' << (place == inText.end() ? -1 : place - inText.begin())
          << '\n';
  }
  return index.str();
}

struct Job {
  Drawing drawing;
  fs::path target;
  float scale;
};

void CollectAtlas(const fs::path& sprites, const fs::path& target, const std::vector<std::string>& inText,
                  std::vector<Job>& jobs) {
  std::vector<Drawing> drawings;
  // The index is named from the start, or KeepOnly would delete it.
  std::vector<std::string> names{"index.txt"};
  for (auto& [name, file] : FilesBelow(sprites))
    if (file.extension() == ".svg") drawings.push_back(Open(file));
  for (auto& drawing : drawings)
    for (size_t step = 0; step < std::size(kScales); ++step) {
      const float scale = kScales[step];
      // Only the scale 2 can be left out: 1000 by 500 would have 2,000,000 pixels and is skipped,
      // 700 by 500 has 1,400,000 and stays.
      if (scale > 1 && drawing.Number("width") * drawing.Number("height") * scale * scale > kLargest) continue;
      // The ending is the position in kScales, not the scale: 2 gives ".3". A skipped size gets no
      // name here, so KeepOnly removes an older picture of it.
      names.push_back(drawing.name + "." + std::to_string(step));
      const fs::path file = target / names.back();
      // Unequal rather than older, so a source replaced by one with an earlier date is drawn
      // again, too.
      if (!fs::exists(file) || fs::last_write_time(file) != fs::last_write_time(drawing.source))
        jobs.push_back({drawing, file, scale});
    }
  WriteFile(target / "index.txt", Index(drawings, inText));
  KeepOnly(target, names);
}
}  // namespace

void ConvertSprites(const fs::path& sprites, const fs::path& target) {
  const std::vector<std::string> inText = nlohmann::json::parse(ReadFile(sprites / "inline.json"));
  std::vector<Job> jobs;
  for (auto& atlas : FilesIn(sprites))
    if (fs::is_directory(atlas)) CollectAtlas(atlas, target / atlas.filename(), inText, jobs);
  // Needs no lock: each job writes a file of its own, as names are unique within an atlas.
  Parallel(jobs.size(), [&](size_t i) {
    auto& [drawing, file, scale] = jobs[i];
    WriteFile(file, Draw(drawing, scale));
    fs::last_write_time(file, fs::last_write_time(drawing.source));  // tells next time that it is current
  });
}
