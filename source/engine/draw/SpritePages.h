#pragma once
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/draw/Gl.h"
#include "engine/screen/Sprites.h"

class Typeface;

// The sprites and letters that are on the screen, packed into the pages of one texture. What is larger than half a page
// has a texture of its own.
class SpritePages {
public:
  SpritePages(const Sprites& sprites, int count);
  ~SpritePages();
  SpritePages(const SpritePages&) = delete;

  struct Place {
    float page = 0;
    vec4 area{0};          // in it: low, high
    vec2 low{0}, size{0};  // letters of size 1: lower left corner from the start on the baseline
  };
  const Place& Picture(const Sprite& sprite, float pixelsPerUnit);
  // A large picture is read in the frame after the one that first asks for it, so that a window opens without a jerk.
  bool IsLate(const Sprite& sprite, float pixelsPerUnit);
  const Place& Letter(const Typeface& face, char32_t letter);
  const Place& White() const { return white; }

  // Once the pages are full they start anew, and places taken before no longer hold.
  int Edition() const { return edition; }
  // Quads of the same batch are drawn in one call.
  static int Batch(float page) { return page < kOwn ? 0 : int(page); }
  void Bind(int batch) const;
  void EndFrame();  // lets go of large pictures that nobody has shown for a while

private:
  static constexpr int kSize = 2048, kLargest = kSize / 2;
  static constexpr float kOwn = 100;  // pages from here on are textures of their own
  struct Own {
    Texture texture;
    int unused = 0;  // frames
    uint64_t key = 0;
    int film = 0;  // the picture of it that is shown
  };
  void Clear();
  Place Pack(ivec2 size, const uint8_t* pixels);
  Place PackAlone(uint64_t key, ivec2 size, const uint8_t* pixels);
  const Place& Film(const Sprite& sprite);

  const Sprites& sprites;
  const int count;
  Texture texture;
  std::unordered_map<uint64_t, Place> places;
  std::vector<Own> own;
  std::unordered_set<int> asked;  // large sprites
  std::vector<uint8_t> framed;
  Place white;
  int edition = 0, page = 0;
  ivec2 next{0};
  int row = 0;
};
