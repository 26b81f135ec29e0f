/*
 * Turns lines of layout data into widgets and their settings. KindOf picks the kind from a line's
 * keys, Make builds the object, and Style fills it in, handing images and texts on to StyleImage
 * and StyleText. Given the line from before, Style leaves many settings alone unless their keys
 * differ, so what was set on the widget in the meantime outlasts a new styling. Colours,
 * letterings and button pictures come from styles, and words from texts. Check reports names that
 * cannot be found and changes no widget.
 */
#include "engine/screen/WidgetStyler.h"

#include <array>

#include "engine/base/Data.h"
#include "engine/base/Faults.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"

namespace {

// The order decides when a line has several of these keys: with both "image" and "text" it is an
// image.
constexpr std::array kKinds{"box", "image", "text", "button", "bar", "ring", "scroll", "mask", "part"};

// "tl" is the upper left corner; what is not named is the middle.
vec2 PointOf(const std::string& name, vec2 middle = vec2(0.5f)) {
  vec2 point = middle;
  for (char side : name) {
    if (side == 'l') point.x = 0;
    if (side == 'r') point.x = 1;
    if (side == 't') point.y = 1;
    if (side == 'b') point.y = 0;
  }
  return point;
}

Place ReadPlace(const Data& line) {
  Place place{.at = PointOf(line["at"].Text()), .pivot = PointOf(line["pivot"].Text()), .xy = line["xy"].Pair()};
  const Data &size = line["size"], &fill = line["fill"];
  // A list as size wins over the picture's own size, even if that is named.
  place.likePicture = !size.IsList() && !line["pic"].Text().empty();
  place.size = size.Pair();
  // A text in place of a number makes that side fit its content, whatever the text says.
  place.fitWidth = size[0].IsText();
  place.fitHeight = size[1].IsText();
  // Any text here means the screen without its insets, while a list gives the four distances.
  place.insideInsets = fill.IsText();
  if (fill.IsList()) place.edges = vec4(fill[0].Number(), fill[1].Number(), fill[2].Number(), fill[3].Number());
  return place;
}

Stack ReadStack(const Data& line) {
  const std::string &kind = line["stack"].Text(), &align = line["align"].Text();
  Stack stack{.columns = int(line["columns"].Number(3)), .gap = line["gap"].Pair(), .pad = line["pad"].Number()};
  if (kind == "x") stack.kind = Stack::Row;
  if (kind == "y") stack.kind = Stack::Column;
  if (kind == "grid") stack.kind = Stack::Grid;
  if (align == "c") stack.align = 0.5f;
  // Anything else, "l" and "t" included, leaves the 0 that packs at the start.
  if (align == "r" || align == "b") stack.align = 1;
  return stack;
}

Bar::Direction ReadDirection(const std::string& name) {
  return name == "l"   ? Bar::Direction::Left
         : name == "u" ? Bar::Direction::Up
         : name == "d" ? Bar::Direction::Down
                       : Bar::Direction::Right;
}

Image::Fit ReadFit(const std::string& name) {
  return name == "over" ? Image::Fit::Over : name == "stretch" ? Image::Fit::Stretch : Image::Fit::Inside;
}

void ReadPress(Button& button, const Data& press, bool hasPressedPicture) {
  button.repeat = press.Number();
  // A text decides by itself, even with a pressed picture: "sink" sinks, "none" does nothing and
  // others grow. A number sinks. Otherwise the button sinks if it has a pressed picture and grows
  // if not.
  const bool sinks = press.IsText() ? press.Text() == "sink" : press.IsNumber() || hasPressedPicture;
  button.press = press.Text() == "none" ? Button::Press::None : sinks ? Button::Press::Sink : Button::Press::Grow;
}

}  // namespace

std::string WidgetStyler::KindOf(const Data& line) {
  for (auto* kind : kKinds)
    if (line.Has(kind)) return kind;
  return "box";
}

