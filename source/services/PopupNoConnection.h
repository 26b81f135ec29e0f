#pragma once
#include "engine/Callback.h"
#include "ui/Popup.h"

class Button;
class Text;

// Waits until the device is online again.
class PopupNoConnection : public Popup {
public:
  void ShowPopup(Callback<> onReconnect);
  void OnBackButton() override {}

private:
  using Popup::ShowPopup;
  void OnReconnect();
  void Bind(Binder&) override;

  Text* descText = nullptr;
  Text* reconnectText = nullptr;
  Button* reconnectButton = nullptr;

  Callback<> reconnect;
};
