/*
 * Finds places for sprites and letters in textures, packing what is asked for the first time and
 * remembering it by key. Smaller ones fill rows on the shared pages; large ones and films get
 * textures in own, with page numbers from kOwn on. When the shared pages are full, Clear starts
 * them anew and raises edition, so callers must compare Edition and paint again what they placed
 * before. EndFrame, called once a frame, ages the textures in own.
 */
#include "engine/draw/SpritePages.h"

#include <algorithm>
#include <cstring>

#include "engine/screen/Typeface.h"

SpritePages::SpritePages(const Sprites& sprites, int count)
    : sprites(sprites), count(count), texture(MakeTextures(GL_RGBA8, ivec2(kSize), count, GL_LINEAR)) {
  Clear();
}

SpritePages::~SpritePages() {
  glDeleteTextures(1, &texture.id);
  for (auto& one : own) glDeleteTextures(1, &one.texture.id);
}

void SpritePages::Clear() {
  // Textures in own stay valid; empty places go too, so what could not be read is tried again.
  std::erase_if(places, [](auto& entry) { return entry.second.page < kOwn; });
  next = ivec2(0), page = row = 0;
  ++edition;
  const std::vector<uint8_t> full(4 * 4 * 4, 255);
  white = Pack(ivec2(4), full.data());
  // Shrinks the area to its middle, 3/2048 each way, so that a filtered look never leaves the
  // white.
  white.area = vec4((vec2(white.area) + vec2(white.area.z, white.area.w)) * 0.5f, 0, 0);
  white.area.z = white.area.x, white.area.w = white.area.y;
}

// A rim of one pixel keeps neighbours apart. It repeats the edge, or stretched pictures that touch would show a seam.
SpritePages::Place SpritePages::Pack(ivec2 size, const uint8_t* pixels) {
  const ivec2 whole = size + 2;
  // The next row starts below the tallest of this one: heights of 30 and 50 put it 50 further.
  if (next.x + whole.x > kSize) next = {0, next.y + row}, row = 0;
  if (next.y + whole.y > kSize) next = ivec2(0), row = 0, ++page;
  if (page >= count) {
    // This ends only if the picture with its rim fits an empty page.
    Clear();
    return Pack(size, pixels);
  }
  framed.resize(size_t(whole.x) * whole.y * 4);
  for (int y = 0; y < whole.y; ++y) {
    // Three rows become 0, 0, 1, 2, 2.
    const uint8_t* from = pixels + size_t(std::clamp(y - 1, 0, size.y - 1)) * size.x * 4;
    uint8_t* to = &framed[size_t(y) * whole.x * 4];
    std::memcpy(to, from, 4);
    std::memcpy(to + 4, from, size_t(size.x) * 4);
    std::memcpy(to + 4 + size_t(size.x) * 4, from + size_t(size.x - 1) * 4, 4);
  }
  BindTexture(0, texture, GL_TEXTURE_2D_ARRAY);
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, next.x, next.y, page, whole.x, whole.y, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                  framed.data());
  const vec2 low = vec2(next + 1) / float(kSize);
  next.x += whole.x, row = std::max(row, whole.y);
  return {float(page), vec4(low, low + vec2(size) / float(kSize)), {}, {}};
}

SpritePages::Place SpritePages::PackAlone(uint64_t key, ivec2 size, const uint8_t* pixels) {
  // Fills a slot that EndFrame emptied. The index gives the page number: slot 2 is page 102.
  auto place = std::ranges::find_if(own, [](auto& one) { return !one.texture.id; });
  if (place == own.end()) place = own.insert(own.end(), Own());
  *place = {MakeTextures(GL_RGBA8, size, 1, GL_LINEAR), 0, key};
  glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, size.x, size.y, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
  return {kOwn + float(place - own.begin()), {0, 0, 1, 1}, {}, {}};
}

