/*
 * Declares the popup for the map of worlds, which adds a close button's handler to what Popup sets
 * up.
 */
#pragma once
#include "ui/Popup.h"

class Button;
class Image;
class Scroll;
class Text;

// The map of the worlds.
class PopupMap : public Popup {
public:
  void Init(UIManager& root) override;
  void RefreshAllWorldItems() {}

private:
  void Bind(Binder&) override;

  Button* closeButton = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* mapTransform = nullptr;
  Text* titleText = nullptr;
  Image* marsPath = nullptr;
  // Exactly two places, both null until bound.
  Component* selectors[2] = {};
  Component* detailsPage = nullptr;
};
