#pragma once
#include "ui/Popup.h"

class Button;
class Text;

// Waits until the device is online again.
class PopupNoConnection : public Popup {
private:
  void Bind(Binder&) override;

  Text* descText = nullptr;
  Text* reconnectText = nullptr;
  Button* reconnectButton = nullptr;
};
