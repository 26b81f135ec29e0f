#pragma once
#include <glm/mat3x3.hpp>
#include <string_view>

#include "engine/Geometry.h"

class Pages;
class Sprites;
class TextLayout;
class Typefaces;
class Widget;
struct Quads;
struct Sprite;

// How a picture is put on the screen.
struct Brush {
  Color tint;
  float turn = 0;  // degrees clockwise about the middle
  bool gray = false, flipX = false, flipY = false;
};

// Takes what widgets draw: pictures, plain rectangles and letters, back to front, in the units of their canvas.
class Painter {
public:
  Painter(const Sprites& sprites, const Typefaces& typefaces, Pages& pages);

  void Picture(std::string_view sprite, const Rect& area, const Brush& brush = {});  // stretched between its borders
  void Ring(std::string_view sprite, const Rect& area, float value, const Brush& brush = {});  // clockwise from the top
  void Fill(const Rect& area, Color color);
  void Text(const TextLayout& text, vec2 lowerLeft);

  // These hold for what the widget draws from now on, and for all below it.
  void Cut(const Rect& area, float corners = 0);  // nothing shows outside
  void Shift(vec2 by);
  void Grow(float factor, vec2 about);
  void Gray() { state.gray = true; }

  // What it draws changes by itself: it wants to draw in the next frame, too.
  void Again() { again = true; }

  // Draws a widget and all below it, but not its own place, turn, scale and fading: `toTarget` says how its parent's
  // units lie in those of the target.
  struct Result {
    bool again = false;
  };
  Result Draw(const Widget& widget, const glm::mat3& toTarget, float pixelsPerUnit, Quads& into);

private:
  struct State {
    glm::mat3 place{1};  // canvas units to those of the target
    Rect window;         // of the target
    vec4 round{0};       // a cut with round corners or turned edges: middle, half size
    float corners = 0;
    bool gray = false;
  };
  void Visit(const Widget& widget, const glm::mat3& parent);
  void Inside(const Widget& widget, const glm::mat3& local);
  void Add(const Rect& area, const vec4& place, vec3 kind, Color tint, float turn, vec2 about);
  void Put(const Sprite& sprite, const Rect& area, const Brush& brush);
  float Scale() const;

  const Sprites& sprites;
  const Typefaces& typefaces;
  Pages& pages;
  Quads* quads = nullptr;
  State state;
  float pixelsPerUnit = 1;
  float ring = 0;
  bool again = false;
};
