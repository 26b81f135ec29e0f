#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;

// A part of the content has not arrived: the player can try again.
class PopupFailDownloadBundle : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(Callback<> retryAction);

private:
  void Bind(Binder&) override;

  Button* retryButton = nullptr;
};
