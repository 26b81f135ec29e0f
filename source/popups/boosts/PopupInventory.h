#pragma once
#include <string>

#include "ui/frame/Popup.h"

class Animator;
class Button;
class Scroll;
class Text;

// Boosters and tickets that wait for their use.
class PopupInventory : public Popup {
private:
  void Bind(Binder&) override;

  Animator* infoPanelAnim = nullptr;
  Text* titleText = nullptr;
  Text* descText = nullptr;
  Widget* gridContent = nullptr;
  Widget* inventoryScrollContent = nullptr;
  Component* inventorySelectorPrefab = nullptr;
  Component* inventoryInfoSelectorPrefab = nullptr;
  Button* closeButton = nullptr;
  Button* infoButton = nullptr;
  Button* infoPanelCloseButton = nullptr;
  std::string backgroundVariants[2];
  Color backgroundColorVariants[2];
  Scroll* infoPanelScrollRect = nullptr;
  Popup* infoPanel = nullptr;
};
