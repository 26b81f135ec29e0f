/*
 * Keeps sprites by name and reads their pixels through the reader of their atlas. The packaged
 * atlases open at the first lookup, and a world's atlas is added after them, so that its sprites
 * replace those with the same name. Sprites hold an index into the list of atlases, so no entry is
 * taken out of it. Films skip the atlases and keep their last picture here.
 */
#include "engine/screen/Sprites.h"

#include <zstd.h>

#include <cstring>
#include <sstream>

#include "engine/base/Assets.h"
#include "engine/base/Log.h"

void Sprites::OpenPackaged() const {
  if (!atlases.empty()) return;
  const auto folders = packaged.List("sprites");
  for (auto folder = folders.rbegin(); folder != folders.rend(); ++folder)  // the first of two with one name counts
    Add([this, path = "sprites/" + *folder + "/"](const std::string& file) { return packaged.Read(path + file); });
}

// The atlas of the world before is let go. Its place stays, so that everybody sees the change.
void Sprites::OpenWorld(Reader atlas) {
  OpenPackaged();
  // More atlases than packaged folders means that the last one is a world's. A reader that finds
  // nothing takes its place, as erasing it would shift the indices.
  if (atlases.size() > packaged.List("sprites").size())
    atlases.back() = [](auto&) { return std::optional<std::string>(); };
  Add(std::move(atlas));
}

// Each line is a sprite, with its place among those in texts, or -1. False when a place is none.
template <class Take>
static bool ReadIndex(const std::string& index, Take take) {
  constexpr int kPlaces = 1000;
  std::istringstream lines(index);
  Sprite sprite;
  vec4& b = sprite.borders;
  for (int place; lines >> sprite.name >> sprite.size.x >> sprite.size.y >> b.x >> b.y >> b.z >> b.w >> place;) {
    // Bounds the list that Add grows to fit the highest place.
    if (place >= kPlaces) return false;
    take(sprite, place);
  }
  return true;
}

bool Sprites::IsSound(const std::string& index) {
  return ReadIndex(index, [](const Sprite&, int) {});
}

void Sprites::Add(Reader atlas) const {
  const auto index = atlas("index.txt");
  if (!index) return;
  atlases.push_back(std::move(atlas));
  ReadIndex(*index, [this](Sprite& sprite, int place) {
    sprite.atlas = int(atlases.size()) - 1;
    // A sprite that replaces another gets a new id too, so the two can be told apart.
    sprite.id = ++lastId;
    sprites[sprite.name] = sprite;
    if (place < 0) return;
    if (place >= int(inText.size())) inText.resize(place + 1);
    inText[place] = sprite.name;
  });
}

const Sprite* Sprites::Find(std::string_view name) const {
  if (name.empty()) return nullptr;
  OpenPackaged();
  // The pointer holds while the map grows, as an unordered_map does not move its elements.
  if (auto found = sprites.find(name); found != sprites.end()) return &found->second;
  Log::WarnOnce("There is no sprite \"" + std::string(name) + "\"");
  return nullptr;
}

const Sprite* Sprites::InText(int place) const {
  OpenPackaged();
  return Find(place >= 0 && place < int(inText.size()) ? inText[place]
                                                       : "number " + std::to_string(place) + " in texts");
}

void Sprites::ShowFilm(const std::string& name, Pixels picture) {
  Sprite& sprite = sprites[name];
  // A film keeps its id from picture to picture; only its film count grows.
  if (!sprite.id) sprite.id = ++lastId;
  sprite.name = name;
  sprite.size = picture.size;
  ++sprite.film;
  films[name] = std::move(picture);
}

std::optional<Sprites::Pixels> Sprites::Read(const Sprite& sprite, int step) const {
  if (sprite.film) return films.at(sprite.name);
  std::optional<std::string> file;
  for (; step >= 0 && !file; --step) file = atlases[sprite.atlas](sprite.name + "." + std::to_string(step));
  Pixels pixels;
  if (file && file->size() > sizeof pixels.size) {
    std::memcpy(&pixels.size, file->data(), sizeof pixels.size);
    const size_t bytes = size_t(pixels.size.x) * pixels.size.y * 4;
    // Checked before the resize, so that a broken header cannot ask for more than about 268 MB.
    if (pixels.size.x > 0 && pixels.size.y > 0 && pixels.size.x < 8192 && pixels.size.y < 8192) {
      pixels.data.resize(bytes);
      // A failure returns an error code instead of the size, so this one comparison catches it as
      // well as a wrong length.
      if (ZSTD_decompress(pixels.data.data(), bytes, file->data() + sizeof pixels.size,
                          file->size() - sizeof pixels.size) == bytes)
        return pixels;
    }
  }
  Log::WarnOnce("The picture of the sprite \"" + sprite.name + "\" cannot be read");
  return {};
}