// Its pictures follow each other in one texture.
const SpritePages::Place& SpritePages::Film(const Sprite& sprite) {
  const uint64_t key = uint64_t(sprite.id) << 2;
  auto known = places.find(key);
  if (known != places.end()) {
    Own& shown = own[int(known->second.page - kOwn)];
    shown.unused = 0;
    if (shown.film == sprite.film) return known->second;
  }
  const auto picture = sprites.Read(sprite, 0);
  const auto* data = reinterpret_cast<const uint8_t*>(picture->data.data());
  // A picture of the same size goes into the texture that is there, in place of the last one.
  if (known != places.end() && own[int(known->second.page - kOwn)].texture.size == picture->size) {
    BindTexture(0, own[int(known->second.page - kOwn)].texture, GL_TEXTURE_2D_ARRAY);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, picture->size.x, picture->size.y, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                    data);
  } else {
    known = places.insert_or_assign(key, PackAlone(key, picture->size, data)).first;
  }
  own[int(known->second.page - kOwn)].film = sprite.film;
  known->second.area.z = sprite.film % 2 ? 1 : 0.9999f;  // a quad like the last one would count as unchanged
  return known->second;
}

bool SpritePages::IsLate(const Sprite& sprite, float pixelsPerUnit) {
  constexpr float kLarge = 500'000;  // pixels
  const vec2 size = sprite.size * std::min(pixelsPerUnit, 1.f);
  // insert is true just once per sprite, and comes last so that a small showing does not use it
  // up. 1000 by 600 is late at a scale of 1, but at 0.5 it has 150,000 pixels and is not.
  return !sprite.film && size.x * size.y > kLarge && asked.insert(sprite.id).second;
}

const SpritePages::Place& SpritePages::Picture(const Sprite& sprite, float pixelsPerUnit) {
  if (sprite.film) return Film(sprite);
  constexpr float kStretch = 1.25f;  // still looks sharp, and a button that grows a little needs no larger picture
  // Takes the first step that is sharp enough: a scale of 0.5 serves up to 0.625 pixels per unit.
  // It ends at 3, to fit the two low bits of the key.
  int step = 0;
  while (step < 3 && Sprites::Scale(step) * kStretch < pixelsPerUnit) ++step;
  const uint64_t key = uint64_t(sprite.id) << 2 | step;
  if (auto known = places.find(key); known != places.end()) {
    if (known->second.page >= kOwn) own[int(known->second.page - kOwn)].unused = 0;
    return known->second;
  }
  const auto pixels = sprites.Read(sprite, step);
  // Remembers an empty place, so that it is not read again until Clear.
  if (!pixels) return places[key];
  const auto* data = reinterpret_cast<const uint8_t*>(pixels->data.data());
  const bool alone = std::max(pixels->size.x, pixels->size.y) > kLargest;
  // Pack may clear places, so the entry is made afterwards.
  const Place place = alone ? PackAlone(key, pixels->size, data) : Pack(pixels->size, data);
  return places[key] = place;
}

const SpritePages::Place& SpritePages::Letter(const Typeface& face, char32_t letter) {
  // The top bit keeps letters apart from sprites.
  const uint64_t key = uint64_t(1) << 63 | uint64_t(face.id) << 32 | letter;
  if (auto known = places.find(key); known != places.end()) return known->second;
  const Typeface::Letter& its = face.Find(letter);
  if (its.size.x <= 0) return places[key];
  const uint8_t* shape = face.Shape(its);
  std::vector<uint8_t> pixels(size_t(its.size.x) * its.size.y * 4);
  // Only alpha is filled, as the shader takes no colour from letters.
  for (size_t i = 0; i < pixels.size() / 4; ++i) pixels[i * 4 + 3] = shape[i];
  Place place = Pack(its.size, pixels.data());
  place.low = its.low, place.size = vec2(its.size) / Typeface::kPixels;
  return places[key] = place;
}

void SpritePages::Bind(int batch) const {
  BindTexture(0, batch ? own[batch - int(kOwn)].texture : texture, GL_TEXTURE_2D_ARRAY);
}

void SpritePages::EndFrame() {
  constexpr int kPatience = 300;  // frames
  for (auto& one : own) {
    if (!one.texture.id || ++one.unused < kPatience) continue;
    glDeleteTextures(1, &one.texture.id);
    places.erase(one.key);
    // The slot stays, or the page numbers of those after it would shift.
    one = {};
  }
}
