/*
 * Declares a popup that is filled and opened by Show and left through OnConfirm or
 * ClosePopupWithAnim, either of which runs the callback given to Show.
 */
#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// Opens a gate that has just been built.
class PopupNewCheckIn : public Popup {
public:
  void Init(UIManager& root) override;
  void Show(const std::string& name, const std::string& value, const std::string& sprite, Callback<> onClose = {});
  void ClosePopupWithAnim();  // for the tutorial
  void OnBackButton() override { OnConfirm(); }

private:
  using Popup::Show;
  void OnConfirm();
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* nameText = nullptr;
  Text* valueText = nullptr;
  Image* itemImage = nullptr;
  Button* confirmButton = nullptr;

  // Stays stored after it has run; both ways out test isShowing before they use it.
  Callback<> onClose;
};
