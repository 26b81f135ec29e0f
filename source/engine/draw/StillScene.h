#pragma once
#include <map>

#include "engine/draw/Lighting.h"

// All things of the port that do not move, cut into small pieces, so that any part of it can be drawn alone.
class StillScene {
public:
  explicit StillScene(const Lighting& light) : light(light) {}

  int Add(const Appearance& thing);  // returns its number
  // For what moves on the spot, like a planet that turns: it is drawn as a mover, but its shadow stays as it is.
  int AddShadow(const Appearance& thing);
  void Remove(int number);  // 0 is nothing
  // Areas of the picture plane that look different since the last call, shadows included.
  std::vector<Rect> TakeChanges();
  Rect TakeSunChanges();  // on the sun plane, where things throw other shadows than before

  bool wind = false;  // leaves are left out of the picture and drawn in every frame
  // Each answers how many calls it took.
  int DrawSolid(Program& solid, Program& soft, const Rect& seen) const;
  int DrawLeaves(Program& solid, const Rect& seen) const;
  int DrawClear(Program& solid, Program& soft, const Rect& seen) const;  // glass and light cones, far to near
  int DrawShadows(const Rect& sunned) const;                             // of all
  int DrawStillShadows(const Rect& sunned) const;                        // without what moves on the spot

private:
  struct Piece {
    int thing;
    int look;
    const Model* model;
    const Model::Mesh* mesh;
    uint32_t first, count;
    mat4 place;
    Rect eye, sun;  // where it lies on the two planes
    float depth;
    bool shadowOnly;
  };
  int Add(const Appearance& thing, bool shadowOnly);
  void NoteShadow(const Piece& piece);
  template <class Wanted>
  int Draw(Program* solid, Program* soft, Wanted wanted) const;

  const Lighting& light;
  std::vector<Piece> pieces;   // in drawing order
  std::map<int, Rect> things;  // the area of each with its shadow
  std::vector<Rect> changes;
  Rect sunChanges = Rect::Nothing();
  int last = 0;
};
