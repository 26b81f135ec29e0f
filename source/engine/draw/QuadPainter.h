#pragma once
#include <vector>

#include "engine/draw/Gl.h"
#include "engine/draw/Quad.h"

class SpritePages;

// Somewhere to draw: a texture or the window, and what of the quads' units fills it.
struct Target {
  GLuint id = 0;
  ivec2 size{0};
  Rect shown;
};

void Limit(const Target& target, const Rect& part);  // drawing to the target's pixels that the part touches

// Draws quads in as few calls as their pages allow.
class QuadPainter {
public:
  explicit QuadPainter(SpritePages& pages);
  ~QuadPainter();
  QuadPainter(const QuadPainter&) = delete;

  void Draw(const Quads& quads, const Target& target, const Rect& part);
  void Clear(const Target& target, const Rect& part);

  int calls = 0;  // of OpenGL to draw, so far

private:
  struct Sheet {  // where groups that fade as one are put together
    Texture texture;
    GLuint target = 0;
  };
  void Pick(const Quads& quads, const Rect& part);
  void DrawRange(int first, int last, size_t& group, const Target& target, const Rect& part, size_t depth);
  void DrawBatch(int first, int last, const Target& target);
  void DrawGroup(size_t& group, const Target& target, const Rect& part, size_t depth);
  void PointAt(int first);

  SpritePages& pages;
  Program plain, shaped, merge;
  GLuint shape = 0, buffer = 0, empty = 0;
  Quads picked;
  std::vector<int> numbers;
  std::vector<Sheet> sheets;
};

extern const char* const kFadedPixelShader;  // a picture as opaque as uAlpha says
