#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;

// Upgrades that stay for ever, for gems.
class PopupPermanentUpgrade : public Popup {
private:
  void Bind(Binder&) override;

  Button* closeButton = nullptr;
  Widget* scrollRectContainer = nullptr;
  Widget* particleContainer = nullptr;
  Text* titleText = nullptr;
  Text* descText = nullptr;
  Component* itemPrefab = nullptr;
};
