#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/screen/TextStyle.h"

class Sprites;
class Typeface;
class Typefaces;
struct Sprite;

// How a text is to stand in its rectangle.
struct TextBox {
  TextStyle style;
  Color color;
  float size = 0;
  float least = 0;  // letters do not get smaller; 0: three quarters of the size, not below 28
  int lines = 1;
  vec2 align{0.5f};
  vec2 area{0};
  bool operator==(const TextBox&) const = default;
};

// Letters and small pictures of a text, each in its place.
class TextLayout {
public:
  struct Mark {
    char32_t letter = 0;             // or
    const Sprite* sprite = nullptr;  // in `color` and with the letters' edge when it is tinted
    vec2 at{0};                      // start on the baseline, or lower left corner; from that of the rectangle
    vec2 size{0};                    // letters: the same in both
    Color color, edge;
  };

  void Lay(std::string_view text, const TextBox& box, const Typefaces& typefaces, const Sprites& sprites);

  const TextBox& Box() const { return box; }
  const std::vector<Mark>& Marks() const { return marks; }
  float Size() const { return size; }  // of the letters, after fitting
  int Lines() const { return int(lines.size()); }
  bool IsWhole() const { return isWhole; }  // nothing had to be cut off

private:
  // A word or a part of one, a space, a line break, or a picture. Widths are for a letter size of 1.
  struct Piece {
    enum Kind { Word, Space, Break, Picture } kind;
    std::string_view text;
    Color color;
    float factor, width = 0;
    const Sprite* sprite = nullptr;
    bool tinted = false;
  };
  struct Line {
    int first, last;  // pieces
  };
  void Split(std::string_view text, const Sprites& sprites);
  void BreakLines(float width, bool wrap, std::vector<Line>& into) const;
  float Width(const Line& line) const;
  float Widest(const std::vector<Line>& of) const;
  void Fit();
  void EvenOut();
  void CutOff(Line& line);
  void PlaceLine(const Line& line, float middle);
  Color Edge(const Piece& piece) const;
  void PlacePicture(const Piece& piece, float x, float middle);

  TextBox box;
  const Typeface* face = nullptr;
  std::vector<Piece> pieces;
  std::vector<Line> lines, tried;
  std::vector<Mark> marks;
  float size = 0;
  bool isWhole = true;
};

// The text without its tags.
std::string WithoutTags(std::string_view text);
