/*
 * Declares a screen built directly on BaseUI rather than on Popup.
 */
#pragma once
#include "ui/BaseUI.h"

class Animator;
class Text;

// Opens a new port.
class PopupSpacePortOpening : public BaseUI {
private:
  void Bind(Binder&) override;

  Animator* anim = nullptr;
  Text* titleText = nullptr;
};
