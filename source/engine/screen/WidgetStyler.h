#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/screen/Styles.h"

class Data;
class Faults;
class Image;
class Text;
class Widget;

// Gives widgets the place and the looks that their lines in the layout files describe.
class WidgetStyler {
public:
  Styles styles;
  int world = 0;  // 0 Earth, 1 Mars, 2 the event's
  std::function<std::optional<std::string>(const std::string& identifier)> texts;

  static std::string KindOf(const Data& line);  // "box", "image" ...; of a part, that of its file
  static std::unique_ptr<Widget> Make(const std::string& kind);

  // All that the line says, and the defaults for what it leaves out; with `before`, only what differs from that line.
  void Style(Widget& widget, const Data& line, const Data* before = nullptr) const;
  void Recolor(Widget& widget, const Data& line) const;
  void Reword(Widget& widget, const Data& line) const;
  std::string Word(const Data& text) const;  // "ID" or ["ID", "value of {0}", ...]
  bool KnowsText(const Data& text) const;
  void Check(const Data& line, const std::string& where, Faults& faults) const;

private:
  void StyleImage(Image& image, const Data& line, const Data* before) const;
  void StyleText(Text& text, const Data& line, const Data* before) const;
};
