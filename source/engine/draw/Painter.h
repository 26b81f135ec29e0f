#pragma once
#include <glm/mat3x3.hpp>
#include <string_view>
#include <vector>

#include "engine/draw/Quad.h"
#include "engine/draw/SpritePages.h"

class TextLayout;
class Typefaces;
class Widget;

// How a picture is put on the screen.
struct Brush {
  Color tint;
  float turn = 0;  // degrees clockwise about the middle
  bool gray = false, flipX = false, flipY = false;
};

// Takes what widgets draw: pictures, plain rectangles and letters, back to front, in the units of their canvas.
class Painter {
public:
  Painter(const Sprites& sprites, const Typefaces& typefaces, SpritePages& pages);

  void Picture(std::string_view sprite, const Rect& area, const Brush& brush = {});  // stretched between its borders
  void PicturePart(std::string_view sprite, const Rect& area, const Rect& shown, const Brush& brush = {});
  void Ring(std::string_view sprite, const Rect& area, float part, const Brush& brush = {});  // clockwise from the top
  void Fill(const Rect& area, Color color);
  void Text(const TextLayout& text, vec2 lowerLeft);

  // For what the widget draws from now on, and for all below it.
  void Cut(const Rect& area, float corners = 0);  // nothing shows outside
  void Shift(vec2 by);
  void Grow(float factor, vec2 about);

  // What the widget shows changes by itself: draw it in the next frame, too.
  void Again() { again = true; }

  // Adds what the widget and all below it show, leaving out how it stands in its parent and fades. `toTarget` takes
  // canvas units to those of the quads. Answers whether it wants to be drawn again.
  bool Draw(const Widget& widget, const glm::mat3& toTarget, const Rect& target, float pixelsPerUnit, Quads& into);

private:
  struct State {
    glm::mat3 place{1};  // canvas units to those of the quads
    Rect window;         // in the latter; nothing shows outside
    Rect round;          // one with round corners
    float corners = 0;   // their radius; 0: none
  };
  void Visit(const Widget& widget, vec2 parentCorner);
  void Contents(const Widget& widget, vec2 corner);
  void Stamp(std::string_view sprite, vec2 low, vec2 size, float wider, Color color);
  void Put(const Rect& area, const SpritePages::Place& place, vec3 kind, Color tint, float turn = 0, vec2 about = {});
  void Trim(Quad& quad) const;
  void EndGroup(size_t number, float alpha);
  float Scale() const;  // pixels a unit

  const Sprites& sprites;
  const Typefaces& typefaces;
  SpritePages& pages;
  Quads* quads = nullptr;
  State state;
  float pixelsPerUnit = 1;
  float ring = 0;
  bool again = false;
  std::vector<SpritePages::Place> letters;
};
