#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/base/Callback.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"

class Scroll;

// Plain widgets that the developers' overlay makes in code. Sizes in canvas units.
namespace DebugWidgets {

inline constexpr vec2 kItemSize{432, 96};
inline constexpr float kPadding = 36;
inline constexpr float kFontSize = 34;
inline constexpr Color kBlack{0, 0, 0};
inline constexpr Place kWhole{.edges = vec4(0)};

template <class T>
T& Put(Object& parent, std::string name, const Place& place) {
  auto made = std::make_unique<T>(std::move(name));
  made->SetPlace(place);
  return static_cast<T&>(parent.Add(std::move(made)));
}

Image& PutColor(Object& parent, std::string name, const Place& place, Color color);
// White letters have a dark edge: they stand on the port.
Text& PutText(Object& parent, std::string name, const Place& place, const std::string& text, Color color = {});
Button& PutButton(Object& parent, const std::string& label, const Place& place, Callback<> onClick);
// Its rows hang in its content, one below the other. A bar stands at its right edge.
Scroll& PutList(Object& parent, const std::string& name, const Place& place, float gap);

}  // namespace DebugWidgets
