/*
 * Turns text with tags into letters and pictures with places in a box. Lay runs the steps in a
 * fixed order: Split makes pieces, Fit finds the letter size and the lines, EvenOut or CutOff
 * corrects these, and PlaceLine writes the marks. They share pieces, lines, size and face, so each
 * relies on the ones before it. Pieces hold views of the text and live only as long as Lay runs.
 */
#include "engine/screen/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/base/ReadNumber.h"
#include "engine/screen/Sprites.h"
#include "engine/screen/Typeface.h"
#include "engine/screen/Typefaces.h"
#include "engine/tree/Binder.h"

namespace {
constexpr float kLineStep = 1.08f;       // of the letter size
constexpr float kPictureHeight = 1.12f;  // the same
// Canvas units that a line may reach over, so that rounding in the summed widths does not break or
// shrink it.
constexpr float kSlack = 0.5f;
constexpr Color kNone{0, 0, 0, 0};
constexpr Color kTooDear{0xFF, 0x1C, 0x1C};  // a price that is too high gets a white edge

struct Tag {
  bool closing = false;
  std::string_view name, value;
};

// Takes a tag off the text's start; false when "<" is just a character.
bool TakeTag(std::string_view& text, Tag& tag) {
  const size_t end = text.find('>');
  if (text.empty() || text[0] != '<' || end == std::string_view::npos) return false;
  std::string_view inside = text.substr(1, end - 1);
  tag = {};
  if (inside.starts_with('/')) tag.closing = true, inside.remove_prefix(1);
  const size_t name =
      std::ranges::find_if_not(inside, [](char c) { return std::isalpha(uint8_t(c)); }) - inside.begin();
  // So "a < b > c" stays text, as no letter follows the "<".
  if (name == 0) return false;
  tag.name = inside.substr(0, name);
  // The rest keeps its "=" or space: "=#FF1C1C" for a colour, " name=icon_gem" for a sprite. Value
  // looks for its keys in that.
  tag.value = inside.substr(name);
  text.remove_prefix(end + 1);
  return true;
}

// What follows the key, with or without quotes: name="icon_gem", name=icon_gem.
std::string_view Value(std::string_view text, std::string_view key) {
  const size_t at = text.find(key);
  if (at == std::string_view::npos) return {};
  text.remove_prefix(at + key.size());
  if (text.starts_with('"')) text.remove_prefix(1);
  return text.substr(0, text.find_first_of("\" "));
}
}  // namespace

std::string WithoutTags(std::string_view text) {
  std::string plain;
  for (Tag tag; !text.empty();) {
    // Tags with unknown names vanish too, just as Split passes over them.
    if (TakeTag(text, tag)) continue;
    plain += text[0];
    text.remove_prefix(1);
  }
  return plain;
}

void TextLayout::Split(std::string_view text, const Sprites& sprites) {
  pieces.clear();
  // The first entry of both stacks is the look outside all tags. It is never popped, so back()
  // works even after too many closing tags.
  std::vector<Color> colors{box.color};
  std::vector<float> factors{1};
  const auto addWord = [&](std::string_view word) {
    const auto kind = word == "\n" ? Piece::Break : word == " " ? Piece::Space : Piece::Word;
    // Widths are for letters of size 1, so Fit can try other sizes without measuring again.
    const float width = kind == Piece::Break ? 0 : face->Width(word) * factors.back();
    pieces.push_back({kind, word, colors.back(), factors.back(), width});
  };
  const auto addPicture = [&](std::string_view value) {
    const auto name = Value(value, "name=");
    int place = -1;
    ReadNumber(Value(value, "="), place);
    const Sprite* sprite = name.empty() ? sprites.InText(place) : sprites.Find(name);
    // A sprite of 64 by 32 has shape 2 and takes 2.24 letter sizes. A missing one keeps the room
    // of a square.
    const float shape = sprite ? sprite->size.x / sprite->size.y : 1, width = factors.back() * kPictureHeight * shape;
    // Without a space between them, BreakLines would treat the word and the picture as one.
    if (!pieces.empty() && pieces.back().kind == Piece::Word) addWord(" ");
    pieces.push_back({Piece::Picture, {}, colors.back(), factors.back(), width, sprite, Value(value, "tint=") == "1"});
  };
  const auto nest = [](auto& open, const Tag& tag, auto value) {
    if (!tag.closing)
      open.push_back(value);
    else if (open.size() > 1)
      open.pop_back();
  };

  for (Tag tag; !text.empty();) {
    if (!TakeTag(text, tag)) {
      const bool isBlank = text[0] == ' ' || text[0] == '\n';
      // The search starts behind the first character, because that may be a "<" that is no tag.
      // From 0 the word would be empty and the loop would not end.
      const auto word = text.substr(0, isBlank ? 1 : text.find_first_of("< \n", 1));
      text.remove_prefix(word.size());
      addWord(word);
    } else if (tag.name == "sprite") {
      addPicture(tag.value);
    } else if (tag.name == "color") {
      // An unreadable colour repeats the one around it, so that its closing tag has an entry of
      // its own to take off.
      nest(colors, tag, ReadColor(Value(tag.value, "=")).value_or(colors.back()));
    } else if (tag.name == "size") {
      float letters = box.style.size;
      ReadNumber(Value(tag.value, "="), letters);
      // Sizes become shares of the style's size: 19 in a style of 38 gives 0.5. That way they
      // shrink along with the rest in Fit.
      nest(factors, tag, letters / box.style.size);
    }
  }
}

