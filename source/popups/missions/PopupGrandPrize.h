#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;

// The last prize of the event.
class PopupGrandPrize : public Popup {
public:
  void Init(UIManager& root) override;
  using Popup::ShowPopup;
  void ShowPopup(int value);  // gems

private:
  void Bind(Binder&) override;

  Button* closeButton = nullptr;
  Text* textGrandPrize = nullptr;
};
