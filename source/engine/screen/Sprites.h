#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Geometry.h"

class Assets;

struct Sprite {
  int id = 0;       // never given twice
  vec2 size{0};     // canvas units
  vec4 borders{0};  // keep their size when it is stretched: left, top, right, bottom
  int atlas = 0;
  std::string name;
  int film = 0;  // grows with each of its pictures, if it is one

  bool Stretches() const { return borders != vec4(0); }
};

// All flat pictures by name. Their pixels are read when somebody first shows them.
class Sprites {
public:
  explicit Sprites(const Assets& packaged) : packaged(packaged) {}

  // The atlas of another world: its sprites take the place of others with the same name. The reader is asked for
  // "index.txt" and for pictures.
  using Reader = std::function<std::optional<std::string>(const std::string& file)>;
  void OpenWorld(Reader atlas);
  int Changes() const { return int(atlases.size()); }  // grows when sprites look different than before
  static bool IsSound(const std::string& index);       // of an atlas that somebody else has made

  const Sprite* Find(std::string_view name) const;  // nothing, and one warning, when nobody has it
  const Sprite* InText(int place) const;            // by its place among those that stand in texts

  // Pictures exist at 1/4, 1/2, 1 and 2 times their size: steps 0 to 3.
  static constexpr float Scale(int step) { return 0.25f * float(1 << step); }
  struct Pixels {
    ivec2 size{0};
    std::string data;  // RGBA, lower row first, colours multiplied by their alpha
  };
  void ShowFilm(const std::string& name, Pixels picture);            // a sprite that changes all the time
  std::optional<Pixels> Read(const Sprite& sprite, int step) const;  // the next smaller one if it has no such step

private:
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };
  void OpenPackaged() const;
  void Add(Reader atlas) const;

  const Assets& packaged;
  mutable std::unordered_map<std::string, Sprite, Hash, std::equal_to<>> sprites;
  mutable std::vector<std::string> inText;
  mutable std::vector<Reader> atlases;  // none: nobody has asked for a sprite yet
  mutable int lastId = 0;
  std::map<std::string, Pixels> films;  // their last pictures
};
