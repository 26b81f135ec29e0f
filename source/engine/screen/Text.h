#pragma once
#include <string>

#include "engine/screen/TextLayout.h"
#include "engine/screen/Widget.h"

// Lettering with sprites, colours and sizes in it: "<sprite name=icon_gem> <color=#FF1C1C>12</color>". What is too long
// for its rectangle gets smaller letters.
class Text : public Widget {
public:
  using Widget::Widget;

  bool SetText(std::string_view text);
  bool SetColor(Color color);
  bool ResetColor();       // to the style's
  Color GetColor() const;  // its own, or the style's
  bool SetFontSize(float size);
  bool SetStyle(const TextStyle& style);
  const std::string& GetText() const { return text; }
  std::string PlainText() const;     // without tags
  const TextLayout& Layout() const;  // how it stands in its rectangle

  vec2 align{0.5f};
  int mostLines = 1;
  float leastSize = 0;  // 0: three quarters of the size, not below 28

protected:
  void Draw(Painter&) const override;

private:
  void Changed();

  std::string text;
  const TextStyle* style = nullptr;
  std::optional<Color> color;
  float size = 0;  // 0: the style's
  mutable TextLayout layout;
  mutable bool isLaid = false;
};
