#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// Waits until the device is online again.
class PopupNoConnection : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(Callback<> onReconnect);
  void OnBackButton() override {}  // nothing goes on without its button

private:
  void Bind(Binder&) override;

  Text* descText = nullptr;
  Text* reconnectText = nullptr;
  Button* reconnectButton = nullptr;
};