float TextLayout::Width(const Line& line) const {
  float width = 0;
  for (int i = line.first; i < line.last; ++i) width += pieces[i].width;
  return width * size;
}

float TextLayout::Widest(const std::vector<Line>& of) const {
  float widest = 0;
  for (auto& line : of) widest = std::max(widest, Width(line));
  return widest;
}

// With `wrap`, words that reach over the width go to the next line. Spaces at the ends of lines are left out.
void TextLayout::BreakLines(float width, bool wrap, std::vector<Line>& into) const {
  into.assign(1, {0, 0});
  // `used` is the width of what already stands on the line, `wide` that of the word still open,
  // and `word` the index of its first piece. Pieces with no space between them, such as "1" and a
  // coloured "2", count as one word.
  float used = 0, wide = 0;
  int word = 0;
  const auto endWord = [&](int end) {
    // With width 100, used 70 and wide 40 the word opens a new line. A word that is first on its
    // line stays there however wide it is, and is left to Fit and CutOff.
    if (wrap && into.back().last > into.back().first && end > word && used + wide > width + kSlack)
      into.push_back({word, word}), used = 0;
    into.back().last = end;
    used += wide, wide = 0, word = end;
  };
  const int count = int(pieces.size());
  for (int i = 0; i < count; ++i) {
    if (pieces[i].kind == Piece::Word || pieces[i].kind == Piece::Picture) {
      wide += pieces[i].width * size;
      continue;
    }
    endWord(i);
    word = i + 1;
    if (pieces[i].kind == Piece::Break)
      into.push_back({word, word}), used = 0;
    else
      into.back().last = word, used += pieces[i].width * size;
  }
  endWord(count);
  // Only now is it known which spaces stand at an end. A line of nothing but spaces becomes empty
  // but still counts as a line.
  for (auto& line : into) {
    while (line.last > line.first && pieces[line.last - 1].kind == Piece::Space) --line.last;
    while (line.last > line.first && pieces[line.first].kind == Piece::Space) ++line.first;
  }
}

// Letters get smaller, 1 unit at a time, until all of it fits or they are at their least.
void TextLayout::Fit() {
  // Size 40 may go down to 30, and size 30 to 28 rather than 23. Size 24 stays 24, as the least
  // must not exceed the wanted size.
  const float least = std::min(box.size, box.least > 0 ? box.least : std::max(28.f, std::round(box.size * 0.75f)));
  for (size = box.size;; size = std::max(least, size - 1)) {
    // Broken anew for each size, since smaller letters put more words on a line.
    BreakLines(box.area.x, box.lines > 1, lines);
    const float height = (float(lines.size() - 1) * kLineStep + face->Capitals()) * size;
    isWhole = Widest(lines) <= box.area.x + kSlack && int(lines.size()) <= box.lines && height <= box.area.y + kSlack;
    // The size lands exactly on the least one at last, so the loop ends even when nothing fits.
    if (isWhole || size <= least) return;
  }
}

// The narrowest width that needs no more lines.
void TextLayout::EvenOut() {
  // Halves the range until it is within 4 units. `lines` holds the result for the narrowest width
  // that worked, so there is nothing to restore after a failed try.
  for (float low = 0, high = box.area.x; high - low > 4;) {
    const float middle = (low + high) / 2;
    BreakLines(middle, true, tried);
    // A single word may reach over `middle` without adding a line, so the widest line is checked
    // against the real width as well.
    if (tried.size() == lines.size() && Widest(tried) <= box.area.x)
      lines.swap(tried), high = middle;
    else
      low = middle;
  }
}

