/*
 * Builds the overlay's labels, buttons and lists out of engine widgets. Everything is made through
 * Put, which sets the place and then gives the widget to its parent; the references returned here
 * own nothing. Buttons and lists are put together from the simpler pieces, children after their
 * parent.
 */
#include "debug/overlay/DebugWidgets.h"

#include "engine/screen/Scroll.h"
#include "engine/screen/ScrollBar.h"

Image& DebugWidgets::PutColor(Object& parent, std::string name, const Place& place, Color color) {
  Image& image = Put<Image>(parent, std::move(name), place);
  image.SetColor(color);
  return image;
}

Text& DebugWidgets::PutText(Object& parent, std::string name, const Place& place, const std::string& text,
                            Color color) {
  static const TextStyle kOnPort{.size = kFontSize, .outline = 6, .outlineColor = kBlack};
  static const TextStyle kOnControl{.size = kFontSize, .color = kBlack};
  Text& made = Put<Text>(parent, std::move(name), place);
  // Black text gets the style without an outline, any other colour the outlined one. The colour is
  // then set only where it differs from what the style gave: red takes the outlined style first
  // and its own colour after.
  made.SetStyle(color == kBlack ? kOnControl : kOnPort);
  if (color != made.GetColor()) made.SetColor(color);
  made.mostLines = 2;
  made.leastSize = 20;
  made.SetText(text);
  return made;
}

Button& DebugWidgets::PutButton(Object& parent, const std::string& label, const Place& place, Callback<> onClick) {
  Button& button = Put<Button>(parent, "Button_" + label, place);
  PutColor(button, "Background", kWhole, {});
  PutText(button, "Text", {.edges = vec4(8, 4, 8, 4)}, label, kBlack);
  button.onClick.Add(std::move(onClick));
  return button;
}

Scroll& DebugWidgets::PutList(Object& parent, const std::string& name, const Place& place, float gap) {
  constexpr float kBar = 24;
  Widget& frame = Put<Widget>(parent, name, place);
  // The viewport ends 24 units before the right edge, exactly the width of the track below, so
  // rows never lie under the bar.
  Scroll& list = Put<Scroll>(frame, "Viewport", {.edges = vec4(0, 0, kBar, 0)});
  Widget& content = Put<Widget>(list, "Content", {.at = {0.5f, 1}, .pivot = {0.5f, 1}, .fitHeight = true});
  content.SetStack({.kind = Stack::Column, .gap = {0, gap}});

  Widget& track = Put<Widget>(frame, "ScrollbarVertical", {.at = {1, 0.5f}, .pivot = {1, 0.5f}, .size = {kBar, 0}});
  track.solid = true;
  ScrollBar& bar = track.AddComponent<ScrollBar>();
  bar.scroll = &list;
  bar.handle = &PutColor(track, "Handle", {.size = {kBar, kBar}}, {255, 255, 255, 160});
  return list;
}
