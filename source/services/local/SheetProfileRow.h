/*
 * Declares a row that only displays: SheetProfile decides which one is chosen and calls Show again
 * after each change.
 */
#pragma once
#include "engine/base/Geometry.h"
#include "engine/tree/Component.h"

class Button;
class Image;
class Text;

inline constexpr Color kChosenProfile{0xD4, 0xEE, 0xFF};

// A known profile.
class SheetProfileRow : public Component {
public:
  void Show(const std::string& name, bool isChosen);

  // Public because SheetProfile attaches the click, which needs the row's index.
  Button* rowButton = nullptr;

private:
  void Bind(Binder&) override;

  Image* chosen = nullptr;
  Text* nameText = nullptr;
};
