/*
 * Holds a text with its look and lays it out only when somebody asks. Setters report whether they
 * changed anything, and if so mark the layout as stale and ask for a redraw.
 */
#include "engine/screen/Text.h"

#include "engine/draw/Painter.h"
#include "engine/tree/Engine.h"

bool Text::SetText(std::string_view wanted) {
  if (text == wanted) return false;
  text = wanted;
  Changed();
  return true;
}

bool Text::SetColor(Color wanted) {
  if (color == wanted) return false;
  color = wanted;
  Changed();
  return true;
}

bool Text::ResetColor() {
  if (!color) return false;
  color.reset();
  Changed();
  return true;
}

bool Text::SetFontSize(float wanted) {
  if (size == wanted) return false;
  size = wanted;
  Changed();
  return true;
}

bool Text::SetStyle(const TextStyle& wanted) {
  // Compares addresses, and keeps one: the style must outlive this text.
  if (style == &wanted) return false;
  style = &wanted;
  Changed();
  return true;
}

Color Text::GetColor() const { return color.value_or(style ? style->color : Color()); }

void Text::Changed() {
  isLaid = false;
  Redraw();
}

std::string Text::PlainText() const { return WithoutTags(text); }

const TextLayout& Text::Layout() const {
  static const TextStyle kPlain;
  const TextStyle& its = style ? *style : kPlain;
  const TextBox box{.style = its,
                    .color = GetColor(),
                    .size = size > 0 ? size : its.size,
                    .least = leastSize,
                    .lines = mostLines,
                    .align = align,
                    .area = Size()};
  // The flag stands for the text, which is not in the box. The box is compared each time because
  // align, mostLines, leastSize and the rectangle can change without a call to Changed.
  if (!isLaid || box != layout.Box()) layout.Lay(text, box, GetEngine().typefaces, GetEngine().sprites);
  isLaid = true;
  return layout;
}

void Text::Draw(Painter& painter) const {
  if (!text.empty()) painter.Text(Layout(), Area().low);
}