std::unique_ptr<Widget> WidgetStyler::Make(const std::string& kind) {
  if (kind == "image") return std::make_unique<Image>();
  if (kind == "text") return std::make_unique<Text>();
  if (kind == "button") return std::make_unique<Button>();
  if (kind == "bar") return std::make_unique<Bar>();
  if (kind == "ring") return std::make_unique<Ring>();
  if (kind == "scroll") return std::make_unique<Scroll>();
  if (kind == "mask") return std::make_unique<Mask>();
  // Boxes and parts end up here, as does any unknown kind.
  return std::make_unique<Widget>();
}

// Whether the line says something else there than the one before; without one everything is new.
static bool Differs(const Data& line, const Data* before, auto... keys) {
  // The test for a missing line has to come first, since the comparisons read through the pointer.
  return !before || ((line[keys] != (*before)[keys]) || ...);
}

void WidgetStyler::Style(Widget& widget, const Data& line, const Data* before) const {
  const auto isNew = [&](auto... keys) { return Differs(line, before, keys...); };
  // "pic" belongs here because ReadPlace lets the picture decide the size when no list does.
  if (isNew("at", "pivot", "xy", "size", "fill", "pic")) widget.SetPlace(ReadPlace(line));
  if (isNew("stack", "columns", "gap", "pad", "align")) widget.SetStack(ReadStack(line));
  if (isNew("scale")) widget.SetScale(line["scale"].Pair(vec2(1)));
  if (isNew("turn")) widget.SetTurn(line["turn"].Number());
  if (isNew("alpha")) widget.SetAlpha(line["alpha"].Number(1));
  // These two are written each time, so a value set elsewhere is lost with the next styling.
  widget.cover = line["cover"].Number();
  widget.solid = line["solid"].Truth();

  if (auto* mask = dynamic_cast<Mask*>(&widget)) mask->corners = line["round"].Number();
  if (auto* scroll = dynamic_cast<Scroll*>(&widget)) {
    const std::string axis = line["axis"].Text("y");
    // Any axis but "x" and "y" scrolls both ways.
    scroll->horizontal = axis != "y";
    scroll->vertical = axis != "x";
  }
  if (auto* image = dynamic_cast<Image*>(&widget)) StyleImage(*image, line, before);
  if (auto* text = dynamic_cast<Text*>(&widget)) StyleText(*text, line, before);
  if (isNew("color")) Recolor(widget, line);
}

void WidgetStyler::StyleImage(Image& image, const Data& line, const Data* before) const {
  auto* bar = dynamic_cast<Bar*>(&image);
  // The cast of a null bar gives null, so plain images get "bar" here, which is used only where
  // there is a bar.
  const std::string own = dynamic_cast<Ring*>(bar) ? "ring" : "bar";
  const std::string& picture = line["pic"].Text();
  if (bar) {
    bar->back = line["back"].Text(own + "_back");
    bar->direction = ReadDirection(line["dir"].Text());
    bar->uncovered = line["cut"].Truth();
    // A value that was set while the screen was showing stays unless the line itself now says
    // another.
    if (Differs(line, before, "value")) bar->SetValue(line["value"].Number(1));
  }
  if (auto* button = dynamic_cast<Button*>(&image)) {
    const auto& pictures = styles.PicturesOf(picture);
    // What the line says goes before the pictures that the styles keep for this one; the same
    // holds for "off" below.
    const std::string pressed = line["down"].Text(pictures.pressed);
    if (Differs(line, before, "pic", "down", "off"))
      button->SetPictures(picture, pressed, line["off"].Text(pictures.disabled));
    ReadPress(*button, line["press"], !pressed.empty());
    const std::string& careful = line["careful"].Text();
    // Added only if the button has none yet, so styling it again does not stack them up. A plain
    // true adds it with both switches off.
    if ((!careful.empty() || line["careful"].Truth()) && !button->Get<Careful>()) {
      auto& added = button->AddComponent<Careful>();
      added.again = careful == "again";
      added.strict = careful == "strict";
    }
  } else if (Differs(line, before, "pic")) {
    // Without a picture of its own a bar takes "bar_fill" and a ring "ring"; other images take the
    // name as it is, even when empty.
    image.SetPicture(picture.empty() && bar ? own == "bar" ? "bar_fill" : own : picture);
  }
  image.SetFit(ReadFit(line["fit"].Text()));
  image.SetFlip(line["flip"].Text() == "x", line["flip"].Text() == "y");
  if (Differs(line, before, "gray")) image.SetGray(line["gray"].Truth());
}

