#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;

// This version of the game is too old. It stays until the player has another one.
class PopupForceUpdate : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(Callback<> updateAction);

private:
  void Bind(Binder&) override;

  Button* updateButton = nullptr;
};
