#pragma once
#include "engine/draw/StillScene.h"

// Draws single squares of the still scene, twice as fine as needed, and shrinks them into a picture.
class StillPainter {
public:
  static constexpr int kSquare = 128;
  StillPainter(const StillScene& scene, const Lighting& light);

  int fine = 2;  // 1 draws faster, with hard edges

  // Squares can only be drawn where the sun map reaches.
  bool IsLit(const Rect& seen, float pixelsPerUnit) const {
    return litPixels == pixelsPerUnit && lit.Holds(Sunned(seen));
  }
  void Light(const Rect& seen, float pixelsPerUnit);
  void ForgetLight() { lit = {}; }
  void Paint(const Rect& seen, GLuint target, ivec2 corner);

private:
  Rect Sunned(const Rect& seen) const;

  const StillScene& scene;
  const Lighting& light;
  Texture color, depth, sunMap;
  GLuint scratch, sunTarget;
  Program solid, soft, shadow, shrink;
  Rect lit, map;  // on the sun plane: what was asked for, and what the whole sun map covers
  float litPixels = 0;
};