// Ends a line that is too long in dots. It gets pieces of its own at the end of the list.
void TextLayout::CutOff(Line& line) {
  if (line.last == line.first || Width(line) <= box.area.x) return;
  // The dots take colour and factor from the last piece, even if that is a picture.
  Piece dots = pieces[line.last - 1];
  dots.kind = Piece::Word, dots.text = "...", dots.width = face->Width(dots.text) * dots.factor;
  const int first = int(pieces.size());
  // The loop below shortens pieces.back(), so this line's pieces must be the last in the list.
  // Other lines keep their indices.
  for (int i = line.first; i < line.last; ++i) pieces.push_back(Piece(pieces[i]));
  line = {first, int(pieces.size())};
  while (line.last > first && Width(line) + dots.width * size > box.area.x) {
    Piece& end = pieces.back();
    size_t keep = end.kind == Piece::Word ? end.text.size() : 0;
    // Steps back over one whole UTF-8 letter: "cafe" keeps 3 bytes, while "é" keeps 0 and its
    // piece goes. Spaces and pictures start at 0 and go at once.
    while (keep > 0 && (end.text[--keep] & 0xC0) == 0x80) {
    }
    end.text = end.text.substr(0, keep), end.width = face->Width(end.text) * end.factor;
    if (keep == 0) pieces.pop_back(), --line.last;
  }
  pieces.push_back(dots);
  ++line.last;
}

void TextLayout::PlaceLine(const Line& line, float middle) {
  // `start` advances by the measured widths, while `pen` goes letter by letter with kerning. In a
  // box of 200 a line of 120 starts at 0, 40 or 80 for align.x 0, 0.5 or 1.
  float start = (box.area.x - Width(line)) * box.align.x, pen = start;
  const Piece* before = nullptr;  // letters of one look are set as one, closer where their shapes allow
  char32_t last = 0;
  for (int i = line.first; i < line.last; ++i) {
    const Piece& piece = pieces[i];
    // Each piece is centred on `middle` by the height of its own capitals, so small letters stand
    // halfway up beside large ones.
    const float letters = size * piece.factor;
    if (piece.kind == Piece::Picture) {
      PlacePicture(piece, start, middle);
      before = nullptr;
    } else {
      // A new look, or a picture before it, puts the pen back to the measured start and drops
      // kerning with the letter before.
      if (!before || before->color != piece.color || before->factor != piece.factor) pen = start, last = 0;
      before = &piece;
      const Color edge = Edge(piece);
      for (auto text = piece.text; !text.empty();) {
        const char32_t letter = TakeLetter(text);
        if (last) pen += face->Kerning(last, letter) * letters;
        last = letter;
        // A space moves the pen and takes part in kerning but leaves no mark.
        if (letter != ' ')
          marks.push_back({.letter = letter,
                           .at = {pen, middle - face->Capitals() * letters / 2},
                           .size = vec2(letters),
                           .color = piece.color,
                           .edge = edge});
        pen += face->Find(letter).step * letters;
      }
    }
    start += piece.width * size;
  }
}

Color TextLayout::Edge(const Piece& piece) const { return piece.color == kTooDear ? Color() : box.style.outlineColor; }

void TextLayout::PlacePicture(const Piece& piece, float x, float middle) {
  const float height = size * piece.factor * kPictureHeight;
  const vec2 area = glm::round(vec2(piece.width * size, height));
  // Rounded from the upper edge, then turned back to a lower one: box height 60, middle 30 and
  // height 33.6 give top 13, picture height 34 and a lower edge at 13.
  const float top = std::round(box.area.y - middle - height / 2);
  if (piece.sprite)
    marks.push_back({.sprite = piece.sprite,
                     .at = {std::round(x), box.area.y - top - area.y},
                     .size = area,
                     .color = piece.tinted ? piece.color : Color(),
                     .edge = piece.tinted ? Edge(piece) : kNone});
}

void TextLayout::Lay(std::string_view text, const TextBox& wanted, const Typefaces& typefaces, const Sprites& sprites) {
  box = wanted;
  // Must come before Split, which measures with this face.
  face = &typefaces.Of(box.style.weight);
  Split(text, sprites);
  Fit();
  if (isWhole && lines.size() > 1) EvenOut();
  if (!isWhole) {
    // Keeps at least one line, even if the box allows none.
    lines.resize(std::min<size_t>(lines.size(), std::max(1, box.lines)));
    for (auto& line : lines) CutOff(line);
  }
  marks.clear();
  const float block = (float(lines.size() - 1) * kLineStep + face->Capitals()) * size;
  // y grows upwards. In a box 100 high, two lines of size 40 with capitals of 0.7 make a block of
  // 71.2; at align.y 0.5 their middles are 71.6 and 28.4.
  float middle = block + (box.area.y - block) * box.align.y - face->Capitals() * size / 2;
  for (auto& line : lines) PlaceLine(line, middle), middle -= kLineStep * size;
  pieces.clear();  // they point into the text
}
