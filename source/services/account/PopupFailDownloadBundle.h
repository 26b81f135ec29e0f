#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// A part of the content has not arrived: the player can try again.
class PopupFailDownloadBundle : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(Callback<> retryAction);

private:
  void Bind(Binder&) override;

  Text* descText = nullptr;
  Text* retryText = nullptr;
  Button* retryButton = nullptr;
};