void WidgetStyler::StyleText(Text& text, const Data& line, const Data* before) const {
  // The same key packs a stack in ReadStack; for a text it names a point, so "tl" sets both
  // directions.
  text.align = PointOf(line["align"].Text());
  text.mostLines = int(line["lines"].Number(1));
  text.leastSize = line["least"].Number();
  if (Differs(line, before, "style")) text.SetStyle(styles.Lettering(line["style"].Text()));
  if (Differs(line, before, "font")) text.SetFontSize(line["font"].Number());
  if (Differs(line, before, "copy", "say")) Reword(text, line);
}

void WidgetStyler::Recolor(Widget& widget, const Data& line) const {
  const std::string& name = line["color"].Text();
  // An empty name and one that the styles do not know both end in a reset to the widget's own
  // colour.
  const auto color = name.empty() ? std::nullopt : styles.Find(name, world);
  if (auto* text = dynamic_cast<Text*>(&widget))
    color ? text->SetColor(*color) : text->ResetColor();
  else if (auto* image = dynamic_cast<Image*>(&widget))
    color ? image->SetColor(*color) : image->ResetColor();
}

void WidgetStyler::Reword(Widget& widget, const Data& line) const {
  if (auto* text = dynamic_cast<Text*>(&widget))
    text->SetText(line.Has("copy") ? Word(line["copy"]) : line["say"].Written());
}

std::string WidgetStyler::Word(const Data& text) const {
  auto lookUp = [this](const std::string& identifier) {
    // What the texts do not know stands for itself, so numbers and plain words can be given as
    // values.
    return (texts ? texts(identifier) : std::nullopt).value_or(identifier);
  };
  // The first item is the text and the others fill its places: if "score" reads "You have {0}",
  // then a list of "score" and 12 gives "You have 12".
  std::string words = lookUp(text.IsList() ? text[0].Text() : text.Text());
  for (size_t i = 1; i < text.Items().size(); ++i) {
    const std::string place = "{" + std::to_string(i - 1) + "}", value = lookUp(text[i].Written());
    // Goes on behind the value just put in. Otherwise a value that contains its own place, such as
    // "{0}", would be replaced without end.
    for (size_t at = 0; (at = words.find(place, at)) != words.npos; at += value.size())
      words.replace(at, place.size(), value);
  }
  return words;
}

bool WidgetStyler::KnowsText(const Data& text) const {
  // Asks whether there is an entry, so an empty text counts as known. Only the first item of a
  // list is looked up, not the values.
  return texts && texts(text.IsList() ? text[0].Text() : text.Text());
}

void WidgetStyler::Check(const Data& line, const std::string& where, Faults& faults) const {
  const std::string &color = line["color"].Text(), &style = line["style"].Text();
  // Looks in world 0, whereas Recolor uses the styler's own world.
  if (!color.empty() && !styles.Find(color, 0)) faults.Say(where, "there is no colour \"" + color + "\"");
  if (!style.empty() && !styles.HasLettering(style)) faults.Say(where, "there is no style \"" + style + "\"");
  const Data& copy = line["copy"];
  // Without texts to look in, every copy would count as missing, so the check is left out.
  if (texts && !copy.IsNothing() && !KnowsText(copy))
    faults.Say(where, "there is no text \"" + (copy.IsList() ? copy[0].Text() : copy.Text()) + "\"");
}
